// Which cells of the board are open in this run.

#include "runs/ChapterData.h"

#include "engine/core/Lists.h"
#include "foundation/ListConvert.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "root/EducationData.h"
#include "runs/PlainRecord.h"

namespace {

/// The squares this close to the centre are open from the start.
constexpr int OpenLatticeReach = 2;

} // namespace

int ChapterData::activeLatticeCount() const {
    return ListConvert::countItem(latticeDataList, [](const LatticeData* cell) { return !cell->isLocked(); });
}

void ChapterData::resetLattices() {
    latticeDataList.clear();
    for (int x = -latticeGrid.x; x <= latticeGrid.x; ++x)
        for (int y = -latticeGrid.y; y <= latticeGrid.y; ++y) {
            const auto cell = makePlainRecord<LatticeData>(nullptr);
            cell->setPos(x, y);
            if (std::abs(x) > OpenLatticeReach || std::abs(y) > OpenLatticeReach)
                cell->setLatticeType(LatticeData::LatticeType::Mountain);
            latticeDataList.push_back(cell);
        }
    for (const CapabilityData* talent : EducationData::Instance()->capabilityDataRoot()->dataList)
        if (talent->capabilityType() == CapabilityType::AddLattice)
            unlockLattices(talent->completeCount);
}

LatticeData* ChapterData::getUnReachLatticeData() const {
    // Column by column from the left, and in a column from the middle outwards, up before down.
    const auto order = [](const LatticeData* cell) {
        return std::tuple(cell->x(), std::abs(cell->y()), cell->y() < 0);
    };
    const auto locked = filtered(latticeDataList, [](const LatticeData* cell) { return cell->isLocked(); });
    return locked.empty() ? nullptr : std::ranges::min_element(locked, {}, order)->get();
}

bool ChapterData::tryUnlockLattice() {
    LatticeData* cell = getUnReachLatticeData();
    if (cell)
        cell->setLatticeType(LatticeData::LatticeType::None);
    return cell != nullptr;
}

void ChapterData::unlockLattices(int count) {
    while (count > 0 && tryUnlockLattice())
        --count;
}

/*
 * Draws the offers of relics and temporary relics for a run. A relic offer is filled in two
 * passes, first with relics related to the hero's card groups, then with relics from the families
 * held least. Both passes share one filter and one weighted draw, in which relics offered often
 * before weigh less, and each pick sees what the offer already holds, so that nothing repeats.
 * Temporary relics take a simpler route, a draw without weights among those unlocked and not yet
 * held.
 */
#include "runs/ChapterData.h"

#include "data/DictionaryIntSimpleData.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "pieces/CardGroupConfig.h"
#include "progression/CardGroupData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicUnlockConfig.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "runs/RelateWeights.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int FightsPerRelicLevel = 12;
/// Every offer of a relic makes the next one this much less likely.
constexpr float RepeatDamping = 0.6f;
/// By then the damping has long reached the smallest float.
constexpr int MostDampedOffers = 256;

using RelicFamilies = OrderedMap<int, Refs<RelicConfig>>;

Refs<RelicConfig> offerable(const Refs<RelicConfig>& kinds, const ChapterData& run, const Refs<RelicData>& offered,
                            int level) {
    const float highestLevel = run.relicSelectMaxLevel(level);
    return filtered(kinds, [&](const RelicConfig* kind) {
        return static_cast<float>(kind->lv) <= highestLevel && !holdsRelic(offered, kind) &&
               !holdsRelic(run.heroActiveData->relicDataList, kind) && kind->unlockConfig->checkIsUnlock(kind, &run);
    });
}

// Each candidate gets its weight before the draw, which goes by it. Null when there are no kinds,
// and that ends the current pass of getSelectRelic.
Ref<RelicData> pickRelic(const Refs<RelicConfig>& kinds, const ChapterData& run) {
    Refs<RelicData> candidates;
    for (RelicConfig* kind : kinds) {
        candidates.push_back(kind->getRelicData());
        run.setRelicExtraWeight(candidates.back());
    }
    return candidates.empty() ? nullptr : ListConvert::getRandomOneByWeight(candidates);
}

/// Every relic held sends its family out of the draw once. When that leaves none, all come back.
RelicFamilies leastHeld(const RelicFamilies& eligible, std::vector<ChapterData::RelicGroupCountObject> counters) {
    RelicFamilies remaining = eligible;
    // Say A and B are eligible, with two held of A and one of B. The first round removes A, then
    // B, which leaves none, so both return. The second round removes A again, and B is left. Had C
    // been eligible with none held, only C would remain.
    while (std::ranges::any_of(counters, [](const auto& counter) { return counter.count > 0; }))
        for (auto& counter : counters) {
            if (counter.count <= 0)
                continue;
            // The counters came in by value, so counting them down does not touch the caller's.
            counter.reduceCount();
            remaining.erase(counter.group);
            if (remaining.empty())
                remaining = eligible;
        }
    return remaining;
}

} // namespace

// Both counts are sizes of the whole offer, not of each pass: with relateCardCount 1 and maxCount
// 3, up to one related relic comes first and normal ones fill the rest. If no related relic can be
// found, the second pass makes up for it.
Refs<RelicData> ChapterData::getSelectRelic(int relateCardCount, int maxLevel, int maxCount) {
    Log::info("StartResetRelicExtraWeight-------------");
    Refs<RelicData> offer;
    const auto fillUpTo = [&](int size, auto pick) {
        while (countOf(offer) < size) {
            Log::info("------------------------");
            const auto relic = (this->*pick)(offer, maxLevel);
            if (!relic)
                return;
            offer.push_back(relic);
        }
    };
    fillUpTo(relateCardCount, &ChapterData::getRelicDataByRelateCard);
    fillUpTo(maxCount, &ChapterData::getNormalRelicData);

    // Counted only after every pick is made, so the damping does not change halfway through an
    // offer.
    for (const RelicData* relic : offer)
        getRelicDicData->addValue(relic->config->id, 1);
    // Otherwise the related relics would stand in front and give themselves away.
    ListConvert::shuffle(offer);
    Log::info("EndResetRelicExtraWeight-------------");
    return offer;
}

// A group with a related relic already in the offer is passed over, so that further picks go to
// other groups.
Ref<RelicData> ChapterData::getRelicDataByRelateCard(const Refs<RelicData>& finalList, int level) const {
    Refs<RelicConfig> kinds;
    for (const CardGroupData* group : heroActiveData->getCardDealGroupDatas()) {
        const auto related = group->config->getRelateRelicConfigs();
        if (std::ranges::none_of(related, [&](const RelicConfig* kind) { return holdsRelic(finalList, kind); }))
            appendAll(kinds, offerable(related, *this, finalList, level));
    }
    return pickRelic(kinds, *this);
}

Ref<RelicData> ChapterData::getNormalRelicData(const Refs<RelicData>& finalList, int level) const {
    Refs<RelicData> held = heroActiveData->relicDataList;
    // What has been offered counts as held, so the next pick turns to another family where it can.
    appendAll(held, finalList);

    RelicFamilies eligible;
    std::vector<RelicGroupCountObject> counters;
    for (const auto& entry : EducationData::Instance()->relicConfigRoot()->normalRelicConfigsByGroup) {
        const int family = entry.first;
        // A family gets its counter even if nothing in it is eligible; only families with
        // something to offer enter the draw.
        RelicGroupCountObject& counter = counters.emplace_back(RelicGroupCountObject{family});
        for (const RelicData* relic : held)
            if (relic->config->group == family)
                counter.addCount();
        if (auto kinds = offerable(entry.second, *this, finalList, level); !kinds.empty())
            eligible[family] = std::move(kinds);
    }

    Refs<RelicConfig> kinds;
    for (const auto& entry : leastHeld(eligible, counters))
        appendAll(kinds, entry.second);
    return pickRelic(kinds, *this);
}

// A relic offered twice before has a rate of 0.6 * 0.6 = 0.36. The cap on offers bounds the loop.
void ChapterData::setRelicExtraWeight(RelicData* relic) const {
    float rate = 1;
    for (int offers = std::min(getRelicDicData->getValue(relic->config->id), MostDampedOffers); offers > 0; --offers)
        rate *= RepeatDamping;
    relic->setExtraWeight(RelateWeights::forRelic(*heroActiveData, relic->config->id));
    relic->setWeightRate(rate);
    Log::info("{}_ExtraWeight:{}_Rate:{}_FinalWeight:{}", relic->selectName(), relic->extraWeight, relic->weightRate,
              relic->weight());
}

// The level passed in is a floor. At index 30 whole division gives 30 / 12 = 2, so a level of 1 is
// raised to 2, while a level of 3 stays.
float ChapterData::relicSelectMaxLevel(int level) const {
    return static_cast<float>(std::max(getCurrentBattleTripIndex() / FightsPerRelicLevel, level));
}

// Makes count attempts, and one that finds nothing adds nothing, so the list can be shorter than
// count.
Refs<TempRelicData> ChapterData::getTempRelicDataList(int count) const {
    Refs<TempRelicData> offer;
    for (int attempt = 0; attempt < count; ++attempt)
        if (const auto relic = getTempRelicData(offer))
            offer.push_back(relic);
    return offer;
}

Ref<TempRelicData> ChapterData::getTempRelicData(const Refs<TempRelicData>& offered) const {
    const auto kinds =
        filtered(EducationData::Instance()->relicConfigRoot()->tempRelicConfigList, [&](const RelicConfig* kind) {
            return kind->unlockConfig->checkIsUnlock(kind, this) &&
                   !holdsRelic(heroActiveData->tempRelicDataList, kind) && !holdsRelic(offered, kind);
        });
    return kinds.empty() ? nullptr : ListConvert::getRandomOne(kinds)->getTempRelicData();
}

/*
 * Reads what all chapter types have in common: the name key, the type, and two tables of pieces
 * for the deal pool. One table keeps plain ids by battle index, the other resolved configs by
 * unlock group. The second looks its pieces up through `EducationData` while reading, so the card
 * configs must be there before any chapter is read.
 */
#include "runs/ChapterConfig.h"

#include "data/LocalizedUtils.h"
#include "pieces/CardConfig.h"
#include "pieces/CardConfigRoot.h"
#include "root/EducationData.h"

#include <map>

namespace {

constexpr int DealPoolIndexLimit = 999;

} // namespace

void ChapterConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _name = stringValue(parameters, "name");
    type = enumValue(parameters, "type", ChapterType::Normal);

    const Dictionary dealPool = dictionaryValue(parameters, "normalDealCardPool");
    // Tries the keys "0" to "998". An index without ids is skipped and does not end the search, so
    // the table may have gaps.
    for (int index = 0; dealPool && index < DealPoolIndexLimit; ++index)
        if (auto cardIds = intListValue(dealPool, std::to_string(index)); !cardIds.empty())
            normalDealCardPool[index] = std::move(cardIds);

    const Dictionary groups = dictionaryValue(parameters, "cardGroup");
    for (const auto& group : groups)
        for (const auto& cardIds : intListListValue(groups, group.first))
            if (auto cards = EducationData::Instance()->cardConfigRoot()->getConfigs(cardIds); !cards.empty())
                unlockCardConfigsByGroup[ObjectConvert::toInt(group.first)].push_back(std::move(cards));
}

std::string ChapterConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

std::string ChapterConfig::battleObjClassName() const {
    static const std::map<ChapterType, std::string> BattleClassNameByBattleType{
        {ChapterType::Normal, "NormalBattleObject"}, {ChapterType::Alina, "AlinaBattleObject"},
        {ChapterType::Spire, "SpireBattleObject"},   {ChapterType::Endless, "EndlessBattleObject"},
        {ChapterType::Hades, "HadesBattleObject"},
    };
    // A type without a row falls back to Normal, since `at` throws on a missing key.
    return BattleClassNameByBattleType.at(BattleClassNameByBattleType.contains(type) ? type : ChapterType::Normal);
}

std::vector<Refs<CardConfig>> ChapterConfig::getCardConfigsByUnlockGroup(int unlockGroup) const {
    return unlockCardConfigsByGroup.get(unlockGroup);
}

/*
 * Turns a unit's run state into a dictionary for saving and back again. Configs are stored as ids
 * and looked up on loading, and the lookups here skip an id that no config answers to. Order
 * matters both ways: saving begins by clearing cacheData, and loading needs the cards before the
 * deal pool.
 */
#include "units/AbilityUnitActiveData.h"

#include "engine/core/Lists.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/TempRelicData.h"
#include "root/ModuleHandlers.h"
#include "runs/BossRewardConfigRoot.h"
#include "runs/BossRewardData.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {

/// The attack multiplier is saved under the name of a parameter that nothing else uses.
constexpr auto MultiplierSlot = UnitParameterType::ReduceAtkRateTempByMul;

template <class Config>
std::vector<int> idsOf(const Refs<Config>& configs) {
    std::vector<int> ids;
    for (const Config* config : configs)
        ids.push_back(config->id);
    return ids;
}

/// The configs that a saved list of ids still names.
template <class Config>
Refs<Config> configsOf(const List& ids, const OrderedMap<int, Ref<Config>>& configs) {
    // Order and repeats in the saved list are kept; an id without a config is left out.
    Refs<Config> found;
    for (const Value& id : ids)
        if (Config* config = SavedRecord::findConfig(configs, id))
            found.push_back(config);
    return found;
}

const OrderedMap<int, Ref<CardConfig>>& cardConfigsById() {
    return CardDataHandler::Instance()->configRoot->configs;
}

} // namespace

void AbilityUnitActiveData::reloadDataByData(const Dictionary& parameters, AbilityUnitConfig* unitConfig) {
    UnitSimpleData::reloadDataByData(parameters, unitConfig);
    loadParameters(parameters);
    loadAffixes(parameters);
    const auto& relicConfigs = RelicConfigHandler::Instance()->configRoot->configs;
    // The relic lists are filled directly rather than through addRelicData, which would hand out
    // the relics' cards a second time. Those cards are saved with the others.
    loadDataListByConfigs(relicDataList, "relic", parameters, relicConfigs);
    loadDataListByConfigs(tempRelicDataList, "tempRelic", parameters, relicConfigs);
    // Cards come before the deal pool, because loadDealPool rebuilds an empty pool from the hand,
    // and select-only-one types are checked against owned cards.
    loadCards(parameters);
    loadDealPool(parameters);
    // Only acts gained in the run are saved; getAllActConfig puts those of the unit's config in
    // front of them.
    const auto& sharedActs = AbilityUnitConfigHandler::Instance()->configRoot->actConfigs;
    for (AbilityUnitActConfig* act : configsOf(DictionaryConvert::listValue(parameters, "actConfigList"), sharedActs))
        addActConfig(act);
    loadBossRewards(parameters);
}

void AbilityUnitActiveData::loadParameters(const Dictionary& saved) {
    using namespace DictionaryConvert;
    const std::string& base = MultiplyObjectType::BaseKey;
    // Straight into the stacks: the health check would trim health before its maximum is read.
    for (int index = 0; index < ParameterCount; ++index)
        paraObjects[index]->set(base, floatValue(saved, enumName(static_cast<UnitParameterType>(index))));
    // The defaults serve a save that lacks these keys: the unit can act, and a multiplier of 1
    // changes nothing.
    canActObject->set(base, boolValue(saved, "canActObject", true));
    reduceAtkRateTempByMul->set(base, floatValue(saved, enumName(MultiplierSlot), 1));
    reviveCountByTalent = intValue(saved, "reviveCountByTalent");
    reviveCountByAds = intValue(saved, "reviveCountByAds");
    extraShieldByRoundStart = intValue(saved, "extraShieldByRoundStart");
}

void AbilityUnitActiveData::loadAffixes(const Dictionary& saved) {
    const auto& affixConfigs = CardAffixesConfigHandler::Instance()->configRoot->configs;
    // Restores the affixes known for each card type. addToCard is false because the hand has not
    // been loaded at this point.
    for (const auto& [cardId, affixIds] : DictionaryConvert::dictionaryValue(saved, "affixes"))
        if (CardConfig* type = findConfig(cardConfigsById(), cardId))
            for (CardAffixesConfig* affix : configsOf(affixIds.list(), affixConfigs))
                addCardAffixesConfig(type, affix, /*addToCard=*/false);
}

void AbilityUnitActiveData::loadCards(const Dictionary& saved) {
    using namespace DictionaryConvert;
    loadDataListByConfigs(cardDataList, "card", saved, cardConfigsById());
    // Done before loadDealPool, so that junk in an older save cannot unlock cards for the pool.
    removeAllTempCard();
    hasSelectCardDataList = configsOf(listValue(saved, "hasSelectCardDataList"), cardConfigsById());
    if (const Dictionary lastCard = dictionaryValue(saved, "lastDisappearCard"))
        if (CardConfig* type = findConfig(cardConfigsById(), lastCard.at("id")))
            lastDisappearCard = type->getCardData(IC::NotFound, lastCard);
}

void AbilityUnitActiveData::loadDealPool(const Dictionary& saved) {
    dealGroupList = DictionaryConvert::intListValue(saved, "dealGroupList");
    loadDataListByConfigs(cardDealPool, "cardDealPool", saved, cardConfigsById());
    // A pool that is missing or was saved empty is built again from what each card in the hand
    // unlocks. checkDealPool draws at random, so the outcome can differ between two loads of the
    // same save.
    if (cardDealPool.empty())
        for (CardData* card : cardDataList)
            checkDealPool(card->config);
}

void AbilityUnitActiveData::loadBossRewards(const Dictionary& saved) {
    const BossRewardConfigRoot& root = *BossRewardConfigHandler::Instance()->configRoot;
    loadDataListByConfigs(bossRewardDataList, "bossReward", saved, root.configs);
    // A kind without a saved entry gets a fresh one, so the list covers each kind in the root
    // before the index is built from it.
    for (BossRewardConfig* kind : root.configList)
        if (std::ranges::none_of(bossRewardDataList, [kind](BossRewardData* held) { return held->config == kind; }))
            bossRewardDataList.push_back(kind->getBossRewradData(nullptr));
    // The index shares its objects with the list, so a level gained through one shows in the
    // other. If two rewards had the same type, the later one would be found.
    for (BossRewardData* reward : bossRewardDataList)
        bossRewardDatas[reward->config->type] = reward;
}

Dictionary AbilityUnitActiveData::toCache() {
    // Has to come first: it empties cacheData, and whatever was written earlier would be lost.
    cacheParameters();
    cacheUserDataListByList("bossReward", bossRewardDataList);
    cacheAffixes();
    cacheUserDataListByList("relic", relicDataList);
    cacheUserDataListByList("tempRelic", tempRelicDataList);
    cacheCards();
    cacheListValueByList("actConfigList", idsOf(actConfigList));
    return UnitSimpleData::toCache();
}

void AbilityUnitActiveData::cacheParameters() {
    // Optional keys come and go; starting afresh keeps their order the same from save to save.
    cacheData.clear();
    // This value and the multiplier are saved as the result of their whole stack, and
    // loadParameters puts that number back as the base.
    cacheData["canActObject"] = canActObject->result();
    cacheData[enumName(MultiplierSlot)] = reduceAtkRateTempByMul->result();
    cacheData["reviveCountByTalent"] = reviveCountByTalent;
    cacheData["reviveCountByAds"] = reviveCountByAds;
    cacheData["extraShieldByRoundStart"] = extraShieldByRoundStart;
    // Only the base entry is saved, so amounts held under other keys, such as those a boss reward
    // adds in a fight, are left behind. The multiplier's slot is skipped because the loop would
    // overwrite the value stored under that name above.
    for (int index = 0; index < ParameterCount; ++index)
        if (const auto type = static_cast<UnitParameterType>(index); type != MultiplierSlot)
            cacheData[enumName(type)] = paraObjects[index]->get(MultiplyObjectType::BaseKey);
}

void AbilityUnitActiveData::cacheAffixes() {
    Dictionary affixes;
    // The card id becomes text because it serves as the key here; loadAffixes finds the card type
    // from it.
    for (const CardAffixes& each : cardAffixesList)
        affixes[std::to_string(each.cardConfig->id)] = idsOf(each.affixes);
    cacheData["affixes"] = affixes;
}

void AbilityUnitActiveData::cacheCards() {
    // Promised cards share the key of the owned ones, so loading puts them straight into the hand
    // without a call to deliverCard.
    Refs<CardData> owned = lastingCards();
    appendAll(owned, promisedCards);
    cacheUserDataListByList("card", owned);
    cacheListValueByList("hasSelectCardDataList", idsOf(hasSelectCardDataList));
    if (lastDisappearCard)
        cacheData["lastDisappearCard"] = lastDisappearCard->toCache();

    List pool;
    // Offers are saved through each card's own toCache, not as bare ids, since the pool holds
    // cards rather than configs.
    for (CardData* card : cardDealPool)
        pool.push_back(card->toCache());
    cacheData["cardDealPool"] = pool;
    cacheListValueByList("dealGroupList", dealGroupList);
}

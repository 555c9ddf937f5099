/*
 * Fills a recorded piece either fresh from its config or from saved data, and writes it back under
 * the same keys. Attached pieces are loaded by recursion, with a depth counter that ends it. To be
 * shown, a piece is turned into its saved form and read again as a CardData, so both classes must
 * understand the same keys.
 */
#include "pieces/SimpleCardData.h"

#include "data/CustomGlobalConfig.h"
#include "engine/core/Lists.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/LenientRead.h"

void SimpleCardData::reloadDataByConfig(CardConfig* cardConfig) {
    UnitSimpleData::reloadDataByConfig(cardConfig);
    baseLevel = 1;
    reloadActionData();
}

void SimpleCardData::reloadDataByData(const Dictionary& parameters, CardConfig* cardConfig) {
    using namespace LenientRead;
    // Set before reloadActionData, which takes the action list from the config.
    config = cardConfig;
    id = integer(parameters, "id");
    extraAtkValue = number(parameters, "extraAtkValue");
    atkRate = number(parameters, "atkRate");
    criticalDamage = number(parameters, "criticalDamage");
    baseLevel = integer(parameters, "baseLevel");
    reloadActionData();

    markDataList = records<SimpleCardAffixesData>(parameters, "markDataList", CardAffixesConfigRoot::loaded());
    // Marks beyond the limit are dropped from the front, so the last ones in the list stay: two
    // too many removes the first two.
    if (countOf(markDataList) > CustomGlobalConfig::MaxMarkDataCount)
        markDataList.erase(markDataList.begin(), markDataList.end() - CustomGlobalConfig::MaxMarkDataCount);

    // A piece at the deepest level keeps its own values and marks but loads nothing attached to
    // it.
    if (attachDepth == CardData::MaxAttachDepth)
        return;
    forEachRecord(parameters, "attachCardDataList", CardConfigRoot::loaded(),
                  [this](const Dictionary& saved, CardConfig* attachedConfig) {
                      auto attached = create<SimpleCardData>();
                      // Must be set before the recursive load, which tests it. The top piece has
                      // depth 0, its attached pieces 1, and so on.
                      attached->attachDepth = attachDepth + 1;
                      attached->reloadDataByData(saved, attachedConfig);
                      attachCardDataList.push_back(attached);
                  });
}

Dictionary SimpleCardData::toCache() {
    cacheData["criticalDamage"] = criticalDamage;
    cacheData["extraAtkValue"] = extraAtkValue;
    cacheData["atkRate"] = atkRate;
    cacheData["baseLevel"] = baseLevel;
    cacheUserDataListByList("attachCardDataList", attachCardDataList);
    cacheUserDataListByList("markDataList", markDataList);
    return UnitSimpleData::toCache();
}

void SimpleCardData::reloadActionData() {
    actionDataList = loadActionDataList<SimpleCardActionData>(config->actionConfigList, nullptr);
}

Ref<CardData> SimpleCardData::convertToCardData() {
    auto card = makeRecord<CardData>(toCache(), config.get());
    // The level cap is lifted on each piece that getAllCardData returns, not just on the top one.
    for (const auto& part : card->getAllCardData())
        part->setIgnoreMaxLevel(true);
    return card;
}

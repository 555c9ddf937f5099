/*
 * Builds the piece types of the card module and the lists that refer to them. The order matters:
 * all types must be in `configs` before effects are gathered from source pieces, and before the id
 * lists are resolved through getConfigs. The derived lists refer to the same config objects as the
 * map.
 */
#include "pieces/CardConfigRoot.h"

#include "root/ModuleHandlers.h"

CardConfigRoot* CardConfigRoot::loaded() {
    return CardDataHandler::Instance()->configRoot;
}

void CardConfigRoot::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    baseDealPool = intListValue(parameters, "baseDealPool");
    playerEditeCardGroupConfigs = objectDictValueByDict<PlayerEditeCardGroupConfig>(parameters, "playerEditeCardGroup");
    playerEditeCardGroupConfigList = sortedById(playerEditeCardGroupConfigs);

    configs = objectDictValueByDict<CardConfig>(parameters, "config");
    configList = sortedById(configs);
    // By ascending id, so a combined piece passes on what it gathered only to pieces with a higher id.
    for (const auto& config : configList)
        config->refreshActionConfig(this);

    initCard = intListValue(parameters, "initCard");
    initCardConfigList = getConfigs(initCard);
    rewardCardPool = intListValue(parameters, "rewardCardPool");
    rewardCardConfigList = getConfigs(rewardCardPool);
}

CardConfig* CardConfigRoot::getConfig(int cardId) const {
    return DictionaryConvert::objectValue(configs, cardId);
}

// Repeated ids are kept: 3, 99, 3 with 99 unknown gives the type 3 twice.
Refs<CardConfig> CardConfigRoot::getConfigs(const std::vector<int>& cardIds) const {
    Refs<CardConfig> found;
    for (int cardId : cardIds)
        if (CardConfig* config = getConfig(cardId))
            found.push_back(config);
    return found;
}

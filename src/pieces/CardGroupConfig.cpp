/*
 * Reads groups of pieces from configuration dictionaries and answers questions about their
 * contents. Piece ids are turned into configs while loading, so the piece configs must be loaded
 * beforehand, whereas relic ids stay numbers until they are asked for. Player-made groups keep
 * plain ids and may carry an unlock time.
 */
#include "pieces/CardGroupConfig.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "data/UnlockTimeConfig.h"
#include "engine/core/Lists.h"
#include "pieces/CardConfigRoot.h"
#include "relics/RelicConfigRoot.h"
#include "root/ModuleHandlers.h"

void CardGroupConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    const CardConfigRoot* cards = CardConfigRoot::loaded();
    url = stringValue(parameters, "url");
    relic = intListValue(parameters, "relic");
    // Without a "hero" key the config stays null, which `getAllCards` checks for.
    if (parameters.contains("hero"))
        heroCardConfig = cards->getConfig(intValue(parameters, "hero"));
    mainCardList = cards->getConfigs(intListValue(parameters, "cards"));
    otherCardList = cards->getConfigs(intListValue(parameters, "other"));
    unlock = boolValue(parameters, "unlock", true);
    _name = stringValue(parameters, "name");
    // Each inner list of ids becomes one alternative. Alternatives that yield no piece are
    // dropped, so a random pick cannot land on an empty list.
    for (const auto& cardIds : intListListValue(parameters, "random"))
        if (auto alternative = cards->getConfigs(cardIds); !alternative.empty())
            randomCardList.push_back(std::move(alternative));
    unDirectShowCardList = cards->getConfigs(intListValue(parameters, "unDirectShowCards"));
    baseCardConfigList = cards->getConfigs(intListValue(parameters, "baseCard"));
}

std::string CardGroupConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

Sprite* CardGroupConfig::bg() const {
    return CacheManager::loadSpriteByAssetBundle(url);
}

Refs<CardConfig> CardGroupConfig::getAllCards() const {
    Refs<CardConfig> all = mainCardList;
    appendAll(all, otherCardList);
    // Takes in all the alternatives, though a run uses one. Pieces listed twice stay twice.
    for (const auto& alternative : randomCardList)
        appendAll(all, alternative);
    appendAll(all, unDirectShowCardList);
    if (heroCardConfig)
        all.push_back(heroCardConfig);
    return all;
}

Refs<RelicConfig> CardGroupConfig::getRelateRelicConfigs() const {
    Refs<RelicConfig> found;
    for (int relicId : relic)
        if (RelicConfig* config = RelicConfigHandler::Instance()->configRoot->getConfig(relicId))
            found.push_back(config);
    return found;
}

void PlayerEditeCardGroupConfig::initializeByParameters(const Dictionary& parameters) {
    cards = DictionaryConvert::intListValue(parameters, "cards");
    if (DictionaryConvert::dictionaryValue(parameters, "unlockTime"))
        unlockTimeConfig = DictionaryConvert::objectConfig<UnlockTimeConfig>(parameters, "unlockTime");
}

bool PlayerEditeCardGroupConfig::checkIsInUnlockTime() const {
    // A group without an "unlockTime" entry has no condition and is offered at any time.
    return !unlockTimeConfig || unlockTimeConfig->checkIsUnlock();
}

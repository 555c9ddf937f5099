/*
 * Turns the data of an affix into a config with its list of effects, and creates the per-piece
 * states that point back to that config.
 */
#include "pieces/CardAffixesConfig.h"

#include "data/LocalizedUtils.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardAffixesData.h"
#include "root/ModuleHandlers.h"

CardAffixesConfigRoot* CardAffixesConfigRoot::loaded() {
    return CardAffixesConfigHandler::Instance()->configRoot;
}

void CardAffixesConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _name = stringValue(parameters, "name");
    icon = stringValue(parameters, "icon", "affixesIcon1");
    bg = stringValue(parameters, "bg", "affixesbg1");
    _weight = intValue(parameters, "_weight", 100);
    // The effects are built with this affix's id, so id has to be set before this method runs.
    actionConfigList = CardBaseActConfig::buildList(parameters, "cardAffixes", id);
}

std::string CardAffixesConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

Ref<CardAffixesData> CardAffixesConfig::getAffixesData(int level, const Dictionary& saved) {
    auto affix = SavedRecord::makeRecord<CardAffixesData>(saved, this);
    // The level is set after the saved data is read, so the argument wins: a save at level 2
    // requested at level 5 gives 5.
    affix->setLevel(level);
    return affix;
}

Ref<SimpleCardAffixesData> CardAffixesConfig::getSimpleAffixesData(int level, const Dictionary& saved) {
    auto affix = SavedRecord::makeRecord<SimpleCardAffixesData>(saved, this);
    affix->setLevel(level);
    return affix;
}

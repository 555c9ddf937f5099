/*
 * Reads self-upgrade goals and words their progress. The base class holds the amounts per level
 * and fills the templates, while each kind supplies its own sentence. The two kinds with a target
 * read one more setting and switch to a general sentence when that target has no name to show.
 */
#include "pieces/dormant/CardAutoUpgradeLevelConfig.h"

#include "data/LocalizedUtils.h"
#include "pieces/CardBaseActConfig.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/EffectText.h"

#include <limits>

void CardAutoUpgradeLevelConfig::initializeByParameters(const Dictionary& parameters) {
    type = DictionaryConvert::enumValue<CardAutoUpgradeType>(parameters, "type");
    expList = DictionaryConvert::floatListValue(parameters, "exp");
}

// With no amounts the goal is the largest int, which as a float rounds to 2147483648.
float CardAutoUpgradeLevelConfig::getExp(int level) const {
    return expList.empty() ? static_cast<float>(std::numeric_limits<int>::max()) : entryAtLevel(expList, level);
}

// The key's {0} is the progress, {1} the amount for the level and {2} the subject. With 5 done of
// 20, "{0}/{1}" reads 5/20. Kinds without a target leave the subject empty, and their keys have no
// {2}.
std::string CardAutoUpgradeLevelConfig::progressText(const std::string& key, int level, float currentValue,
                                                     const std::string& subject) const {
    return LocalizedUtils::Format(key, EffectText::number(currentValue), getExp(level), subject);
}

std::string CardAutoUpgradeLevelConfig_SelfDamage::getDesc(int level, float currentValue) const {
    return progressText("自身造成<color=#FF6600>{0}/{1}</color>伤害后，该棋子升级", level, currentValue);
}

// The sentence speaks of all pieces having acted once, not of single attacks.
std::string CardAutoUpgradeLevelConfig_AtkCount::getDesc(int level, float currentValue) const {
    return progressText("所有棋子（<color=#FF6600>{0}/{1}</color>）都完成一次行动后，该棋子升级", level, currentValue);
}

std::string CardAutoUpgradeLevelConfig_AddCardCount::getDesc(int level, float currentValue) const {
    return progressText("生成<color=#FF6600>{0}/{1}</color>个棋子后，该棋子升级", level, currentValue);
}

std::string CardAutoUpgradeLevelConfig_ReduceHp::getDesc(int level, float currentValue) const {
    return progressText("玩家失去<color=#FF6600>{0}/{1}</color>点生命值后，该棋子升级", level, currentValue);
}

std::string CardAutoUpgradeLevelConfig_MergeCount::getDesc(int level, float currentValue) const {
    return progressText("合成<color=#FF6600>{0}/{1}</color>次后，该棋子升级", level, currentValue);
}

void CardAutoUpgradeLevelConfig_KillTargetCardCount::initializeByParameters(const Dictionary& parameters) {
    // The base call reads the type and the amounts; without it the goal would stay out of reach
    // and have type None.
    CardAutoUpgradeLevelConfig::initializeByParameters(parameters);
    targetTag = DictionaryConvert::enumValue(parameters, "targetTag", TagType::none);
}

std::string CardAutoUpgradeLevelConfig_KillTargetCardCount::getDesc(int level, float currentValue) const {
    const std::string name = CardConfig::getTagName(targetTag);
    // A tag without a name would leave a gap at {2}, so the sentence then speaks of pieces in
    // general.
    if (name.empty())
        return progressText("<color=#FF6600>{0}/{1}</color>个棋子被消灭后，该棋子升级", level, currentValue);
    return progressText("<color=#FF6600>{0}/{1}</color>个<color=#FF6600>{2}</color>被消灭后，该棋子升级", level,
                        currentValue, name);
}

// The target here is the id of one piece type, not a tag, so it is read as a plain int and looked
// up among the configs.
void CardAutoUpgradeLevelConfig_DealTargetCardCount::initializeByParameters(const Dictionary& parameters) {
    CardAutoUpgradeLevelConfig::initializeByParameters(parameters);
    targetCard = DictionaryConvert::intValue(parameters, "targetCard");
}

std::string CardAutoUpgradeLevelConfig_DealTargetCardCount::getDesc(int level, float currentValue) const {
    const CardConfig* target = CardConfigRoot::loaded()->getConfig(targetCard);
    // An id that names no config gets the general sentence, which also avoids reading a name
    // through null.
    if (!target)
        return progressText("<color=#FF6600>{0}/{1}</color>个棋子被召唤后，该棋子升级", level, currentValue);
    return progressText("<color=#FF6600>{0}/{1}</color>个<color=#FF6600>{2}</color>被召唤后，该棋子升级", level,
                        currentValue, target->name());
}

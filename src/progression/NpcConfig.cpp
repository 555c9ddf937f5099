/*
 * Reads characters, their dialogue levels and their perks from parsed config data, and makes fresh
 * records from the line and perk configs. NpcConfigRoot loads the characters first, then the perk
 * table, and at the end joins the two by id. Names and texts are held as keys and localised on
 * each call, and sprites are likewise looked up by name when asked for.
 */
#include "progression/NpcConfig.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcDataRoot.h"

namespace {
// The Chinese sentence is itself the lookup key, so editing it changes which translation is asked
// for. {0} is the place where getDesc puts the perk's value.
const char* perkTextKey(NPCCapabilityType type) {
    using enum NPCCapabilityType;
    switch (type) {
    case Relive:
        return "复活";
    case UpgradeCardAfterBattle:
        return "战斗结束后，最低等级的棋子升一级";
    case ShopDiscount:
        return "商店第一个商品拥有<color=#FF6600>{0}%</color>折扣";
    case AddMaxHealthByGetRelic:
        return "每获得一个圣物，增加<color=#FF6600>{0}</color>点最大生命值";
    case AddCoinByTripStart:
        return "冒险开始后额外获得<color=#FF6600>{0}</color>金币";
    case AddSelectCardCountByEnemyDeath:
        return "击杀敌人后额外获得<color=#FF6600>{0}</color>次选棋子机会";
    case AddSelectCardCountByBattleOver:
        return "战斗结束后获得<color=#FF6600>{0}</color>次选择棋子机会";
    case AddSelectCardCount:
        return "战斗中，选择棋子时额外多<color=#FF6600>{0}</color>个选项";
    // Each enum value has a case and there is no default, so a compiler with switch warnings can
    // point out a perk added without a text.
    case None:
        break;
    }
    return "";
}
} // namespace

void NpcDialogConfig::initializeByParameters(const Dictionary& parameters) {
    _desc = DictionaryConvert::stringValue(parameters, "desc");
}

std::string NpcDialogConfig::desc() const {
    return LocalizedUtils::StringForKey(_desc);
}
Ref<NpcDialogData> NpcDialogConfig::getNpcDialogData() {
    return SavedRecord::makeRecord<NpcDialogData>(nullptr, this);
}

void NpcDialogGroupConfig::initializeByParameters(const Dictionary& parameters) {
    // The base call takes in the story lines; the chatter is a second table of the same line type,
    // under "normal".
    SimpleConfigRoot::initializeByParameters(parameters);
    normalDialogs = DictionaryConvert::objectDictValueByDict<NpcDialogConfig>(parameters, "normal");
    normalDialogList = sortedById(normalDialogs);
    story = DictionaryConvert::stringValue(parameters, "story");
}

Sprite* NpcDialogGroupConfig::storySprite() const {
    return CacheManager::loadSpriteByAssetBundle(story);
}

void NpcCapabilityConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _name = stringValue(parameters, "name");
    value = intValue(parameters, "value");
    // A missing limit becomes -1, which canTrigger takes as endless; a default of 0 would leave
    // the perk no uses.
    triggerCount = intValue(parameters, "triggerCount", -1);
    type = enumValue(parameters, "type", NPCCapabilityType::None);
    url = stringValue(parameters, "url");
}

std::string NpcCapabilityConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

// With AddCoinByTripStart, a value of 50 and a limit of 1, the result is the coin sentence holding
// 50, then the note that the perk is destroyed after 1 use.
std::string NpcCapabilityConfig::getDesc() const {
    std::string text = LocalizedUtils::Format(perkTextKey(type), value);
    // A mission's relic acts in fights without ever joining the hero's own.
    if (type == NPCCapabilityType::AddMaxHealthByGetRelic)
        text += LocalizedUtils::StringForKey("（任务奖励除外）");
    // An endless perk gets no note about uses, and neither does one without a text, so None does
    // not end up as a bare note.
    if (!text.empty() && triggerCount > 0)
        text += LocalizedUtils::Format("（使用<color=#FF6600>{0}</color>次后销毁）", triggerCount);
    return text;
}

Ref<NpcCapabilityData> NpcCapabilityConfig::getCapabilityData() {
    return SavedRecord::makeRecord<NpcCapabilityData>(nullptr, this);
}

void NpcConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _name = stringValue(parameters, "name");
    url = stringValue(parameters, "url");
    unlock = boolValue(parameters, "unlock");
    capability = intValue(parameters, "capability");
    dialogLevelConfigs = objectDictValueByDict<NpcDialogGroupConfig>(parameters, "dialog");
    dialogLevelConfigList = sortedById(dialogLevelConfigs);
}

std::string NpcConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}
Sprite* NpcConfig::headIcon() const {
    return CacheManager::loadSpriteByAssetBundle(url);
}

void NpcConfigRoot::initializeByParameters(const Dictionary& parameters) {
    SimpleConfigRoot::initializeByParameters(parameters);
    npcCapabilityConfigs = DictionaryConvert::objectDictValueByDict<NpcCapabilityConfig>(parameters, "capability");
    npcCapabilityConfigList = sortedById(npcCapabilityConfigs);
    // Has to come last, since it walks the characters loaded by the base call and looks in the
    // perk table filled just above.
    for (const auto& npc : configList)
        npc->capabilityConfig = npcCapabilityConfigs.get(npc->capability);
}

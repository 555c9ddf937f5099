/*
 * Holds what individual relic kinds add to the common config: extra keys and extra placeholders in
 * their descriptions. Each `initializeByParameters` lets its parent read first, and each `getDesc`
 * takes the parent's text and fills in what is left. The recipe kind also adjusts draft weights
 * and limits its own level, and the savings kinds work out a multiplier from the player's saved-up
 * resources and the progress of the run.
 */
#include "relics/RelicConfigs.h"

#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/StringConvert.h"
#include "pieces/CardBaseActConfig.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/EffectText.h"
#include "pieces/RelateWeightConfig.h"
#include "progression/AbilityUnitCacheData.h"
#include "relics/RelicUnlockConfig.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData_Endless.h"

namespace {

/// Owning a legendary recipe makes its ingredients this much likelier in the draft.
constexpr int IngredientWeightBonus = 30;

} // namespace

void TagRelicConfig::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    // An entry without the key ends up with `TagType::none`.
    targetTag = DictionaryConvert::enumValue(parameters, "targetTag", TagType::none);
}

std::string TagRelicConfig::getDesc(int level) const {
    return descWithName(level, "{cardName}", CardConfig::getTagName(targetTag));
}

std::string TagRelicConfig::descWithName(int level, const char* placeholder, const std::string& name) const {
    // Names `RelicConfig::getDesc` outright, because a virtual call would lead back into the
    // subclass that called this and never end. Subclasses thus replace the tag's wording rather
    // than add to it.
    return EffectText::fill(RelicConfig::getDesc(level), placeholder, name);
}

std::string RelicConfig_AddAtkByCard::getDesc(int level) const {
    const float perPiece = getCurrentValue(level);
    std::string text = descWithName(level, "{targetTag}", CardConfig::getTagName(targetTag));
    text = EffectText::fill(text, "{count}", perPiece);
    // Turns pieces' worth into pieces needed: 0.25 per piece gives 4 for "{count2}". A value of 0
    // shows 0 instead of dividing by it.
    return EffectText::fill(text, "{count2}", perPiece == 0 ? 0 : roundToInt(1 / perPiece));
}

Refs<CardConfig> RelicConfig_AddTempDodgeRate::targetConfigList() const {
    // Advanced pieces are left out even when they carry the tag.
    return filtered(CardConfigRoot::loaded()->configList,
                    [this](const CardConfig* kind) { return !kind->isAdvancedCard() && kind->hasTag(targetTag); });
}

std::string RelicConfig_AddTempDodgeRate::getDesc(int level) const {
    std::string names;
    // Lists the matching pieces by name, joined with "/", where the parent class would show the
    // tag's name.
    for (const CardConfig* kind : targetConfigList())
        EffectText::append(names, kind->name(), "/");
    return descWithName(level, "{cardName}", names);
}

void PieceRelicConfig::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    cardId = DictionaryConvert::intValue(parameters, "cardId");
}

std::string PieceRelicConfig::getDesc(int level) const {
    return EffectText::fill(RelicConfig::getDesc(level), "{cardName}", EffectText::cardNames({cardId}));
}

std::string RelicConfig_AddAtkToCard::getDesc(int level) const {
    // If no piece type has this id, the text is empty rather than a sentence about a nameless
    // piece.
    return CardConfigRoot::loaded()->getConfig(cardId) ? PieceRelicConfig::getDesc(level) : "";
}

void RelicConfig_AddUnit::initializeByParameters(const Dictionary& parameters) {
    PieceRelicConfig::initializeByParameters(parameters);
    count = DictionaryConvert::intValue(parameters, "count");
}

std::string RelicConfig_AddUnit::getDesc(int level) const {
    // "{cardName}" is already filled by the parent, so only the number remains.
    return EffectText::fill(PieceRelicConfig::getDesc(level), "{count}", count);
}

void RelicConfig_AddAtkRateByCoin::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    coin = DictionaryConvert::intValue(parameters, "coin");
}

std::string RelicConfig_AddAtkRateByCoin::getDesc(int level) const {
    return EffectText::fill(RelicConfig::getDesc(level), "{coin}", coin);
}

std::string RelicConfig_SaveDefence::getDesc(int level) const {
    // Shows a fraction as a percentage: 0.25 becomes 25.
    return EffectText::fill(RelicConfig::getDesc(level), "{value100}", getCurrentValue(level) * 100);
}

void RelicConfig_AddRange::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    // Without the key the chance is 1, so every cell is certain.
    rate = DictionaryConvert::floatValue(parameters, "rate", 1);
}

std::string RelicConfig_ConvertAtkToDefence::getDesc(int level) const {
    // Shows the effect per ten: a value of 0.5 becomes 5.
    return EffectText::fill(RelicConfig::getDesc(level), "{value10}", getCurrentValue(level) * 10);
}

void RelicConfig_ReduceDamageByCoin::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    costCoin = DictionaryConvert::intValue(parameters, "costCoin", 1);
}

std::string RelicConfig_ReduceDamageByCoin::getDesc(int level) const {
    return EffectText::fill(RelicConfig::getDesc(level), "{costCoin}", costCoin);
}

void RelicConfig_ReduceHurtRateTempByHealthLake::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    // Read as a whole number but kept as a float.
    count = static_cast<float>(DictionaryConvert::intValue(parameters, "count"));
}

std::string RelicConfig_ReduceHurtRateTempByHealthLake::getDesc(int level) const {
    return EffectText::fill(RelicConfig::getDesc(level), "{count}", count);
}

void RelicConfig_AddTargetValue::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    targetType = DictionaryConvert::enumValue(parameters, "targetType", TagType::none);
}

std::string RelicConfig_AddTargetValue::getDesc(int level) const {
    return EffectText::fill(RelicConfig::getDesc(level), "{cardName}", CardConfig::getTagName(targetType));
}

void RelicConfig_AddMergeUnit::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    RelicConfig::initializeByParameters(parameters);
    // A recipe that names no result uses its own id as the piece id, which works because the
    // parent has already run.
    targetCard = intValue(parameters, "targetCard", id);
    card1 = intValue(parameters, "card1");
    card2 = intValue(parameters, "card2");
    needRange = boolValue(parameters, "needRange");
    _isAdvancedRelic = boolValue(parameters, "isAdvancedRelic", true);
    // Only advanced recipes raise the weight of their ingredients. The weights belong to the
    // config that the parent has just read, so this cannot move above that call.
    if (_isAdvancedRelic)
        for (int ingredient : {card1, card2})
            relateWeightConfig->addCardWeight(ingredient, IngredientWeightBonus);
    // Must come after the parent has read `desc`, which would otherwise overwrite the fallback.
    // Its placeholders are the ones that `getDesc` fills.
    if (desc.empty())
        desc = "小于等于<color=#FF6600>{value}</color>级的同等级<color=#FF6600>{card1}</color>和"
               "<color=#FF6600>{card2}</color>同时在场上时会合成为<color=#FF6600>{targetCard}</color>";
}

std::string RelicConfig_AddMergeUnit::name() const {
    const CardConfig* result = CardConfigRoot::loaded()->getConfig(targetCard);
    // The localized name may hold "{0}" for the resulting piece; if that piece type is unknown,
    // the name is returned unfilled.
    return result ? EffectText::fill(RelicConfig::name(), "{0}", result->name()) : RelicConfig::name();
}

std::string RelicConfig_AddMergeUnit::getDesc(int level) const {
    std::string text =
        EffectText::fill(RelicConfig::getDesc(level), "{targetCard}", EffectText::cardNames({targetCard}));
    text = EffectText::fill(text, "{card1}", EffectText::cardNames({card1}));
    return EffectText::fill(text, "{card2}", EffectText::cardNames({card2}));
}

void RelicConfig_AddMergeUnit::checkConfig() const {
    const auto holdsBoth = [this](const std::vector<int>& ids) { return contains(ids, card1) && contains(ids, card2); };
    const CardConfig* result = CardConfigRoot::loaded()->getConfig(targetCard);
    // An advanced recipe must list both ingredients among its unlock cards, and its result must
    // exist and name both as sources. Ordinary recipes are not checked.
    if (_isAdvancedRelic && !(holdsBoth(unlockConfig->cards) && result && holdsBoth(result->sourceCards)))
        Log::error("【传奇圣物配置错误】 id：{}", id);
}

int RelicConfig_AddMergeUnit::getMaxLevel() const {
    // A relic level is worth having only while pieces of the level it merges can exist.
    int useful = 0;
    // With values 1, 2, 3 and a highest piece level of 2, the first two entries count and the
    // third is out of reach, so the result is 2. An empty list gives 0.
    for (int index = 0; index < countOf(value); ++index)
        if (const int pieceLevel = roundToInt(value[index]); useful <= pieceLevel && pieceLevel <= CardData::MaxLevel())
            useful = index + 1;
    // The configured limit still applies when more levels would be useful.
    return std::min(useful, maxLevel);
}

void RelicConfig_ConvertEnemyAtkByCoin::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    count = DictionaryConvert::intListValue(parameters, "count");
}

std::string RelicConfig_ConvertEnemyAtkByCoin::getDesc(int level) const {
    return EffectText::fill(RelicConfig::getDesc(level), "{count}", getCurrentCount(level));
}

int RelicConfig_ConvertEnemyAtkByCoin::getCurrentCount(int level) const {
    // Uses the same lookup as the relic's value, so both lists are read by level in the same way.
    return entryAtLevel(count, level);
}

void SavingsRelicConfig::initializeByParameters(const Dictionary& parameters) {
    RelicConfig::initializeByParameters(parameters);
    count = DictionaryConvert::intValue(parameters, "count");
}

std::string SavingsRelicConfig::getDesc(int level) const {
    const EducationNode* game = EducationNode::Instance();
    // Descriptions can be asked for with no game or battle present; the run is then null and
    // `multiplier` takes the progress as 1.
    const ChapterData* run = game && game->battleObject ? game->battleObject->chapterData.get() : nullptr;
    const std::string text = EffectText::fill(RelicConfig::getDesc(level), "{count}", count);
    // With a value of 0.1 and a multiplier of 6, the text shows 0.6, the bonus as it stands now.
    return EffectText::fill(text, "{currentValue}", getCurrentValue(level) * multiplier(run));
}

float SavingsRelicConfig::multiplier(const ChapterData* run) const {
    const auto* endless = as<const ChapterData_Endless>(run);
    // An endless run is measured by its level and any other by its current battle index.
    const int progress = endless ? endless->level() : run ? run->getCurrentBattleTripIndex() : 1;
    // A count of zero or less gives no bonus and keeps the division below from failing.
    if (count <= 0)
        return 0;
    // Integer division drops the unfinished step: savings of 120 with a count of 50 make 2 steps,
    // which at progress 3 give 6. Savings below one count give 0.
    const int wholeSteps = savings() / count;
    return static_cast<float>(wholeSteps) * static_cast<float>(progress);
}

int RelicConfig_AddAtkRateByTalent::savings() const {
    // Read afresh on each call, so the bonus and its description follow the hero's current talent.
    return EducationData::Instance()->heroCacheData()->talent();
}

int RelicConfig_AddAtkRateByGift::savings() const {
    return EducationData::Instance()->heroCacheData()->gift();
}

// What tiles and previews show of a piece.

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "foundation/StringConvert.h"
#include "pieces/CardActConfigs.h"
#include "pieces/CardData.h"
#include "pieces/MarkerEntries.h"

namespace {

constexpr int CoinsPerLevel = 50;
constexpr const char* GainedEffectColor = "#A64D64";
constexpr const char* JunkNote = "<color=#A64D64>仅限本场战斗，不与你自己的棋子结合，也不留下永久加成</color>";

// Groups by config identity, so two effect objects built from one config share a line in the text.
void countInGroups(std::vector<CardActionCountData>& groups, CardActionData* action) {
    auto group =
        std::ranges::find_if(groups, [action](const auto& g) { return g.cardActionData->config == action->config; });
    // The iterator returned by `emplace` replaces the old one, which the growing vector
    // invalidates. Appending keeps the groups in the order their first effect was met.
    if (group == groups.end())
        group = groups.emplace(groups.end(), action);
    group->addCount();
}

std::string describeGroup(const CardActionCountData& group, int level) {
    const CardBaseActConfig* config = group.cardActionData->config;
    // An effect with `multiplyActObj` takes the count into its own description. Otherwise three
    // copies read as the plain text followed by "(x3)", and a single one gets no suffix.
    if (group.count < 2 || config->multiplyActObj())
        return config->getDesc(level, group.count);
    return LocalizedUtils::Format("{0}(x{1})", config->getDesc(level), group.count);
}

template <class Kind>
const CardBaseActConfig* firstOwnConfig(const CardData& card) {
    // Reads `actionDataList` alone, so effects from affixes, marks or attached pieces don't feed
    // the badges. The first match in list order wins.
    for (const auto& action : card.actionDataList)
        if (as<Kind>(action->config))
            return action->config;
    return nullptr;
}

template <class Kind>
float firstOwnValue(const CardData& card) {
    const CardBaseActConfig* config = firstOwnConfig<Kind>(card);
    return config ? config->getCurrentValue(card.level()) : 0;
}

const CardActionData* countdownAction(const CardData& card) {
    // Asking for at least 2 rounds also keeps the divisor in `getOtherRoundFillByData` above zero.
    for (const auto& action : card.actionDataList)
        if (action->config->otherDisplayRound() && action->triggerRound() >= 2)
            return action;
    return nullptr;
}

} // namespace

ISelectCardData* CardData::playerEditeData() {
    static const auto note = create<PlayerEditeData>();
    return note;
}

ISelectCardData* CardData::cardSelectOnlyOneData() {
    static const auto note = create<CardSelectOnlyOneData>();
    return note;
}

Sprite* CardData::iconSprite() const {
    return config->iconSprite();
}

Sprite* CardData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle(StringConvert::format("cardLevel{0}", level()));
}

std::string CardData::selectName() const {
    return config->name();
}

std::string CardData::selectDesc() const {
    std::vector<CardActionCountData> own, gained;
    // `containAttach` stays false because `getOwnSelelctData` lists attached pieces as entries of
    // their own. An effect counts as own when that very object is in `actionDataList`. One of
    // these doubled through `tempCardActionDataByCards` therefore appears uncoloured with a count
    // of 2, while effects of affixes and marks land in `gained`.
    for (const auto& action : getAllCardActionData({.containTemp = true}))
        if (!StringConvert::IsNullOrEmpty(action->config->getDesc(level())))
            countInGroups(ListConvert::contains(actionDataList, action) ? own : gained, action);

    std::string text;
    if (!StringConvert::IsNullOrEmpty(config->desc))
        text = LocalizedUtils::StringForKey(config->desc);
    for (const auto& group : own)
        EffectText::append(text, describeGroup(group, level()));
    for (const auto& group : gained)
        EffectText::append(
            text, StringConvert::format("<color={0}>{1}</color>", GainedEffectColor, describeGroup(group, level())));
    if (isTemp)
        EffectText::append(text, LocalizedUtils::StringForKey(JunkNote));
    return text;
}

int CardData::cost() const {
    return saturatingMul(level(), CoinsPerLevel);
}

Refs<ISelectCardData> CardData::getOwnSelelctData() const {
    Refs<ISelectCardData> entries;
    if (config->selectOnlyOne())
        entries.push_back(cardSelectOnlyOneData());
    if (config->playerEdite)
        entries.push_back(playerEditeData());
    // Attached pieces go in as entries themselves, one level deep; what they carry is left to
    // their own `getOwnSelelctData`.
    for (const auto& attached : attachCardDataList)
        entries.push_back(attached.get());
    for (const auto* affixes : {&markDataList, &affixesDataList, &tempMarkDataList})
        for (const auto& affix : *affixes) {
            // A temporary mark is shared with preview copies, which may have shown it at another level.
            affix->setLevel(level());
            entries.push_back(affix.get());
        }
    return entries;
}

float CardData::getAtkValueByData() const {
    const CardBaseActConfig* attack = firstOwnConfig<AttackConfig>(*this);
    if (!attack)
        return 0;
    // With a base of 10, a bonus of 5 and a rate of 0.5 this gives 15 * 1.5 = 22.5. Both factors
    // are held at zero or above separately; otherwise a negative value times a negative rate
    // factor would come out as a positive attack.
    const float value = std::max(0.f, attack->getCurrentValue(level()) + finalExtraAtkValue());
    return toFinite(value * std::max(0.f, 1 + finalAtkRate()));
}

float CardData::getDefenceValueByData() const {
    return firstOwnValue<CardActConfig_AddHeroDefence>(*this);
}

float CardData::getCureValueByData() const {
    return firstOwnValue<CardActConfig_Cure>(*this);
}

float CardData::getOtherRemainRoundValueByData() const {
    const CardActionData* action = countdownAction(*this);
    if (!action)
        return IC::NotFound;
    // A trigger of 4 with 1 round counted leaves 3. Once the count passes the trigger, the badge
    // stays at 0.
    return static_cast<float>(std::max(0, saturatingSub(action->triggerRound(), action->currentRound)));
}

float CardData::getOtherRoundFillByData() const {
    const CardActionData* action = countdownAction(*this);
    if (!action)
        return IC::NotFound;
    // Round 1 of 4 gives 0.25; without the casts the integer division would give 0.
    return static_cast<float>(action->currentRound) / static_cast<float>(action->triggerRound());
}

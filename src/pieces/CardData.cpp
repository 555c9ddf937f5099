/*
 * Holds the state of one owned piece: level, health, counter, attack bonuses, tags and the pieces
 * attached to it. Attached pieces are CardData too, so a piece is the root of a tree, and tags,
 * ids and final bonuses are collected over that whole tree. Level and health changes go through
 * setters that clamp or refresh dependent values and notify listeners. clearDataByRound drops what
 * lasts a round, and clearData also resets temporary levels throughout the tree.
 */
#include "pieces/CardData.h"

#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"

namespace {

constexpr int HealthPerLevel = 6;

/// Visits a piece and then, depth first, every piece attached to it.
template <class Card, class Visit>
void forEachInTree(Card* card, const Visit& visit) {
    // `Card` may be const or not, so one walk serves both reading and changing. It is named
    // explicitly in the recursive call because it cannot be deduced from a Ref.
    visit(card);
    for (const auto& attached : card->attachCardDataList)
        forEachInTree<Card>(attached, visit);
}

// Counts the layers under a piece: 0 with nothing attached, 1 with plain attachments, 2 if one of
// those has its own.
int depthBelow(const CardData* card) {
    int depth = 0;
    for (const auto& attached : card->attachCardDataList)
        depth = std::max(depth, 1 + depthBelow(attached));
    return depth;
}

} // namespace

int CardData::MaxLevel() {
    const EducationNode* root = EducationNode::Instance();
    // With no battle running there is no chapter to raise the limit, so the base maximum applies.
    if (!root || !root->battleObject)
        return BaseMaxLevel;
    return saturatingAdd(BaseMaxLevel, root->battleObject->chapterData->extraMaxLevel());
}

int CardData::level() const {
    const int raw = saturatingAdd(baseLevel, tempLevel());
    // The unlock level is applied last and wins over the cap. With base 5, temporary 4 and a
    // maximum of 7 the level is 7, or 9 when the maximum is ignored; with an unlock level of 8 the
    // capped case gives 8.
    return std::max(config->unlockLevel, ignoreMaxLevel ? raw : std::min(raw, MaxLevel()));
}

int CardData::tempLevel() const {
    return tempLevelObj->result();
}

void CardData::setBaseLevel(int value) {
    // The exchange stores the new level before maxHealth is read, so the refill uses the new
    // maximum. Setting the same level again leaves health alone, yet the affixes are refreshed and
    // both callbacks still run.
    if (std::exchange(baseLevel, value) != value)
        setHealth(maxHealth());
    refreshAffixesDataLevel();
    onBaseLevelChangeAction();
    onLevelChangeAction();
}

void CardData::addTempLevel(int value) {
    tempLevelObj->set(MultiplyObjectType::BaseKey, saturatingAdd(tempLevel(), value));
    // Attached pieces gain the same amount, down the whole tree, and each refreshes its own
    // affixes.
    for (const auto& attached : attachCardDataList)
        attached->addTempLevel(value);
    refreshAffixesDataLevel();
}

void CardData::setIgnoreMaxLevel(bool value) {
    ignoreMaxLevel = value;
    refreshAffixesDataLevel();
}

bool CardData::canMerge(const CardData* partner) const {
    if (isMaxLevel())
        return false;
    // A null partner asks whether the piece could merge at all, which depends only on its level.
    if (!partner)
        return true;
    // Only this piece's canMergeWithOther is consulted, so for different types the answer can
    // change when the two are swapped.
    return partner->level() == level() && lastsAsLongAs(*partner) &&
           (partner->config == config || config->canMergeWithOther);
}

int CardData::maxHealth() const {
    // Only the base level counts, so temporary levels add no health. A base health of 30 at base
    // level 3 gives 30 + 6 * 3 = 48.
    return saturatingAdd(config->baseHealth, saturatingMul(HealthPerLevel, baseLevel));
}

float CardData::healthRate() const {
    return maxHealth() > 0 ? static_cast<float>(currentHealth) / static_cast<float>(maxHealth()) : 0;
}

void CardData::setHealth(int value) {
    if (value == currentHealth)
        return;
    // Clamps to 0 through maxHealth, so callers may pass any sum or difference: with a maximum of
    // 48, healing from 40 by 20 ends at 48.
    currentHealth = std::max(std::min(value, maxHealth()), 0);
    onHealthChangeAction();
}

void CardData::addHealth(int value) {
    setHealth(saturatingAdd(currentHealth, value));
}

void CardData::reduceHealth(int value) {
    setHealth(saturatingSub(currentHealth, value));
}

int CardData::currentValue() const {
    return currentValueObj->result();
}

void CardData::setCurrentValue(int value) {
    currentValueObj->set(MultiplyObjectType::BaseKey, value);
}

void CardData::addCurrentValue(int value) {
    setCurrentValue(saturatingAdd(currentValue(), value));
}

void CardData::reduceCurrentValue(int value) {
    setCurrentValue(saturatingSub(currentValue(), value));
}

// The entry is read rather than the result, which is updated by differences and may drift by a last bit.
float CardData::extraAtkValue() const {
    return extraAtkValueObj->get(MultiplyObjectType::BaseKey);
}

float CardData::atkRate() const {
    return atkRateObj->get(MultiplyObjectType::BaseKey);
}

float CardData::criticalDamage() const {
    return criticalDamageObj->get(MultiplyObjectType::BaseKey);
}

void CardData::setAtkValue(float value) {
    extraAtkValueObj->set(MultiplyObjectType::BaseKey, value);
}

void CardData::setAtkRate(float value) {
    atkRateObj->set(MultiplyObjectType::BaseKey, value);
}

void CardData::setCriticalDamage(float value) {
    criticalDamageObj->set(MultiplyObjectType::BaseKey, value);
}

float CardData::finalExtraAtkValue() const {
    return sumOverTree(&CardData::extraAtkValue);
}

float CardData::finalAtkRate() const {
    return sumOverTree(&CardData::atkRate);
}

float CardData::finalCriticalDamage() const {
    return sumOverTree(&CardData::criticalDamage);
}

float CardData::sumOverTree(float (CardData::*bonus)() const) const {
    float sum = 0;
    // The sum is made finite after each addition, so an overflow in one step cannot carry infinity
    // into the next.
    forEachInTree(this, [&](const CardData* card) { sum = toFinite(sum + (card->*bonus)()); });
    return sum;
}

std::vector<TagType> CardData::getSelfTags() const {
    std::vector<TagType> tags = config->tagList;
    tags.insert(tags.end(), tempTags.begin(), tempTags.end());
    return tags;
}

std::vector<TagType> CardData::getTags() const {
    std::vector<TagType> tags;
    forEachInTree(this, [&](const CardData* card) { appendAll(tags, card->getSelfTags()); });
    return tags;
}

// Counts occurrences, not pieces: a tag that a piece has both from its type and as a temporary tag
// counts twice, just as getTags would list it twice.
int CardData::countTag(TagType tag) const {
    std::ptrdiff_t count = 0;
    forEachInTree(this, [&](const CardData* card) {
        count += std::ranges::count(card->config->tagList, tag) + std::ranges::count(card->tempTags, tag);
    });
    return static_cast<int>(count);
}

void CardData::addTempTag(TagType tag) {
    // Only the temporary list is checked, so a tag the type already has can still be added once.
    if (!ListConvert::contains(tempTags, tag))
        tempTags.push_back(tag);
}

std::vector<int> CardData::getCardIds() const {
    std::vector<int> cardIds;
    forEachInTree(this, [&](const CardData* card) { cardIds.push_back(card->config->id); });
    return cardIds;
}

bool CardData::hasCardId(int cardId) const {
    return ListConvert::contains(getCardIds(), cardId);
}

Refs<CardConfig> CardData::getAllCardConfig() const {
    Refs<CardConfig> configs;
    forEachInTree(this, [&](const CardData* card) { configs.push_back(card->config); });
    return configs;
}

Refs<CardData> CardData::getAllCardData() {
    Refs<CardData> cards;
    forEachInTree(this, [&](CardData* card) { cards.push_back(card); });
    return cards;
}

int CardData::weight() const {
    // The rate is applied and rounded before the extra is added: 0.5 * 100 + 20 gives 70. The
    // floor of 1 holds even with a negative extra.
    return std::max(1, saturatingAdd(roundToInt(weightRate * static_cast<float>(config->weight())), extraWeight));
}

bool CardData::canDeleteByAi() const {
    return !config->selectOnlyOne() && canDelete && !isLockByPackage;
}

void CardData::setIsLockByPackage(bool value) {
    isLockByPackage = value;
    onLockByPackageChangeAction();
}

void CardData::addAttachCardData(CardData* card) {
    Refs<CardData> lifted;
    // A piece with too many layers is flattened: its direct attachments are taken off and attached
    // to this piece beside it. If the limit were 1, adding A with B under it would leave A and B
    // side by side. The recursive call repeats the check for each part.
    if (depthBelow(card) >= MaxAttachDepth) {
        // The list is copied before clearAttachData empties it, and the copy keeps the parts alive
        // until they are attached again.
        lifted = card->attachCardDataList;
        card->clearAttachData();
    }
    attachCardDataList.push_back(card);
    onAddAttachCardData(card);
    for (const auto& part : lifted)
        addAttachCardData(part);
}

void CardData::removeAttachCardData(CardData* card) {
    // The hook runs only if the piece was really in the list, so removing it twice has no second
    // effect.
    if (ListConvert::remove(attachCardDataList, card))
        onRemoveAttachCardData(card);
}

void CardData::clearAttachData() {
    // Removing the front one by one runs the removal hook for each piece and avoids iterating over
    // a list that is shrinking.
    while (!attachCardDataList.empty())
        removeAttachCardData(attachCardDataList.front());
}

void CardData::clearTempTag() {
    forEachInTree(this, [](CardData* card) { card->tempTags.clear(); });
}

void CardData::clearDataByRound() {
    clearTempMarkDataList();
    clearTempActionList();
    clearTempCardActionDataByCards();
    clearTempTag();
}

void CardData::clearData() {
    // The temporary level is reset before the affixes are refreshed below, so that they pick up
    // the lowered level.
    tempLevelObj->set(MultiplyObjectType::BaseKey, 0);
    clearDataByRound();
    refreshAffixesDataLevel();
    for (const auto& attached : attachCardDataList)
        attached->clearData();
}

/*
 * Builds the offers of pieces a player chooses from and measures how well the hero is shielded.
 * The hero's deal pool is filtered and weighted, split into level buckets whose weights follow the
 * progress of the run, and drawn from until the offer is full. Tag counts kept from earlier offers
 * steer this: a high share of shields takes them out of the buckets, while a low share, or an
 * enemy that hits too hard, forces one in. Counted offers add to the same tag counts and so shift
 * the next one.
 */
#include "runs/ChapterData.h"

#include "battle/TripObject_Battle.h"
#include "data/CustomGlobalConfig.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "pieces/CardData.h"
#include "runs/RelateWeights.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActConditionObject.h"
#include "units/AbilityUnitActObject_Atk.h"

namespace {

/// A level's weight in the draft starts at the first figure and grows by the second with every fight. Until it is
/// above zero the level is not offered, and levels beyond these never are.
constexpr std::array InitWeightByLevel{50.0f, -30.0f, -90.0f, -110.0f, -100.0f, -100.0f};
// At progress 6 level 2 stands at -30 + 6 * 5 = 0 and is left out; at 7 it weighs 5. Level 3 first
// appears at 13, with -90 + 13 * 7 = 1.
constexpr std::array AddWeightByLevelByRound{2.0f, 5.0f, 7.0f, 5.0f, 4.0f, 1.0f};
// Four points of head start count as one fight.
constexpr float RoundsPerHeadStart = 0.25f;

constexpr int FallbackOfferCount = 3;
constexpr float ShieldShareOfNoOffers = 0.11111111f;
constexpr float ShieldShareOfNoPieces = 0.3f;

bool holdsKind(const Refs<CardData>& cards, const CardConfig* kind) {
    return std::ranges::any_of(cards, [kind](const CardData* card) { return card->config == kind; });
}

/// Null once every bucket is empty.
Ref<CardData> drawPiece(Refs<LevelObject>& buckets) {
    // Empty buckets go first, since the weighted draw could otherwise land on one with no piece to
    // give.
    std::erase_if(buckets, [](const LevelObject* bucket) { return bucket->isEmpty(); });
    return buckets.empty() ? nullptr : ListConvert::getRandomOneByWeight(buckets)->getCardData();
}

// Draws until a shield turns up and adds it, in place of a random piece if the offer is full.
// Other pieces drawn on the way are dropped. If the buckets run out first the offer stays as it
// was, because a piece is removed only once a shield is in hand.
void forceShieldInto(Refs<CardData>& offer, int offerSize, Refs<LevelObject>& buckets) {
    while (const auto card = drawPiece(buckets)) {
        if (!card->config->isShield())
            continue;
        if (countOf(offer) >= offerSize)
            ListConvert::getRandomOneByRemove(offer);
        offer.push_back(card);
        return;
    }
}

// Counts tags, not pieces: 2 shield tags among 10 give 0.2, however many pieces carried them.
float offeredShieldShare(const OrderedMap<TagType, int>& offersByTag) {
    int offers = 0;
    for (const auto& entry : offersByTag)
        offers = saturatingAdd(offers, entry.second);
    if (offers < 1)
        return ShieldShareOfNoOffers;
    return static_cast<float>(offersByTag.get(TagType::shield)) / static_cast<float>(offers);
}

// Looks for acts that are attacks and wait for a number of rounds. The last such act in the list
// decides, and without one the period is 1. It is never below 1, so isOutgunned can divide by it.
int attackPeriod(const AbilityUnit& enemy) {
    int period = 1;
    for (AbilityUnitActObject* act : enemy.actObjectList)
        if (const auto* rounds = as<AbilityUnitActConditionObject_Round>(act->conditionObject);
            rounds && as<AbilityUnitActObject_Atk>(act))
            period = std::max(rounds->triggerRound(), 1);
    return period;
}

/// The enemy in front hits clearly harder than the hero's shields can take.
bool isOutgunned(const ChapterData& run) {
    const TripObject_Battle* fight = TripObject_Battle::Instance();
    const AbilityUnit* enemy = fight && fight->hero ? fight->hero->firstOppositeUnit() : nullptr;
    if (!enemy)
        return false;
    const auto shields = static_cast<float>(run.caculateShiledRate().shieldCount);
    // An attack of 40 every 2 rounds gives 40 / 2 * 1.25 = 25. Against 10 shields and 100 health
    // the gap is 15, above the larger of 5 and 10, so the hero is outgunned.
    const float threat = enemy->activeData->baseAtk() / static_cast<float>(attackPeriod(*enemy)) * 1.25f;
    return threat - shields > std::max(shields * 0.5f, run.heroActiveData->maxHp() * 0.1f);
}

/// One counter a tag, with every merged piece broken down into the level-1 pieces it was made of.
std::vector<ChapterData::LevelTagObject> countAsLevelOne(const Refs<CardData>& cards) {
    // One piece of this level already fills an int.
    constexpr int HighestCountedLevel = 21;
    using Counter = ChapterData::LevelTagObject;
    std::vector<Counter> counters;
    // The reference points into the vector and holds only until the next counter is added, so it
    // has to be used at once.
    const auto counterOf = [&counters](TagType tag, int level) -> Counter& {
        const auto found =
            std::ranges::find_if(counters, [=](const Counter& each) { return each.tag == tag && each.level == level; });
        return found != counters.end() ? *found : counters.emplace_back(Counter{tag, level});
    };
    for (const CardData* card : cards)
        for (TagType tag : card->config->tagList)
            counterOf(tag, std::clamp(card->baseLevel, 1, HighestCountedLevel)).addCount(1);

    // Going from the highest level down, a counter has received everything from above before it is
    // broken down itself. With a MergeUnitCount of 3, one level-3 piece becomes 3 at level 2 and
    // then 9 at level 1. Once the highest level is 1, so are all the others.
    while (!counters.empty()) {
        const auto highest = std::ranges::max_element(counters, {}, &Counter::level);
        // A copy, because the erase below invalidates the iterator.
        const Counter merged = *highest;
        if (merged.level == 1)
            break;
        counters.erase(highest);
        counterOf(merged.tag, merged.level - 1).addCount(merged.getCountByLowLevel());
    }
    return counters;
}

} // namespace

Refs<CardData> ChapterData::getSelectCardDataList(int star, bool statCardShowCount, int getCardCount,
                                                  const Refs<CardData>& removeCards) {
    const auto candidates = draftCandidates(star, removeCards);
    // The second call cannot land here again, as its star is NotFound. It asks for its own fixed
    // number of pieces, whatever the caller wanted, and does not pass on removeCards.
    if (candidates.empty() && star != IC::NotFound)
        return getSelectCardDataList(IC::NotFound, statCardShowCount, FallbackOfferCount);

    auto buckets = getLevel(candidates, getCurrentBattleTripIndex(), extraRound);
    const float shieldShare = offeredShieldShare(cardSelectCount);
    if (shieldShare >= CustomGlobalConfig::MaxShieldRate)
        for (LevelObject* bucket : buckets)
            bucket->tryRemoveTargetTag(TagType::shield);

    Refs<CardData> offer;
    // A kind already in the offer is drawn and dropped, so the offer stays short only when the
    // buckets run dry.
    while (countOf(offer) < getCardCount) {
        const auto card = drawPiece(buckets);
        if (!card)
            break;
        if (!holdsKind(offer, card->config))
            offer.push_back(card);
    }

    const bool hasShield = std::ranges::any_of(offer, [](const CardData* card) { return card->config->isShield(); });
    // Without the check on getCardCount, an offer of size zero would count as full and still be
    // given a shield.
    if (!hasShield && getCardCount > 0 && (shieldShare <= CustomGlobalConfig::MinShieldRate || isOutgunned(*this)))
        forceShieldInto(offer, getCardCount, buckets);

    if (statCardShowCount)
        for (const CardData* card : offer)
            for (TagType tag : card->getTags())
                ++cardSelectCount[tag];
    return offer;
}

// Works on a copy of the list, so the hero's pool keeps its order and its pieces.
Refs<CardData> ChapterData::draftCandidates(int star, const Refs<CardData>& excluded) const {
    Refs<CardData> candidates = heroActiveData->cardDealPool;
    ListConvert::shuffle(candidates);
    const auto owned = getAllOwnCardData(/*containAttach=*/false);
    std::erase_if(candidates, [&](const CardData* card) {
        return holdsKind(excluded, card->config) ||
               !card->config->checkIsUnlock(owned, heroActiveData->hasSelectCardDataList) ||
               (star != IC::NotFound && card->config->star != star);
    });
    for (CardData* card : candidates)
        setCardExtraWeight(card);
    return candidates;
}

// With round 10 and headStart 4 progress is 11: level 1 weighs 72, level 2 weighs 25, and level 3,
// at -13, gets no bucket.
Refs<LevelObject> ChapterData::getLevel(const Refs<CardData>& enableCards, int round, int headStart) {
    const float progress = static_cast<float>(headStart) * RoundsPerHeadStart + static_cast<float>(round);
    Refs<LevelObject> buckets;
    for (int level = std::min(CardData::MaxLevel(), countOf(InitWeightByLevel)); level >= 1; --level) {
        const int weight = roundToInt(InitWeightByLevel[level - 1] + progress * AddWeightByLevelByRound[level - 1]);
        if (weight > 0)
            buckets.push_back(create<LevelObject>(level, weight, this, enableCards));
    }
    return buckets;
}

void ChapterData::LevelTagObject::addCount(int pieces) {
    count = saturatingAdd(count, pieces);
}

int ChapterData::LevelTagObject::getCountByLowLevel() const {
    return saturatingMul(count, CustomGlobalConfig::MergeUnitCount);
}

// A piece counts under each of its tags, so the rate is a share of tags rather than of pieces.
ChapterData::ShieldShare ChapterData::caculateShiledRate() const {
    ShieldShare share;
    for (const LevelTagObject& counter : countAsLevelOne(getAllOwnCardData(/*containAttach=*/true))) {
        share.total = saturatingAdd(share.total, counter.count);
        // Assigned rather than summed, since countAsLevelOne leaves a single counter for each tag.
        if (counter.isShield())
            share.shieldCount = counter.count;
    }
    share.rate = share.total > 0 ? static_cast<float>(share.shieldCount) / static_cast<float>(share.total)
                                 : ShieldShareOfNoPieces;
    return share;
}

void ChapterData::setCardExtraWeight(CardData* card) const {
    card->setExtraWeight(RelateWeights::forCard(*heroActiveData, card->config->id));
}

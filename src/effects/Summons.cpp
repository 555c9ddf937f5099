// Effects that bring new pieces onto the board or into the hero's bag. Where the value is a number of
// pieces, a fraction counts as one more.

#include "battle/LatticeObject.h"
#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "foundation/FloatConvert.h"
#include "pieces/CardConfigRoot.h"
#include "units/AbilityUnit.h"

namespace {

/// How often the types that a run may hold only once stay among those to be duplicated.
constexpr float UniqueTypeChance = 0.1f;

/// A type listed twice is drawn twice as often.
Refs<CardConfig> listedTypes(const CardBaseActConfig& config) {
    return CardConfigRoot::loaded()->getConfigs(config.valueAsCardIds());
}

Refs<CardConfig> ownedTypes(const AbilityUnitActiveData* heroData) {
    Refs<CardConfig> types;
    for (const auto& card : heroData->getAllOwnCardData(/*containAttach=*/true))
        if (!card->isTemp && !contains(types, card->config))
            types.push_back(card->config);
    const auto common = filtered(types, [](CardConfig* type) { return !type->selectOnlyOne(); });
    return !common.empty() && FloatConvert::toCCRandom01() > UniqueTypeChance ? common : types;
}

} // namespace

void CardActObject_AddUnit::act(const TriggerArgument&) {
    const auto types = listedTypes(config());
    if (types.empty())
        return stateOver();
    performAlone([this, types] {
        summon(types, config().getCurrentCount(ownData()->level()), config().levelOfNewPieces(sourceCardData->level()));
    });
}

/// More pieces of the types that the hero already owns.
void CardActObject_AddUnitByOwn::act(const TriggerArgument&) {
    const auto types = ownedTypes(heroData());
    if (types.empty())
        return stateOver();
    performAlone([this, types] { summon(types, ceilToInt(value()), sourceCardData->level()); });
}

void CardActObject_AddUnitByAtkObj::act(const TriggerArgument&) {
    const auto types = listedTypes(config());
    const int counted = countOf(targetsWhere([this](CardUnit* piece) { return piece->hasAtkObj() == checkIsAtk(); }));
    const int count = stepsOf(counted, config().getCurrentCount(sourceCardData->level()));
    if (types.empty() || count == 0)
        return stateOver();
    performAlone([this, types, count] { summon(types, count, config().levelOfNewPieces(sourceCardData->level())); });
}

/// One piece into the bag for each empty target cell.
void CardActObject_AddPackageCardByEmptyLattice::act(const TriggerArgument&) {
    const auto types = listedTypes(config());
    const int count =
        ListConvert::countItem(getTargetLattices(), [](LatticeObject* cell) { return !cell->hasCardUnit(); });
    if (types.empty() || count == 0)
        return stateOver();
    performAlone([this, types, count] {
        for (int i = 0; i < count; ++i) {
            const auto card = makeCard(ListConvert::getRandomOne(types), sourceCardData->level(), ownData());
            hero()->addNewCard(card, cardUnit->viewPosition(), nullptr, AppearType::Normal, /*tryDeal=*/false);
        }
    });
}

/// Brings back the one-shot piece that was used up last.
void CardActObject_AddLastDisappearUnit::act(const TriggerArgument&) {
    const Ref<CardData> last = heroData()->lastDisappearCard;
    if (!last)
        return stateOver();
    performAlone([this, last] {
        for (int left = ceilToInt(value()); left > 0; --left) {
            const auto card = remakeCard(last, last->config, ownData()->level());
            card->isTemp = ownData()->isTemp;
            card->clearCurrentRound();
            card->setHealth(card->maxHealth());
            dealCard(card, cardUnit->viewPosition());
        }
    });
}

/// Copies targets of other types. The first copy lands on this piece's own cell.
void CardActObject_Copy::act(const TriggerArgument&) {
    const Pieces models = lastingAsLong(targetsWhere([this](CardUnit* piece) { return isOtherType(piece); }));
    perform(models, Badge::None, [this, models] {
        for (int made = 0, count = ceilToInt(value()); made < count; ++made) {
            const CardUnit* model = ListConvert::getRandomOne(stillStanding(models));
            if (!model)
                return;
            const int level =
                config().inheritLevel ? model->cardData->level() : config().levelOfCopies(ownData()->level());
            const auto twin = model->cardConfig()->getCardData(level, model->cardData->toCache());
            dealCard(twin, model->viewPosition(), made == 0 ? latticeObject() : nullptr);
        }
    });
}

/*
 * Reads a relic's unlock conditions, tests them against a run and words them for the player. The
 * conditions are joined by "and", and one left out of the configuration keeps a default that
 * demands nothing.
 */
#include "relics/RelicUnlockConfig.h"

#include "data/LocalizedUtils.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/EffectText.h"
#include "relics/RelicConfig.h"
#include "runs/ChapterData.h"

void RelicUnlockConfig::initializeByParameters(const Dictionary& parameters) {
    cards = DictionaryConvert::intListValue(parameters, "cards");
    // The default of -1 lets any battle index from -1 upwards pass.
    unlockBattle = DictionaryConvert::intValue(parameters, "unlockBattle", -1);
    needAdvanceCard = DictionaryConvert::boolValue(parameters, "needAdvanceCard");
}

bool RelicUnlockConfig::checkIsUnlock(const RelicConfig* relic, const ChapterData* run) const {
    // Only the type id is compared, so one owned piece satisfies an id even if it is listed twice.
    // Attached pieces are left out here, but count for the advanced piece below.
    const auto ownsCard = [run](int cardId) {
        return std::ranges::any_of(run->getAllOwnCardData(/*containAttach=*/false),
                                   [cardId](const CardData* card) { return card->config->id == cardId; });
    };
    if (relic->isAdvancedRelic() && run->config->type != ChapterType::Endless)
        return false;
    // An empty card list passes, as all_of is true for no elements.
    if (run->getCurrentBattleTripIndex() < unlockBattle || !std::ranges::all_of(cards, ownsCard))
        return false;
    return !needAdvanceCard || std::ranges::any_of(run->getAllOwnCardData(/*containAttach=*/true),
                                                   [](const CardData* card) { return card->config->isAdvancedCard(); });
}

std::string RelicUnlockConfig::getUnlockDesc() const {
    std::string text = unlockBattle > 0 ? LocalizedUtils::Format("{0}场战斗后解锁", unlockBattle) : "";
    if (cards.empty())
        return text;
    std::string names;
    for (int cardId : cards) {
        const CardConfig* kind = CardConfigRoot::loaded()->getConfig(cardId);
        // An unknown id shows as a red marker instead of dropping out of the list.
        EffectText::append(names, kind ? kind->name() : "<color=FF0000>[Error]</color>", ",");
    }
    EffectText::append(text, LocalizedUtils::Format("获得{0}后解锁", names));
    return text;
}

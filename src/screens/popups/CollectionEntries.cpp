/*
 * Turns cached piece and relic records into the icon, background, name and texts of a codex tile.
 * The getters read the record's config and unlock flag anew, so a tile asked again after an unlock
 * gives the open version without any refresh here. Hidden entries get a common icon and garbled
 * text, while some types are open from the start and only their background fill tells that they
 * are not unlocked yet.
 */
#include "screens/popups/CollectionEntries.h"

#include "data/CacheManager.h"
#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "pieces/CardBaseActConfig.h"
#include "pieces/CardConfig.h"
#include "progression/SimpleCacheData.h"
#include "relics/RelicConfig.h"
#include "relics/RelicData.h"

namespace {

Sprite* unmetEntryIcon() {
    return CacheManager::loadSpriteByAssetBundle("cardUnlock");
}

std::string maskedUnless(bool revealed, const std::string& text) {
    return revealed ? text : CustomGlobalConfig::ReplaceStringByGarbledCharacter(text);
}

} // namespace

CollectionCardData::CollectionCardData(CardSimpleCacheData* entry) : cardData(entry) {}

bool CollectionCardData::isUnlock() const {
    return cardData->unlock;
}

bool CollectionCardData::isAlwaysShown() const {
    return cardData->config->isAdvancedCard() || playerEdite();
}

Sprite* CollectionCardData::iconSprite() const {
    return isAlwaysShown() || isUnlock() ? cardData->config->iconSprite() : unmetEntryIcon();
}

Sprite* CollectionCardData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardLevel" + std::to_string(cardData->config->unlockLevel));
}

std::string CollectionCardData::selectName() const {
    return maskedUnless(isAlwaysShown() || isUnlock(), cardData->config->name());
}

// Builds the whole description first and masks it afterwards. A player-designed piece that is
// neither advanced nor unlocked is masked here, although selectName and iconSprite show it,
// because this test leaves out playerEdite.
std::string CollectionCardData::selectDesc() const {
    const CardConfig& type = *cardData->config;
    std::string text = type.desc.empty() ? "" : LocalizedUtils::StringForKey(type.desc);
    // Effects with no text add no line, and a break goes in only when some text precedes it: an
    // empty desc with the lines "A", "" and "B" gives "A", one line break and "B".
    for (const CardBaseActConfig* effect : type.actionConfigList)
        if (const std::string line = effect->getDesc(type.unlockLevel, 1); !line.empty())
            text += (text.empty() ? "" : "\n") + line;
    return maskedUnless(type.isAdvancedCard() || isUnlock(), text);
}

// Zero marks a piece whose face is open although it is not unlocked. An ordinary locked piece
// still gets 1, since its icon and garbled name already set it apart.
float CollectionCardData::bgFillAmount() const {
    return isAlwaysShown() && !isUnlock() ? 0 : 1;
}

bool CollectionCardData::playerEdite() const {
    return cardData->config->playerEdite;
}

CollectionRelicData::CollectionRelicData(RelicSimpleCacheData* entry) : relicData(entry) {}

bool CollectionRelicData::isUnlock() const {
    return relicData->unlock;
}

bool CollectionRelicData::isRevealed() const {
    return relicData->config->isAdvancedRelic() || isUnlock();
}

Sprite* CollectionRelicData::iconSprite() const {
    return isRevealed() ? relicData->config->iconSprite() : unmetEntryIcon();
}

Sprite* CollectionRelicData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("relicBg" + std::to_string(relicData->config->lv));
}

std::string CollectionRelicData::selectName() const {
    return maskedUnless(isRevealed(), relicData->config->name());
}

std::string CollectionRelicData::selectDesc() const {
    return maskedUnless(isRevealed(), relicData->config->getDesc(relicData->config->lv));
}

std::string CollectionRelicData::otherDesc() const {
    return maskedUnless(isRevealed(), relicData->config->giftDesc());
}

float CollectionRelicData::bgFillAmount() const {
    return relicData->config->isAdvancedRelic() && !isUnlock() ? 0 : 1;
}

bool CollectionRelicData::playerEdite() const {
    return relicData->config->playerEdite;
}

float CollectionRelicData::iconScale() const {
    return relicData->config->iconScale();
}

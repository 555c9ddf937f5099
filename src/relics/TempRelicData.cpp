/*
 * Tracks how far a breakable relic is worn, by fights or by uses, and saves, describes and draws
 * that wear. The config's tempRelicType selects the counter, and isOver, selectDesc and
 * bgFillAmount all follow the same choice.
 */
#include "relics/TempRelicData.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "pieces/EffectText.h"

void TempRelicData::reloadDataByData(const Dictionary& parameters, RelicConfig* relicConfig) {
    RelicData::reloadDataByData(parameters, relicConfig);
    currentBattle = DictionaryConvert::intValue(parameters, "currentBattle");
}

Dictionary TempRelicData::toCache() {
    // Written before the base call, which returns the finished dictionary.
    cacheData["currentBattle"] = currentBattle;
    return RelicData::toCache();
}

Ref<RelicData> TempRelicData::copy() {
    // The copy is rebuilt from the saved form, so a new field must go through toCache and
    // reloadDataByData to survive copying.
    return config->getTempRelicData(toCache());
}

int TempRelicData::remainBattleCount() const {
    return saturatingSub(maxBattleCount(), currentBattle);
}

int TempRelicData::remainUseCount() const {
    return saturatingSub(maxUseCount(), useCount);
}

bool TempRelicData::isOver() const {
    // A Forever relic is never over, whatever its counters say.
    return breaks() && (breaksByUse() ? remainUseCount() : remainBattleCount()) <= 0;
}

void TempRelicData::addBattleCount(int battles) {
    currentBattle = saturatingAdd(currentBattle, battles);
    onCurrentBattleCountChangeAction();
}

std::string TempRelicData::selectDesc() const {
    using LocalizedUtils::Format;
    std::string text = RelicData::selectDesc();
    if (breaksByUse())
        EffectText::append(text,
                           Format("<color=#A64D64>使用<color=#FF6600>{0}</color>次后销毁</color>", remainUseCount()));
    else if (breaks())
        EffectText::append(
            text, Format("<color=#A64D64><color=#FF6600>{0}</color>场战斗后销毁</color>", remainBattleCount()));
    return text;
}

float TempRelicData::bgFillAmount() const {
    if (!breaks())
        return 1;
    const int whole = breaksByUse() ? maxUseCount() : maxBattleCount();
    const int left = breaksByUse() ? remainUseCount() : remainBattleCount();
    // With 3 of 5 fights left this gives 0.6. The casts prevent integer division, and a limit of 0
    // gives an empty bar.
    return whole > 0 ? static_cast<float>(left) / static_cast<float>(whole) : 0;
}

/*
 * Fills the offer after an elite fight with temporary and lasting relics drawn from the chapter,
 * as cells of the shared reward window.
 */
#include "screens/choices/SelectTempRelicUI.h"

#include "foundation/ListConvert.h"
#include "relics/TempRelicData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"

void SelectTempRelicUI::makeOffer() {
    constexpr int TemporaryRelics = 2;
    constexpr int LastingRelics = 1;

    Refs<ISelectCardData> entries;
    appendAll(entries, battleObject->chapterData->getTempRelicDataList(TemporaryRelics));
    appendAll(entries, battleObject->chapterData->getSelectRelic(0, 1, LastingRelics));
    // Without this the lasting relic would stand last in each offer.
    ListConvert::shuffle(entries);
    for (ISelectCardData* entry : entries)
        addNode(entry);
}

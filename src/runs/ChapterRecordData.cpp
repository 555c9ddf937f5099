/*
 * Turns a finished run into a flat record, and that record into saved data and back. A run is
 * captured through its parameters, with the pieces reduced to their simple form. Saving and
 * loading work on that form, and full pieces are built from it on request.
 */
#include "runs/ChapterRecordData.h"

#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/LenientRead.h"
#include "pieces/SimpleCardData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"

// Records also come from other players, so nothing in one is trusted to be well formed.
void ChapterRecordData::reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) {
    using namespace LenientRead;
    config = emptyConfig;
    id = integer(parameters, "id");
    enterCount = integer(parameters, "enterCount");
    maxLv = integer(parameters, "maxLv");
    // Lifts a score that lies below the fight reached: a stored level of 3 with a maxLv of 12
    // loads as 12. This needs maxLv to be read first.
    level = std::max(integer(parameters, "level"), maxLv);
    time = number(parameters, "time");
    uploadRank = flag(parameters, "uploadRank");
    simpleCardDatas = records<SimpleCardData>(parameters, "cardDatas", CardConfigRoot::loaded());
    relicDatas = records<RelicData>(parameters, "relicDatas", EducationData::Instance()->relicConfigRoot());
}

Dictionary ChapterRecordData::toCache() {
    cacheData["enterCount"] = enterCount;
    cacheData["maxLv"] = maxLv;
    cacheData["level"] = level;
    cacheData["time"] = time;
    cacheData["uploadRank"] = uploadRank;
    cacheUserDataListByList("cardDatas", simpleCardDatas);
    cacheUserDataListByList("relicDatas", relicDatas);
    return UnitSimpleData::toCache();
}

void ChapterRecordData::setParameters(int runNumber, int battleIndex, int endlessLevel, float seconds,
                                      const Refs<CardData>& cards, const Refs<RelicData>& relics) {
    enterCount = runNumber;
    maxLv = battleIndex;
    level = std::max(battleIndex, endlessLevel);
    time = seconds;
    // Both lists are appended to, not cleared, so a second call on the same record would leave the
    // first run's pieces and relics in it.
    for (CardData* card : cards)
        simpleCardDatas.push_back(card->convertToSimpleCardData());
    for (RelicData* relic : relics)
        relicDatas.push_back(relic->copy());
}

Refs<CardData> ChapterRecordData::cardDatas() const {
    Refs<CardData> cards;
    for (SimpleCardData* card : simpleCardDatas)
        cards.push_back(card->convertToCardData());
    return cards;
}

#pragma once

#include "data/UnitSimpleData.h"

class CardData;
class RelicData;
class SimpleCardData;

/// What is remembered of a finished run, for the history and the leaderboard.
class ChapterRecordData : public UnitSimpleData<NSConfigObject> {
public:
    /// The run's number.
    int enterCount = 0;
    /// The fight it got to.
    int maxLv = 0;
    /// Its score; never below `maxLv`.
    int level = 0;
    float time = 0;
    bool uploadRank = false;
    Refs<SimpleCardData> simpleCardDatas;
    Refs<RelicData> relicDatas;

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) override;
    Dictionary toCache() override;

    void setParameters(int runNumber, int battleIndex, int endlessLevel, float seconds, const Refs<CardData>& cards,
                       const Refs<RelicData>& relics);
    /// Not a question: marks the record as uploaded.
    void hasUploadRank() { uploadRank = true; }
    /// The recorded pieces, rebuilt for display.
    Refs<CardData> cardDatas() const;
};

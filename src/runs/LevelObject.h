#pragma once

#include "engine/core/Object.h"
#include "foundation/ListConvert.h"
#include "pieces/TagType.h"

class CardData;
class ChapterData;

/// One bucket of the piece draft: a level, its chance, and a copy at that level of every candidate that has it.
class LevelObject : public Object, public IWeightObject {
public:
    int level;

    LevelObject(int bucketLevel, int bucketWeight, ChapterData* run, const Refs<CardData>& candidates);

    int weight() const override { return _weight; }
    bool isEmpty() const { return _cardDatas.empty(); }

    /// Draws a piece by weight and takes it out.
    Ref<CardData> getCardData();
    void tryRemoveTargetTag(TagType tag);

private:
    int _weight;
    Refs<CardData> _cardDatas;
};

/*
 * Fills one level's bucket with copies of the candidates, from which pieces are then drawn or
 * removed by tag.
 */
#include "runs/LevelObject.h"

#include "pieces/CardData.h"
#include "runs/ChapterData.h"

LevelObject::LevelObject(int bucketLevel, int bucketWeight, ChapterData* run, const Refs<CardData>& candidates)
    : level(bucketLevel), _weight(bucketWeight) {
    // A candidate with an unlockLevel of 3 is left out of the bucket for level 2 and enters the
    // one for level 3.
    for (CardData* candidate : candidates)
        if (level >= candidate->config->unlockLevel)
            _cardDatas.push_back(candidate->config->getCardData(level, candidate->toCache(), run->heroActiveData));
}

Ref<CardData> LevelObject::getCardData() {
    return ListConvert::getRandomOneByWeightRemove(_cardDatas);
}

void LevelObject::tryRemoveTargetTag(TagType tag) {
    std::erase_if(_cardDatas, [tag](const CardData* card) { return card->hasTag(tag); });
}

#pragma once

#include "data/NSObject.h"
#include "runs/ChapterType.h"

class CardConfig;

/// One chapter: a kind of run, and the pieces that join the deal pool along its way. The subclass of
/// each type adds the rules its map is built by.
class ChapterConfig : public NSConfigObject {
public:
    using ChapterType = ::ChapterType;

    std::string _name;
    ChapterType type = ChapterType::Normal;
    /// Piece ids for the deal pool, by the battle index that a won fight leads to.
    OrderedMap<int, std::vector<int>> normalDealCardPool;
    /// Piece lists that join the deal pool together with a piece of that unlock group.
    OrderedMap<int, std::vector<Refs<CardConfig>>> unlockCardConfigsByGroup;

    void initializeByParameters(const Dictionary& parameters) override;

    std::string name() const; // Dormant.
    std::string battleObjClassName() const;
    /// The caller's own copy of the group's lists; none when the group has no entry.
    std::vector<Refs<CardConfig>> getCardConfigsByUnlockGroup(int unlockGroup) const;
};

#pragma once

#include "data/NSObject.h"

/// What a mission counts.
enum class RelicMissionType { None, Merge, GetCard, KillEnemy, HurtTarget, AddHealth, HurtCount };
ENUM_NAMES(RelicMissionType, None, Merge, GetCard, KillEnemy, HurtTarget, AddHealth, HurtCount)

/// A task that earns a relic.
class RelicMissionConfig : public NSConfigObject {
public:
    RelicMissionType type = RelicMissionType::None;
    /// The count that completes it.
    int value = 0;
    std::string desc;
    std::string _name;
    /// The piece type that a GetCard mission counts; -1 for any.
    int cardId = -1;
    /// It is set for relics of this level.
    int lv = 0;

    void initializeByParameters(const Dictionary& parameters) override;

    std::string name() const;
    std::string getDesc(int currentValue) const;
};

#pragma once

#include "data/NSObject.h"

class AbilityUnitActiveData;

enum class AdventureEftType {
    None,
    AddCard,
    AddCurrentHealth,
    ReduceCurrentHealth,
    AddMaxHealth,
    ReduceMaxHealth,
    GetCard,
    DeleteCard,
    AddCoin,
    CostCoin,
    GetRelic,
};
ENUM_NAMES(AdventureEftType, None, AddCard, AddCurrentHealth, ReduceCurrentHealth, AddMaxHealth, ReduceMaxHealth,
           GetCard, DeleteCard, AddCoin, CostCoin, GetRelic)

/// One thing that an adventure does to the hero. An effect that cannot happen is skipped, costs included.
class AdventureEftConfig : public NSConfigObject {
public:
    AdventureEftType eftType = AdventureEftType::None;
    /// An amount, or the id of a piece.
    int value = 0;

    /// The effects of an "eft" array, each of the class that its type names.
    static Refs<AdventureEftConfig> readList(const List& entries);

    void initializeByParameters(const Dictionary& parameters) override;

    virtual void triggerEft(AbilityUnitActiveData* hero) = 0;
    virtual bool checkCanTrigger(AbilityUnitActiveData* /*hero*/) const { return true; }
};

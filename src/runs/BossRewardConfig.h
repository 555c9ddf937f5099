#pragma once

#include "data/NSObject.h"
#include "runs/BossRewardType.h"

class AbilityUnitActiveData;
class BossRewardData;

/// One kind of boss reward. Some kinds act each time their level rises; the others are only numbers that
/// the hero reads during a fight.
class BossRewardConfig : public NSConfigObject {
public:
    BossRewardType type = BossRewardType::None;
    std::string desc;
    std::string url;
    /// The strength of one level.
    float value1 = 0;
    float value2 = 0;
    int maxLv = 1;
    bool showInNode = true;
    /// Runs that must have been started before the kind is offered.
    int unlockBattleCount = 0;

    /// Reads a config of the class that the entry's "type" names. Throws when there is none.
    static Ref<BossRewardConfig> make(const Value& key, const Dictionary& parameters);

    void initializeByParameters(const Dictionary& parameters) override;

    virtual void tryLevelUpAction(AbilityUnitActiveData* /*hero*/) {}
    virtual bool checkCanSelect(const AbilityUnitActiveData* /*hero*/) const { return true; }
    Ref<BossRewardData> getBossRewradData(const Dictionary& saved = nullptr);
};

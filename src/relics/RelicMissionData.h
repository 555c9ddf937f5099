#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "relics/RelicMissionConfig.h"

class RelicData;

/// A mission taken in this run, with its progress and the relic it promises. Once it is complete, that relic
/// acts in every fight without joining the hero's relics.
class RelicMissionData : public UnitSimpleData<RelicMissionConfig>, public ISelectCardData {
public:
    enum class State { Lock, Unlock, Complete };

    /// The id of the promised relic.
    int relicIndex = 0;
    int currentValue = 0;
    State state = State::Lock;

    Event<RelicMissionData*> onStateChangeAction;
    Event<RelicMissionData*> onValueChangeAction;

    void reloadDataByConfig(RelicMissionConfig* missionConfig) override;
    void reloadDataByData(const Dictionary& parameters, RelicMissionConfig* missionConfig) override;
    Dictionary toCache() override;

    bool isLock() const { return state == State::Lock; } // Dormant.
    bool isUnlock() const { return state == State::Unlock; }
    bool isComplete() const { return state == State::Complete; }

    /// The promised relic, which starts afresh each time the run is loaded; null when its id names none.
    RelicData* relicData() const;
    void setRelicIndex(int relicId);
    /// False when the mission is not counting.
    bool tryAddCurrentValue(int count);
    std::string getDesc() const { return config->getDesc(currentValue); }

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override { return config->name(); }
    std::string selectDesc() const override;
    std::string otherDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    float bgFillAmount() const override;

private:
    void setState(State value);

    mutable Ref<RelicData> _relicData;
};

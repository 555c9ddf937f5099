#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "progression/AchievementCheckData.h"
#include "progression/AchievementConfig.h"

#include <optional>

/// The player's progress on one achievement. Each kind judges reports by its own rule
/// (AchievementKinds.cpp).
class AchievementData : public UnitSimpleData<AchievementConfig>, public ISelectCardData {
public:
    enum class AchievementState { None, UnComplete, Complete };

    Event<AchievementData*> onStateChangeAction;
    Event<> onCurrentValueChangeAction;

    /// An empty record of the kind; null for a type that has none.
    static Ref<AchievementData> createOfType(AchievementType type);

    void reloadDataByData(const Dictionary& parameters, AchievementConfig* config) override;
    Dictionary toCache() override;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override { return getDesc(); }
    float bgFillAmount() const override;

    AchievementType achievementType() const { return config->achievementType; }
    AchievementState state() const { return _state; }
    bool isComplete() const { return _state == AchievementState::Complete; }
    int currentValue() const { return _currentValue; }
    std::string getDesc() const;

    virtual void tryAddCount(const AchievementCheckData& check) = 0;
    /// Progress never exceeds the target.
    void setValue(int value);
    void addValue(int value);
    void complete();

private:
    int _currentValue = 0;
    /// Saved progress above the target stays in the save, as a lowered target may be a slip in the content.
    std::optional<int> _valueBeyondTarget;
    AchievementState _state = AchievementState::UnComplete;
};

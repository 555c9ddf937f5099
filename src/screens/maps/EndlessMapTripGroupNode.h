#pragma once

#include "screens/maps/MapStop.h"

class Animation;
class EndlessBattleMapUI;

/// A stop of a region's map. It beckons while it can be entered, and describes itself when the pointer lingers.
class EndlessBattleTripNode : public MapStop {
public:
    enum class TipState { None, Show, Hide, Wait };

    Ref<Animation> ani;

    void describe(Fields& fields) override;
    bool CheckCanNavigation() const override;

    void start(EndlessBattleMapUI* map, TripData* trip);
    void stop() override;
    void update(float dt);
    void addNextNode(EndlessBattleTripNode* next);
    void refreshLine() { layLines(); }

    TipState tipState() const { return _tipState; }
    void setTipState(TipState state);

private:
    void TripDataOnStateChangeAction();
    void NodeOnClickAction();
    void hover(bool entered);

    Handle<EndlessBattleMapUI> ui;
    TipState _tipState = TipState::None;
    float currentDelay = 0;
};

/// One layer of a region's map.
class EndlessMapTripGroupNode : public CustomUIComponent {
public:
    Ref<Template> tripTemplate;
    Refs<EndlessBattleTripNode> tripNodeList;

    void describe(Fields& fields) override;
    void start(EndlessBattleMapUI* map, const Refs<TripData>& trips);
    void stop();
    void update(float dt);
    bool holdsCompletedTrip() const;
};

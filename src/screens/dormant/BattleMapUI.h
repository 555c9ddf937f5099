#pragma once

#include "screens/maps/MapStop.h"
#include "screens/maps/RunMapWindow.h"

class BattleMapUI;
class Button;

struct BattleMapUIData : IUIData {
    BattleMapUIData(BattleObject* controller, std::vector<Refs<TripData>> layers);

    Handle<BattleObject> battleObject;
    std::vector<Refs<TripData>> tripDataList;
};

/// A stop of a map that is laid out once, when its run starts.
class BattleTripNode : public MapStop {
public:
    /// Where the hero stands once the trip is done.
    Ref<Node> heroSaTr;

    void describe(Fields& fields) override;
    void start(BattleMapUI* map, TripData* trip);
    void addNextNode(BattleTripNode* next);

    virtual void refreshView();
    virtual void refreshLinePos() { layLines(); }

private:
    void NodeOnClickAction();
    void NodeOnPointerEnterAction();
    void NodeOnPointerExitAction();

    Handle<BattleMapUI> ui;
};

/// On the three-lane map a finished stop vanishes with its lines, but keeps its place.
class AlinaBattleTripNode : public BattleTripNode {
public:
    void stop() override;
    void refreshView() override;
    void refreshLinePos() override;
};

/// One column of stops.
class MapTripGroupNode : public Component {
public:
    Ref<Template> tripTemplate;
    Refs<BattleTripNode> tripNodeList;

    void describe(Fields& fields) override;
    void start(BattleMapUI* map, const Refs<TripData>& trips);
    void stop();
    void update();
};

/// The whole map of a run with a fixed route. The run's controller shows it for each choice of a trip.
class BattleMapUI : public RunMapWindow {
public:
    Ref<Template> tripGroupTemplate;
    Ref<Node> groupParentTr, linePanel;
    /// Keeps the hero's figure out of sight while it has no stop to stand on.
    Ref<Node> saTr;
    Ref<Button> closeBtn;
    Handle<BattleObject> battleObject;
    Refs<MapTripGroupNode> tripGroupNodeList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void OnUpdate(float dt) override;
    void stop() override;

    /// Readies the map for the next choice of a trip.
    void resetContentPos() { refreshSaPos(); }
    BattleTripNode* currentTripNode() const;
    BattleTripNode* findTripNodeByData(const TripData* trip) const;

private:
    /// Seats the hero on the trip that was finished last.
    void refreshSaPos();
};

class BattleAlinaMapUI : public BattleMapUI {};

#pragma once

#include "runs/TripLayer.h"
#include "screens/maps/RunMapWindow.h"

class CardNode;
class ChapterData_Endless;
class CommonBtn;
class CustomUIComponent;
class EndlessBattleObject;
class EndlessBattleTripNode;
class EndlessMapTripGroupNode;
class HadesProgressProgressNode;
class Image;
class MapRelicColumn;
class RelicData;
class ScrollView;
class Template;
class Text;
class Tween;

struct EndlessBattleMapUIData : IUIData {
    explicit EndlessBattleMapUIData(EndlessBattleObject* controller);

    Handle<EndlessBattleObject> battleObject;
};

/// The map of the region that a run is crossing. It stays open for the whole run, fades in for each choice of a trip,
/// and is rebuilt behind a fade when the run moves on to another region.
class EndlessBattleMapUI : public RunMapWindow {
public:
    /// The template holds the map twice, for an upright and for a wide screen. A window uses one for its whole life.
    struct MapLayout {
        Ref<Node> root, groupParent, linePanel, saPanel;
        Ref<Template> groupTemplate;
        Ref<ScrollView> scrollRect;
        Ref<Image> bg;
        Ref<CanvasGroup> mapCanvasGroup;

        void describe(Fields& fields, const std::string& rootName, const std::string& suffix);
    };

    MapLayout vertical, horizontal;
    Ref<HadesProgressProgressNode> hadesProgressProgressNode;
    Ref<MapRelicColumn> relicColumn;
    Ref<Image> relicPanelBg;
    Refs<Image> btnBgList;
    Ref<CommonBtn> closeBtn;
    Ref<Text> floorCountLabel;
    Ref<CustomUIComponent> leftGamePadObj, rightGamePadObj;

    Handle<EndlessBattleObject> battleObject;
    Ref<ChapterData_Endless> chapterData;
    Refs<EndlessMapTripGroupNode> groupNodes;
    bool isVertical = false;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;

    void show();
    void hide();
    /// Fades the window in without moving the hero.
    void showMapView();
    /// Scrolls to the layer that was finished last.
    void resetPos();
    /// Lets the pad's triggers scroll the map while a trip is being chosen.
    void updateByShowState(float dt);

    CardNode* getRelicNodeByRelicData(RelicData* relic) const;
    EndlessBattleTripNode* findTripNodeByData(const TripData* trip) const;
    BattlePackageNode* getPackageNode() const { return packageNode; }
    Node* getLinePanel() const { return layout().linePanel; }

private:
    const MapLayout& layout() const { return isVertical ? vertical : horizontal; }
    Template* currentGroupTemplate() const { return layout().groupTemplate; }
    ScrollView* groupScrollRect() const { return layout().scrollRect; }
    Node* getSaPanel() const { return layout().saPanel; }
    Image* getBg() const { return layout().bg; }
    CanvasGroup* getMapCanvasGroup() const { return layout().mapCanvasGroup; }
    std::string groupPoolKey() const;

    void addGroups();
    void ChapterDataOnAddTripDataListAction(const TripLayer& layer);
    void removeGroups();
    void enterNextRegion();
    void arrive();
    void moveSa(float seconds);
    void ChapterDataOnLevelChangeAction();
    void refreshBg();
    void exitBattle();
    void ChapterDataOnRegionChangeAction();

    /// The region has changed since the layers were built.
    bool needRefreshTripNode = false;
    /// Frames for which lines are still laid, while the layout settles.
    int refreshLine = 0;
    Ref<Tween> scrollTweener;
};

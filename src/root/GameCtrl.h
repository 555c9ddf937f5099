#pragma once

#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Component.h"
#include "foundation/MultiplyObject.h"
#include "foundation/StatusObject.h"
#include "ui/UICanvasType.h"

#include <string>
#include <vector>

class BasesLoadingObject;
class Canvas;
class EducationNode;
class EducationWindow;
class EventSystem;
class LoadingWindow;
class Sprite;
class SystemData;
class Template;
class UIInputModule;

struct GameCtrlStatus {
    static constexpr int None = 0, Loading = 1, Stay = 2, Over = 3;
};

/// The application controller, and the root of all per-frame work. It owns the seven canvases, runs
/// the loading steps, then drives the game root, the windows and the sound every frame.
class GameCtrl : public Component {
public:
    /// The live controller; null between the scenes of a restart.
    static inline GameCtrl* instance = nullptr;

    Ref<Canvas> noneCanvas, mainCanvas, systemCanvas, popupCanvas, debugCanvas, tipCanvas, screenCanvas;
    Ref<UIInputModule> uiInputModule;
    Ref<EventSystem> eventSystem;
    /// The pointer shown while a pad is in use.
    Ref<Template> virtualMouse;
    Refs<Sprite> sprites;

    Ref<EducationNode> educationNode;
    /// The system overlay, while the game is being played.
    Ref<EducationWindow> educationWindow;
    Ref<SystemData> systemData;
    /// How many game updates run in one frame.
    Ref<MultiplyObjectByInt> updateCountObject;

    void describe(Fields& fields) override;
    void awake() override;
    void onStart() override;
    void onUpdate(float dt) override;
    void onDestroy() override;

    Canvas* getCanvas(UICanvasType type) const;
    std::vector<Canvas*> getAllCanvas() const;
    /// One of the scene's own `sprites` by name, or null.
    static Sprite* getSprite(const std::string& name);
    UIInputModule* getUIInputModule() const { return uiInputModule; }
    /// Widens the reference resolution to fit screens wider than 16:9.
    void refreshCanvasScaler();

    /// Restarts the application. Every window is released and no game state advances.
    void loadLoadingScene();
    /// Ends the game for a quit. Unlike a restart, it first writes whatever is marked for saving.
    void saveAndShutDown();

    void setUpdateCount(const std::string& key, int count); // Dormant.
    void stepComplete() { isStepComplete = true; }
    int baseState() const;
    void setBaseState(int state);
    auto& statusActions() { return _statusObject->statusActions; } // Dormant.
    auto& updateActions() { return _statusObject->updateActions; } // Dormant.
    auto& leaveActions() { return _statusObject->leaveActions; }   // Dormant.

private:
    void shutDown();
    void runLoading();
    void updateLoading(float dt);
    void leaveLoading();
    void runStay();
    void updateStay(float dt);
    void leaveStay();

    OrderedMap<UICanvasType, Ref<Canvas>> canvasMap;
    Vec2 scaledForScreen{};
    Ref<StatusObject> _statusObject;
    bool isStepComplete = false;
    Ref<LoadingWindow> loadingWindow;
    /// The steps not yet finished, in order.
    Refs<BasesLoadingObject> _loadingObjectList;
    float totalLoadingCount = 0;
    float loadingDelay = 0;
};

#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/core/OrderedMap.h"
#include "foundation/MultiplyObject.h"
#include "ui/PlayerInputKeyCode.h"

#include <string>

class AbilityUnitActInfoNode;
class AbilityUnitActNode;
class BaseStackNode;
class BattleObject;
class Camera;
class CardDialogNode;
class CardNode;
class ChapterData;
class ChapterRecordData;
class ChapterRecordDataDownLoadObject;
class CustomInputActions;
class CustomNavigationObject;
class CustomUIDragObject;
class EducationData;
class FlyIconNode;
class HorizontalSelectCardNode;
class IAutoAct;
class Node;
class PlayerRankData;
class SelectCardNode;
class SimpleCardNode;
class SimpleSelectCardNode;
class Template;
class UnitManager;
class VerticalSelectCardNode;
namespace ZentuFrameWork {
class BaseUI;
}

/// The game root: it holds the running game together from the first menu to the next restart. It owns
/// the data service and the units, runs the game states, scales time, drives auto-play, answers input
/// queries and lends out pooled views. Each topic has its own source file.
class EducationNode : public Object {
public:
    enum class EducationState { None = 0, Prepare = 1, NpcGuide = 2, Education = 3, Battle = 4 };
    enum class AdsState { None = 0, Wait = 1, Stay = 2 };
    enum class RankUploadState { None = 0, Wait = 1, UpLoading = 2 };

    /// The live game root; null once it has stopped.
    static EducationNode* Instance();

    Ref<EducationData> mainData;
    Ref<UnitManager> unitManager;
    /// The chapter last entered or continued.
    Ref<ChapterData> chapterData;
    /// The controller of the running chapter; null outside a run.
    Ref<BattleObject> battleObject;
    Camera* mainCamera = nullptr;

    void onCreate() override;
    void start();
    void update(float dt);
    void laterUpdate(float dt);
    void stop();

    // Game states and runs

    EducationState educationState() const { return _educationState; }
    void setEducationState(EducationState state);
    bool isInEducationState() const { return _educationState == EducationState::Education; }
    /// Starts a new run from the main menu, asking first when that would end a run in progress.
    /// `onEntered` runs only if the run really starts.
    void tryEnterBattle(ChapterData* chapter, Callback<> onEntered = {});
    /// Ends every run in progress and starts a new one.
    void enterChapter(ChapterData* chapter);
    void forceEnterBattle(ChapterData* chapter) { enterChapter(chapter); }
    void tryContinueBattle(ChapterData* chapter);
    void forceContinueBattle(ChapterData* chapter);
    /// Returns from a run to the main menu.
    void tryEnterEducation();
    /// Replaces the running chapter's controller with a fresh one.
    void reloadBattle(); // Dormant.
    void stopBattle();

    // Time and animation

    float timeScale() const;
    /// Adds `value` to the game speed under `key`; 0 takes the key out.
    void setTimeScale(const std::string& key, float value);
    /// Multiplies the game speed, whatever it is or becomes, by `factor` under `key`; 1 takes the key out.
    void setSlowMotion(const std::string& key, float factor);
    bool skipAni() const;
    void setSkipAniObj(const std::string& key, bool skip);

    // Auto-play

    /// Scaled seconds between two acts.
    static constexpr float autoDelay = 2;
    bool isAuto = false;
    void setAuto(bool value) { isAuto = value; }
    void addAuto(IAutoAct* participant);
    void removeAuto(IAutoAct* participant);

    // Input

    /// Whether the pad and the keyboard can move between clickable objects.
    static inline bool SupportNavigation = true;
    Ref<CustomInputActions> inputActions;
    Ref<CustomNavigationObject> navigationObject;
    /// Raised when the player takes up another device.
    Event<> onDeviceChangeAction;

    Vec2 getLeftStick() const;  // Dormant.
    Vec2 getRightStick() const; // Dormant.
    bool getKeyCodeDown(PlayerInputKeyCode code) const;
    bool getKeyCodeUp(PlayerInputKeyCode code) const; // Dormant.
    bool getKeyCodeStay(PlayerInputKeyCode code) const;
    /// In screen pixels.
    Vec2 getMousePostion() const;
    bool isGamePad() const;
    void addDragObj(CustomUIDragObject* object);
    void removeDragObj(CustomUIDragObject* object);
    void setSelectObjByNavigation(CustomUIDragObject* object);

    // Pooled views. A borrower gives a view back through the push of the same kind.

    CardNode* popCardNode(Node* parent);
    void pushCardNode(CardNode* view);
    SimpleCardNode* popSimpleCardNode(Node* parent);
    void pushSimpleCardNode(SimpleCardNode* view);
    SelectCardNode* popSelectCardNode(Node* parent);
    void pushSelectCardNode(SelectCardNode* view);
    HorizontalSelectCardNode* popHorizontalSelectCardNode(Node* parent); // Dormant.
    void pushHorizontalSelectCardNode(HorizontalSelectCardNode* view);   // Dormant.
    VerticalSelectCardNode* popVerticalSelectCardNode(Node* parent);
    void pushVerticalSelectCardNode(VerticalSelectCardNode* view);
    SimpleSelectCardNode* popSimpleSelectCardNode(Node* parent);
    void pushSimpleSelectCardNode(SimpleSelectCardNode* view);
    CardDialogNode* popCardDialogNode(Node* parent);
    void pushCardDialogNode(CardDialogNode* view);
    FlyIconNode* popFlyIconNode(Node* parent);
    void pushFlyIconNode(FlyIconNode* view);
    AbilityUnitActNode* popAbilityUnitActNode(Node* parent);
    void pushAbilityUnitActNode(AbilityUnitActNode* view);
    AbilityUnitActInfoNode* popAbilityUnitActInfoNode(Node* parent);
    void pushAbilityUnitActInfoNode(AbilityUnitActInfoNode* view);

    Template* abilityUnitNode() const;
    Template* cardHitNode() const;
    Template* effectBulletNode() const;
    Template* criticalRemindNode() const;
    Template* flyIconNode() const; // Dormant.
    Template* numberBulletNode() const;

    // Effect nodes

    /// Lends an effect node of the given template, which ages with the game and returns by itself.
    BaseStackNode* addStackNode(Template* effect, Node* parent, Vec3 worldPosition, const Callback<>& startAction = {});
    template <class T>
    T* addStackNode(Template* effect, Node* parent, Vec3 worldPosition, const Callback<>& startAction = {}) {
        return as<T>(addStackNode(effect, parent, worldPosition, startAction));
    }
    /// Ends every live effect node at once.
    void clearStackNode();

    // Adverts

    AdsState adsState = AdsState::None;
    /// False when another advert is still running: neither action will run.
    bool tryPlayAd(const std::string& scene, Callback<> successAction, Callback<> failAction = {});

    // Leaderboard

    static constexpr float refreshRankDelay = 1800;
    Refs<PlayerRankData> rankDataList;
    /// One record fetcher for each player seen in a list, by user id.
    OrderedMap<std::string, Ref<ChapterRecordDataDownLoadObject>> recordDataDownLoadObjects;
    Event<> onRankListChangeAction;

    RankUploadState rankUploadState() const { return _rankUploadState; }
    void saveBattleRecordDataByLocal(ChapterRecordData* record);
    void refreshRank();
    /// Dormant: the shipped channel has no leaderboard.
    void tryLoadRankFile();

private:
    struct LiveEffect {
        Ref<BaseStackNode> effect;
        Ref<Template> source;

        bool operator==(const LiveEffect& other) const { return effect.get() == other.effect.get(); }
    };

    void startData();
    void updateData(float dt);
    void stopData();

    void startUnit();
    void updateUnit(float dt);
    void laterUpdateUnit(float dt);
    void stopUnit();

    void startBattle();
    void updateBattle(float dt);
    void enterState();
    void leaveState();
    void runNpcGuide();
    void onNpcGuideEnd();
    void runEducation();
    void leaveEducation();
    void runBattle();
    void leaveBattle();
    void beginRun(ChapterData* chapter);
    void updateAuto(float dt);

    void startInputSystem();
    void updateInputSystem(float dt);
    void stopInputSystem();

    void updateStack(float dt);
    void retireStackNode(LiveEffect live);

    void startAds();
    void stopAds();
    void AdsInstanceOnStateChangeAction();

    void startPlayerRank();
    void updatePlayerRank(float dt);
    void stopPlayerRank();
    void setRankUploadState(RankUploadState state);                            // Dormant.
    void updateUpladeRank();                                                   // Dormant.
    void uploadRecordFile(const std::string& userid, const std::string& json); // Dormant.
    void readRankList(const std::string& json);                                // Dormant.

    EducationState _educationState = EducationState::None;
    Ref<ZentuFrameWork::BaseUI> _startUI;
    Ref<MultiplyObjectByFloat> timeScaleObj;
    Ref<MultiplyObjectByFloat> slowMotionObj;
    Ref<MultiplyObjectByBool> skipAniObj;

    std::vector<Handle<IAutoAct>> _autoActs;
    float currentAutoDelay = 0;

    /// The live effect nodes, oldest first, and the copy that an update walks.
    std::vector<LiveEffect> stackNodesList, tempStackNodesList;

    /// The indicator shown while an advert is awaited.
    Handle<Node> loadingNode;

    RankUploadState _rankUploadState = RankUploadState::None;
    float currentRefreshRankDelay = 0;
    float checkUploadRankDelay = 0;
};

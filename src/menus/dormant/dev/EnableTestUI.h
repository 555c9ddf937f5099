#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class Button;
class CommonBtn;
class Template;

/// The developers' cheats, each a method that its button calls by name. Neither labels nor tips are translated.
/// The panel is switched off for players: it closes itself as the last step of its start.
class EnableTestUI : public BaseUI, public IAutoAct {
public:
    struct Operation {
        const char* label;
        const char* methodName;
        void (EnableTestUI::*method)();
    };

    /// One button of the grid, and the name of the method behind it.
    class BtnObject : public Object {
    public:
        BtnObject(EnableTestUI* panel, std::string label, std::string methodName);

        Handle<EnableTestUI> ui;
        std::string btnName, methedName;
        Ref<CommonBtn> btnView;

        void start();
        void stop();
        void clickBtnAction();
    };

    /// The operations that have a button, in the order of the grid.
    static const std::vector<Operation> Btns;

    Ref<Button> closeBtn;
    Ref<Template> btnTemplate;
    Ref<Node> tr;
    Refs<BtnObject> btnObjectList;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Debug; }
    bool canRepeatOpen() const override { return false; }
    void start(IUIData* uiData) override;
    void stop() override;
    /// Auto-play waits while the panel is open.
    void tryTriggerAuto() override {}

    // The save and the profile
    void clearData();
    void addTalent();
    void addEnergy();
    void addGift();
    void unlockAllCardGroup();
    void unlockAllRegion();
    void npcFullRelation();
    void completeAllChapter();
    void completeAllCollection();
    void completeAllAchievement();
    void resetPlatformAchievement();

    // Switches and tools
    void changeMergeMode();
    void cardCostLife();
    /// Mutes or unmutes.
    void multMusic();
    void setTestBtnActive();
    void changeAutoAct();
    void showAllCardUI();
    void openAllAbilityUnitUI();
    void testAds();
    void testCrashReport();
    void enterEndlessBattle();

    // These do nothing outside a run
    void cure();
    void reduceHealth();
    void addCoin();
    void addFood();
    void unlockLattice();
    void tryMaxBossReward();
    void upgradeAllCards();
    void randomCardAddAffixes();
    void completeRelicMission();
    void showDealCardPool();
    void deleteCardFormPool();
    void openBattleFoodUseUI();
    void openAttachCardUI();

    // These do nothing outside a fight
    void addEnemyAtk();
    void addEnemyEnemy();
    void addEnemyHp();
    void addEnemyLife();
    void reduceEnemyHp();
    void addSelectCount();
    void killCardUnit();
    void endBattle();
    void abandonBattle();
};

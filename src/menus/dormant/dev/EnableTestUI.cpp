/*
 * Builds a panel of cheat buttons from one table and runs the cheats by name. On start, the
 * table's methods are declared to Reflection under the panel's class name, and a BtnObject is made
 * for each row. A click passes the row's method name to ObjectConvert, which finds the declared
 * method and calls it on the panel. Declaration therefore has to come before the first click.
 */
#include "menus/dormant/dev/EnableTestUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Button.h"
#include "foundation/dormant/Reflection.h"
#include "root/EducationNode.h"
#include "ui/CommonBtn.h"

// Each row holds the button's caption, the name used for the lookup and the method itself. Names
// must be unique: of two parameterless methods with one name, the lookup returns the first and the
// second is never reached. Rows appear as buttons in this order.
const std::vector<EnableTestUI::Operation> EnableTestUI::Btns{
    {"清空数据", "clearData", &EnableTestUI::clearData},
    {"回复20点血", "cure", &EnableTestUI::cure},
    {"扣除5点血", "reduceHealth", &EnableTestUI::reduceHealth},
    {"增加100金币", "addCoin", &EnableTestUI::addCoin},
    {"增加100个天赋点", "addTalent", &EnableTestUI::addTalent},
    {"添加100粮食", "addFood", &EnableTestUI::addFood},
    {"添加20点能量", "addEnergy", &EnableTestUI::addEnergy},
    {"小怪攻击力加10", "addEnemyAtk", &EnableTestUI::addEnemyAtk},
    {"小怪护甲加10", "addEnemyEnemy", &EnableTestUI::addEnemyEnemy},
    {"小怪血量加100", "addEnemyHp", &EnableTestUI::addEnemyHp},
    {"小怪生命加100", "addEnemyLife", &EnableTestUI::addEnemyLife},
    {"小怪血量减15%", "reduceEnemyHp", &EnableTestUI::reduceEnemyHp},
    {"合成不考虑距离", "changeMergeMode", &EnableTestUI::changeMergeMode},
    {"<color=#7EA6FF>查看所有卡牌</color>", "showAllCardUI", &EnableTestUI::showAllCardUI},
    {"棋子是否有生命", "cardCostLife", &EnableTestUI::cardCostLife},
    {"解锁一个格子", "unlockLattice", &EnableTestUI::unlockLattice},
    {"添加10次选卡机会", "addSelectCount", &EnableTestUI::addSelectCount},
    {"查看所有小怪", "openAllAbilityUnitUI", &EnableTestUI::openAllAbilityUnitUI},
    {"开关音乐", "multMusic", &EnableTestUI::multMusic},
    {"解锁所有卡组", "unlockAllCardGroup", &EnableTestUI::unlockAllCardGroup},
    {"杀死场上棋子", "killCardUnit", &EnableTestUI::killCardUnit},
    {"显影测试按钮", "setTestBtnActive", &EnableTestUI::setTestBtnActive},
    {"广告测试", "testAds", &EnableTestUI::testAds},
    {"结束战斗", "endBattle", &EnableTestUI::endBattle},
    {"查看抽卡卡库", "showDealCardPool", &EnableTestUI::showDealCardPool},
    {"增加10个礼物", "addGift", &EnableTestUI::addGift},
    {"解锁所有区域敌人npc", "unlockAllRegion", &EnableTestUI::unlockAllRegion},
    {"NPC满好感度", "npcFullRelation", &EnableTestUI::npcFullRelation},
    {"boss奖励满级", "tryMaxBossReward", &EnableTestUI::tryMaxBossReward},
    {"所有章节完成", "completeAllChapter", &EnableTestUI::completeAllChapter},
    {"解锁所有收藏棋子和圣物", "completeAllCollection", &EnableTestUI::completeAllCollection},
    {"所有卡升到满级", "upgradeAllCards", &EnableTestUI::upgradeAllCards},
    {"放弃战斗", "abandonBattle", &EnableTestUI::abandonBattle},
    {"从卡池中删除棋子", "deleteCardFormPool", &EnableTestUI::deleteCardFormPool},
    {"随机一个棋子添加附魔", "randomCardAddAffixes", &EnableTestUI::randomCardAddAffixes},
    {"完成所有成就", "completeAllAchievement", &EnableTestUI::completeAllAchievement},
    {"重制平台成就", "resetPlatformAchievement", &EnableTestUI::resetPlatformAchievement},
};

namespace {
// The name has to be what the panel's className answers, because invokeMethod searches under that.
// Declaring resets the earlier description, so starting the panel again adds no duplicates.
void declareCheats(const std::string& className) {
    auto cheats = Reflection::declare<EnableTestUI>(className);
    // Registering from the table that also makes the buttons ensures that each button's name can
    // be found.
    for (const EnableTestUI::Operation& operation : EnableTestUI::Btns)
        cheats.method(operation.methodName, operation.method);
    // These have no button.
    cheats.method("openBattleFoodUseUI", &EnableTestUI::openBattleFoodUseUI)
        .method("openAttachCardUI", &EnableTestUI::openAttachCardUI)
        .method("enterEndlessBattle", &EnableTestUI::enterEndlessBattle)
        .method("completeRelicMission", &EnableTestUI::completeRelicMission)
        .method("changeAutoAct", &EnableTestUI::changeAutoAct)
        .method("testCrashReport", &EnableTestUI::testCrashReport);
}
} // namespace

void EnableTestUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("closeBtn", closeBtn);
    fields("btnTemplate", btnTemplate);
    fields("tr", tr);
}

void EnableTestUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    declareCheats(className());
    listen(closeBtn->onClick, &BaseUI::closeUI);
    for (const Operation& operation : Btns) {
        // The button receives the name and not the method pointer, so its click depends on the
        // declaration above.
        btnObjectList.push_back(create<BtnObject>(this, operation.label, operation.methodName));
        btnObjectList.back()->start();
    }
    mainNode()->addAuto(this);
    // Start ends by closing the panel, after the buttons are built and the panel is registered
    // with the main node.
    closeUI();
}

void EnableTestUI::stop() {
    mainNode()->removeAuto(this);
    // Takes the list away from the panel before stopping the buttons, so another start begins with
    // an empty one.
    for (BtnObject* button : std::exchange(btnObjectList, {}))
        button->stop();
    BaseUI::stop();
}

EnableTestUI::BtnObject::BtnObject(EnableTestUI* panel, std::string label, std::string methodName)
    : ui(panel), btnName(std::move(label)), methedName(std::move(methodName)) {}

void EnableTestUI::BtnObject::start() {
    btnView = ui->btnTemplate->instantiate<CommonBtn>(ui->tr);
    btnView->startComponent();
    btnView->countLabel->text = btnName;
    // Registered under this object, which is the key that stop uses to remove it. Skipping that
    // removal would leave the button calling a BtnObject the panel has already let go.
    btnView->onClickAction.add(this, &BtnObject::clickBtnAction);
}

void EnableTestUI::BtnObject::stop() {
    btnView->onClickAction.removeAll(this);
}

void EnableTestUI::BtnObject::clickBtnAction() {
    // For the caption 增加100金币 this looks up addCoin with no arguments, so only a parameterless
    // method matches. A name that was not declared makes the click do nothing, without an error.
    ObjectConvert::invokeMethod(ui, methedName);
}

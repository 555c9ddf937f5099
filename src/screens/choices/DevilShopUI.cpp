/*
 * Sells relics and armour for maximum health, one purchase a visit. start() sets up the shared
 * shop parts, then rollNodes() of ShopUI calls back into stock() to lay out the goods. A click
 * comes through ShopUI to buy(), which checks the price, hands the good over and closes the
 * window. Automatic play goes the same way with a good the hero can afford.
 */
#include "screens/choices/DevilShopUI.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Fields.h"
#include "progression/AchievementType.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/choices/DevilShopData.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int DevilGoods = 3;
constexpr int DevilBuildRelics = 1;
constexpr int HighestDevilRelicLevel = 3;

} // namespace

void DevilShopUI::describe(Fields& fields) {
    ShopUI::describe(fields);
    fields("tr", tr);
}

void DevilShopUI::start(IUIData* data) {
    BaseUI::start(data);
    openShop("我们可是异父异母的亲兄弟，已经很便宜啦！");
    // The devil makes one offer only.
    rollBtn->node->setActive(false);
    // Must follow openShop(), because stock() runs inside this call and reads the battleObject set
    // there.
    rollNodes();
    mainNode()->addAuto(this);
}

int DevilShopUI::rollCost() const {
    // Doubles with the roll count: 1 at count 1, 2 at count 2, 4 at count 3.
    return roundToInt(std::exp2(rollCount() - 1));
}

void DevilShopUI::stock() {
    for (RelicData* relic : chapterData->getSelectRelic(DevilBuildRelics, HighestDevilRelicLevel, DevilGoods)) {
        // Raised before it is wrapped as a good, so a level 1 relic goes on sale at level 2, while
        // levels 2 and 3 stay as they are.
        if (relic->level == 1)
            relic->addLevel(1);
        addNode(create<DevilRelicShopData>(battleObject, heroActiveData(), relic));
    }
    // Armour is added once, not per gap: two relics make three goods, one relic makes two.
    if (countOf(selectCardNodes) < DevilGoods)
        addNode(create<DevilArmorShopData>(battleObject, heroActiveData()));
    if (selectCardNodes.empty()) {
        UIManager::showTipUI(LocalizedUtils::StringForKey("没有可以选择的商品"));
        closeUI();
    }
}

void DevilShopUI::addNode(DevilShopData* data) {
    addCell(tr, data, 0);
}

void DevilShopUI::buy(VerticalSelectCardNode* cell) {
    auto* good = as<DevilShopData>(cell->data);
    if (!heroActiveData()->checkValueEnough(good->costType(), static_cast<float>(good->cost()))) {
        UIManager::showLackResourceTip(good->costType());
        return;
    }
    // Counted before triggerAct(): the price of armour is a share of current maximum health, so
    // paying would change what cost() returns.
    mainData()->tryAddAchievementCountByCheckData(AchievementType::CostHpByDevil, good->cost());
    good->triggerAct(cell);
    closeUI();
}

void DevilShopUI::tryTriggerAuto() {
    if (ISelectCardData* good = pickAffordable())
        OnClickConfirmAction(good);
    closeUI();
}

/*
 * Plays a run by taking what looks best at the moment, without planning ahead. Each act() makes at
 * most one move: it answers an open window, else starts the next roll of a fight, else picks a
 * stop on the map. Goods, stops and event options are scored in coins by the appeal() overloads,
 * while an Appraisal judges the pieces. The threat seen in fights is remembered and feeds later
 * appraisals.
 */
#include "playtest/GreedyPlayer.h"

#include "battle/TripObject_Battle.h"
#include "relics/RelicData.h"
#include "relics/TempRelicData.h"
#include "runs/AdventureConfig.h"
#include "runs/AdventureEftConfig.h"
#include "runs/BattleObject.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "runs/TripConfig_Battle.h"
#include "runs/TripData_Battle.h"
#include "screens/battle/BattleTripCureUI.h"
#include "screens/choices/CardShopUI.h"
#include "screens/choices/SelectBossRewardUI.h"
#include "screens/choices/SelectCardUI.h"
#include "screens/choices/SelectRelicUI.h"
#include "screens/choices/SelectTempRelicUI.h"
#include "screens/choices/ShopEntries.h"
#include "screens/choices/TripBattleResultUI.h"
#include "screens/maps/TripAdventureUI.h"
#include "screens/pieces/BagCells.h"
#include "screens/pieces/CardAffixesSelectUI.h"
#include "screens/pieces/CardAffixesUI.h"
#include "screens/pieces/CardDataUpgradeSelectUI.h"
#include "screens/pieces/CardIronSmithUI.h"
#include "screens/pieces/CardUpgradeConfirmUI.h"
#include "screens/pieces/IronSmithCells.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "screens/widgets/CardDisplayObject.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "screens/widgets/ShopGoods.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

#include <map>

namespace {

/// What doubling the army's damage would be worth, in coins.
constexpr float CoinsForAnArmy = 1200;
// These put unlike goods on one scale, so that a relic can be weighed against health, pieces or
// plain coins.
constexpr float CoinsForARelic = 300;
constexpr float CoinsForATempRelic = 90;
constexpr float CoinsPerMaxHealth = 9;
constexpr float CoinsForAStrangePiece = 30;

/// Relic kinds that a player soon learns to prize or to pass over; the others count 1.
const std::map<std::string, float, std::less<>> RelicLikings{
    {"AddAtkRate", 1.3f},
    {"AddAtkRateByAcc", 1.3f},
    {"AddAtkRateByCardCount", 1.2f},
    {"AddAtkCount", 1.3f},
    {"AddCritical", 1.2f},
    {"AddHurtRateByElite", 1.3f},
    {"AddDefenceRate", 1.4f},
    {"AddDefence", 1.2f},
    {"AddShieldByStage", 1.3f},
    {"ReduceEnemyAtkRate", 1.4f},
    {"ReduceEnemyHpRate", 1.3f},
    {"CantEnemyAct", 1.3f},
    {"Cure", 1.3f},
    {"FillHealthByRate", 1.4f},
    {"MaxHurtValue", 1.4f},
    {"Merge", 1.3f},
    {"AddTempLevel", 1.3f},
    {"AddCoin", 0.7f},
    {"AddCoinByPackage", 0.5f},
    {"AddRandomCardCount", 0.6f},
    {"AddAtkRateByTalent", 0.4f},
    {"AddAtkRateByGift", 0.4f},
    {"AddAtkRateByPackage", 0.5f},
    {"AddCriticalByPackage", 0.5f},
    {"AddRound", 0.6f},
};

// CureHealthByRate is left out because appeal() works it out from the missing health. Other kinds
// that are not listed count 0.
const std::map<BossRewardType, float> BossRewardAppeals{
    {BossRewardType::AddEnemyHurtRate, 300},   {BossRewardType::ReduceEnemyAtkRate, 280},
    {BossRewardType::AddMaxHealthByRate, 250}, {BossRewardType::ReduceHurtRate, 220},
    {BossRewardType::CureByAtkCount, 240},     {BossRewardType::AddCritical, 200},
    {BossRewardType::UnlockLattice, 180},      {BossRewardType::MergeCure, 150},
    {BossRewardType::CureByAtkValue, 150},
};

/// Of the stops whose appeal depends on neither health nor coins.
const std::map<std::string, float, std::less<>> StopAppeals{
    {"Relic", CoinsForARelic}, {"Affixes", 200}, {"RelicMission", 150}, {"AddLattice", 120},
    {"Adventure", 100},        {"Merge", 60},    {"DevilShop", 50},
};

template <class Table, class Key>
float lookUp(const Table& table, const Key& key, float otherwise) {
    const auto found = table.find(key);
    return found == table.end() ? otherwise : found->second;
}

/// The first of the best; null for an empty list.
template <class T, class Score>
T* bestOf(const Refs<T>& list, Score score) {
    // The check is needed because std::ranges::max is undefined for an empty range. The pointer
    // returned does not own its element.
    return list.empty() ? nullptr : std::ranges::max(list, {}, [&](T* each) { return score(*each); }).get();
}

/// Hands the open window of that class to `use`; false when there is none.
template <class Window, class Use>
bool inWindow(Use use) {
    Window* window = UIManager::Instance()->GetUI<Window>();
    // A closing window counts as absent, so it is not answered twice and the windows after it in
    // the chain get their turn.
    if (!window || window->isClosing())
        return false;
    use(*window);
    return true;
}

} // namespace

GreedyPlayer::GreedyPlayer(BattleObject* run, const CardGroupConfig* favourite) : run(run), favourite(favourite) {}

bool GreedyPlayer::act() {
    // The first part that returns true ends the move. False means that there was nothing to do in
    // the present state.
    return actInWindow() || actInFight() || actOnMap();
}

bool GreedyPlayer::actInWindow() {
    // Takes the best cell whatever its score, even 0 or less, and closes the window only when it
    // has no cells.
    const auto takeBest = [this](auto& window) {
        if (auto* cell = bestOf(window.selectCardNodes,
                                [this](const SelectCardNode& each) { return this->appeal(each.data.get()); }))
            cell->onClickConfirmAction(cell->data);
        else
            window.closeUI();
    };
    // For windows whose own automatic answer is good enough.
    const auto agree = [](IAutoAct& window) { window.tryTriggerAuto(); };
    // A window that asks a question comes before the one that opened it.
    return inWindow<SelectCardUI>([this](auto& window) { draft(window); }) ||
           inWindow<ShowBattlePackageUI>([this](auto& window) { thin(window); }) ||
           inWindow<TripBattleResultUI>(agree) || inWindow<SelectRelicUI>(takeBest) ||
           inWindow<SelectTempRelicUI>(takeBest) || inWindow<SelectBossRewardUI>(takeBest) ||
           inWindow<CardShopUI>([this](auto& window) { shop(window); }) || inWindow<CardUpgradeConfirmUI>(agree) ||
           inWindow<CardDataUpgradeSelectUI>([this](auto& window) { train(window); }) ||
           inWindow<CardIronSmithUI>([this](auto& window) { enchant(window); }) ||
           inWindow<CardAffixesSelectUI>(agree) ||
           inWindow<CardAffixesUI>([this](auto& window) { chooseAffixBearer(window); }) ||
           inWindow<BattleTripCureUI>([this](auto& window) { rest(window); }) ||
           inWindow<TripAdventureUI>([this](auto& window) { decide(window); });
}

bool GreedyPlayer::actInFight() {
    // The next fights hit harder than this one, and enemies grow angrier with every round.
    constexpr float Margin = 1.5f;
    TripObject_Battle* fight = TripObject_Battle::Instance();
    if (!fight || !fight->isInWaitToRollState())
        return false;
    // The threat never sinks: a rate of 20 raises it to 30, and a later rate of 16, which would
    // give 24, leaves it there.
    threat = std::max(threat, Margin * static_cast<float>(fight->tripData()->atkRate().front()));
    fight->tryLeaveWaitToRollState();
    return true;
}

bool GreedyPlayer::actOnMap() {
    if (!run->isSelectTripState())
        return false;
    // Thinning comes before the next stop. This move only opens the package, and a later one
    // deletes the piece in thin(). The map goes on once no piece is dispensable.
    if (appraise().dispensable()) {
        UIManager::Instance()->OpenUI<ShowBattlePackageUI>(create<ShowBattlePackageUIData>(run->chapterData));
        return true;
    }
    // Locked stops are dropped first, since the best of all might be one that cannot be entered.
    // If none is open, nothing happens and the move counts as not made.
    const auto open = filtered(TripLayers::allTrips(run->chapterData->tripDataList),
                               [](const TripData* stop) { return stop->isUnLock(); });
    TripData* next = bestOf(open, [this](const TripData& stop) { return appeal(stop); });
    if (next)
        run->tryEnterTripStay(next);
    return next != nullptr;
}

void GreedyPlayer::draft(SelectCardUI& window) const {
    // The window is not to be answered now. The move still counts as made, so nothing behind the
    // window is touched.
    if (!window.canAutoAct || window.baseState() == SelectCardUI::UIState::Upgrade)
        return;
    const Appraisal appraisal = appraise();
    const auto worthOf = [&](const SelectCardNode& cell) { return appraisal.worth(*as<CardData>(cell.data)); };
    const SelectCardNode* best = bestOf(window.selectCardNodes, worthOf);
    // A piece has to be worth more than the place it takes up. Otherwise a fresh draw is tried as
    // long as any are left, and then the window is closed.
    if (best && worthOf(*best) > appraisal.worthOfAPlace())
        window.OnClickConfirmAction(best->data);
    else if (run->chapterData->randomCardCount() > 0)
        window.clickRandomBtnAction();
    else
        window.closeUI();
}

void GreedyPlayer::thin(ShowBattlePackageUI& window) const {
    // Appraised afresh instead of being handed over by actOnMap(), as moves share no plan. If the
    // piece is on no page, the window closes and the thinning ends.
    const ISelectCardData* piece = appraise().dispensable();
    const auto page = std::ranges::find_if(window.cardDataList, [piece](auto& each) { return contains(each, piece); });
    if (page == window.cardDataList.end()) {
        window.closeUI();
        return;
    }
    window.setCurrentPage(static_cast<int>(page - window.cardDataList.begin()));
    // The cells of a page fill one after another.
    const auto holdsIt = [piece](const PackageGridNode* cell) { return cell->cardData.get() == piece; };
    // If the cell is not filled yet, this move only turns the page, and a later one finds the
    // cell.
    if (PackageGridNode* cell = firstWhere(window.gridNodes, holdsIt))
        window.NodeOnClickDeleteAction(cell);
}

void GreedyPlayer::shop(CardShopUI& window) const {
    // Coins left at the end of a run are worth nothing, so a poor bargain still beats none.
    constexpr float PoorestBargain = 0.5f;
    // Appeal per coin, with 0 for what the hero cannot pay. A relic of appeal 300 scores 1.5 at a
    // price of 200 and is bought, while at 700 it scores about 0.43 and is left.
    const auto bargain = [this](const SelectCardNode& cell) {
        const auto price = static_cast<float>(cell.data->cost());
        return hero().checkCoinEnough(price) ? appeal(cell.data.get()) / price : 0;
    };
    const SelectCardNode* best = bestOf(window.selectCardNodes, bargain);
    if (best && bargain(*best) > PoorestBargain)
        window.OnClickConfirmAction(best->data);
    else if (hero().checkCoinEnough(CoinsForARelic + static_cast<float>(window.rollCost())))
        window.clickRollBtn();
    else
        window.closeUI();
}

void GreedyPlayer::train(CardDataUpgradeSelectUI& window) const {
    const Appraisal appraisal = appraise();
    // Divides the piece's worth by the upgrade price at its level, so a cheap step for a decent
    // piece can beat a dear one for a better piece. What cannot be paid scores 0.
    const auto gainPerCoin = [&](ISelectCardData& entry) {
        const CardData& piece = *as<CardData>(&entry);
        const auto price = static_cast<float>(CardDataUpgradeSelectUI::getCardCost(piece.level()));
        return hero().checkCoinEnough(price) ? appraisal.worth(piece) / price : 0;
    };
    // The pages are joined so that the best is chosen among all pieces, not just those on the
    // current page.
    Refs<ISelectCardData> pieces;
    for (const auto& page : window.selectDataList)
        appendAll(pieces, page);
    ISelectCardData* best = bestOf(pieces, gainPerCoin);
    // The best can still score 0, which happens when no upgrade is affordable.
    if (!best || gainPerCoin(*best) <= 0) {
        window.closeUI();
        return;
    }
    const auto page = std::ranges::find_if(window.selectDataList, [best](auto& each) { return contains(each, best); });
    // The page has to be turned before the search below, because cardNodeList is searched for the
    // cell that shows the piece.
    window.setCurrentPage(static_cast<int>(page - window.selectDataList.begin()));
    firstWhere(window.cardNodeList, [best](const SelectCardNode* cell) {
        return cell->data.get() == best;
    })->onClickConfirmAction(best);
}

void GreedyPlayer::enchant(CardIronSmithUI& window) const {
    // Pieces whose marks are full or whose price is too high go first, so the strongest of the
    // rest is one that can really be worked on.
    const auto payable = filtered(hero().cardDataList, [this](const CardData* piece) {
        return !piece->isMarkAffixesFull() &&
               hero().checkCoinEnough(static_cast<float>(CardIronSmithUI::currentCost(piece)));
    });
    CardData* best = bestOf(payable, [](const CardData& piece) { return piece.getAtkValueByData(); });
    if (!best || !window.currentSelectMarkData()) {
        window.closeUI();
        return;
    }
    // The piece must be set before the confirm button is clicked.
    window.setCurrentSelectCardData(best);
    window.confirmBtn->onClickAction();
}

void GreedyPlayer::chooseAffixBearer(CardAffixesUI& window) const {
    // Rates a row by the summed attack of all owned pieces that share its config: three pieces of
    // 10 beat a single one of 25.
    const auto attackOfKind = [this](const CardDisplayObject& row) {
        float sum = 0;
        for (const CardData* piece : hero().cardDataList)
            sum += piece->config == row.cardData->config ? piece->getAtkValueByData() : 0;
        return sum;
    };
    if (CardDisplayObject* row = bestOf(window.cardDisplayObjectList, attackOfKind))
        row->onClickAction(row->cardData);
    else
        window.closeUI();
}

void GreedyPlayer::rest(BattleTripCureUI& window) const {
    constexpr float HealthyEnough = 0.65f;
    // At 60 of 100 health the hero heals, at 70 he takes the shield.
    if (healthShare() < HealthyEnough)
        window.clickCureBtnAction();
    else
        window.clickShieldBtnAction();
}

void GreedyPlayer::decide(TripAdventureUI& window) const {
    // In the Select state the best option is clicked. In any other state there is only something
    // to confirm.
    if (window.adventureUIState() == TripAdventureUI::AdventureUIState::Select)
        bestOf(window.selectBtnList, [this](auto& button) { return appeal(*button.obj); })->clickAction();
    else
        window.clickConfirmBtn();
}

float GreedyPlayer::appeal(ISelectCardData* entry) const {
    if (const auto* piece = as<CardData>(entry)) {
        const Appraisal appraisal = appraise();
        // Measures the gain against the present attack: a surplus of 5% of it is worth 60 coins. A
        // piece worth less than its place gets a negative appeal.
        return (appraisal.worth(*piece) - appraisal.worthOfAPlace()) / appraisal.attack() * CoinsForAnArmy;
    }
    if (const auto* relic = as<RelicData>(entry))
        return appeal(*relic);
    if (const auto* good = as<ShopRelicData>(entry))
        return appeal(*good->relicData);
    if (const auto* cure = as<CureSelectCardData>(entry))
        return appealOfHealing(static_cast<float>(cure->value()));
    // The cure is rated as healing up to full health, because appealOfHealing() caps the amount at
    // what is missing.
    if (const auto* reward = as<BossRewardData>(entry))
        return reward->config->type == BossRewardType::CureHealthByRate
                   ? appealOfHealing(hero().maxHp())
                   : lookUp(BossRewardAppeals, reward->config->type, 0);
    return 0;
}

float GreedyPlayer::appeal(const RelicData& relic) const {
    // A temporary relic is a RelicData too, so only the dynamic type tells them apart. With a
    // liking of 0.7 a lasting relic counts 210 and a temporary one 63.
    const bool isTemporary = dynamic_cast<const TempRelicData*>(&relic);
    return (isTemporary ? CoinsForATempRelic : CoinsForARelic) * lookUp(RelicLikings, relic.config->eftType, 1);
}

float GreedyPlayer::appeal(const TripData& stop) const {
    constexpr float FitForAnElite = 0.75f, CampfireHealing = 20, CampfireShield = 90, ShopMarkup = 0.8f;
    const std::string& type = stop.config->type;
    // From 75% health upwards elites count 90 and ordinary fights 0, and below that it is the
    // other way round.
    if (const auto* fight = as<TripConfig_Battle>(stop.config))
        return fight->isElite() == (healthShare() >= FitForAnElite) ? CoinsForATempRelic : 0;
    if (type == "Cure")
        return std::max(appealOfHealing(CampfireHealing), CampfireShield);
    if (type == "Shop" || type == "Upgrade" || type == "IronSmith")
        return ShopMarkup * static_cast<float>(hero().coinCount());
    return lookUp(StopAppeals, type, 0);
}

// Only what the option promises counts: its results are not shown beforehand.
float GreedyPlayer::appeal(const AdventureSelectConfig& option) const {
    // An option that promises nothing is rated like an unknown piece, so it still beats one that
    // is a net loss.
    return option.eftConfigs.empty() ? CoinsForAStrangePiece : appeal(option.eftConfigs);
}

float GreedyPlayer::appeal(const Refs<AdventureEftConfig>& effects) const {
    // Gains and costs add up in coins: 50 coins for 5 points of maximum health come to 50 - 45 =
    // 5.
    float sum = 0;
    for (const AdventureEftConfig* effect : effects) {
        const auto amount = static_cast<float>(effect->value);
        switch (effect->eftType) {
            using enum AdventureEftType;
        case AddCoin:
            sum += amount;
            break;
        case CostCoin:
            sum -= amount;
            break;
        case AddCurrentHealth:
            sum += appealOfHealing(amount);
            break;
        case ReduceCurrentHealth:
            // A negative amount passes the cap in appealOfHealing() unchanged, so a loss also
            // weighs more at low health: 10 points at 50 of 100 cost 100.
            sum += appealOfHealing(-amount);
            break;
        case AddMaxHealth:
            sum += amount * CoinsPerMaxHealth;
            break;
        case ReduceMaxHealth:
            sum -= amount * CoinsPerMaxHealth;
            break;
        case GetRelic:
            sum += CoinsForARelic;
            break;
        case AddCard:
            sum += 2 * CoinsForAStrangePiece;
            break;
        case GetCard:
            sum += CoinsForAStrangePiece;
            break;
        case DeleteCard:
            sum -= 2 * CoinsForAStrangePiece;
            break;
        case None:
            break;
        }
    }
    return sum;
}

// Health grows dearer as it runs out.
float GreedyPlayer::appealOfHealing(float amount) const {
    constexpr float CoinsPerPointWhenWell = 5, LeastShare = 0.1f;
    // Healing beyond the maximum is worth nothing: at 90 of 100 health a cure of 20 counts as 10.
    const float gained = std::min(amount, hero().maxHp() - hero().currentHp());
    // The least share limits a point to 50 coins and avoids a division by zero when no health is
    // left.
    return gained * CoinsPerPointWhenWell / std::max(healthShare(), LeastShare);
}

Appraisal GreedyPlayer::appraise() const {
    // Built anew for each decision, so it reflects the pieces and the threat as the last move left
    // them.
    return {*run->chapterData, threat, favourite};
}

AbilityUnitActiveData& GreedyPlayer::hero() const {
    return *run->heroActiveData();
}

float GreedyPlayer::healthShare() const {
    return hero().currentHp() / hero().maxHp();
}

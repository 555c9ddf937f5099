#pragma once

#include "battle/AStarLatticeManager.h"
#include "engine/core/Math.h"
#include "foundation/BaseObject.h"
#include "foundation/MultiplyObject.h"

#include <array>
#include <map>
#include <unordered_map>

class AbilityUnit;
class BattleUI;
class CardBaseActConfig;
class CardData;
class CardUnit;
class LatticeData;
class LatticeNode;
class Node;
class TripObject_Battle;
enum class AppearType;

/// One square of the board. It holds the pieces dealt onto it and this round's bonuses,
/// and knows its eight neighbours, which is all that merging needs.
class LatticeObject : public BaseObject, public IAStarLattice {
public:
    /// (0, 1) is up.
    static constexpr std::array<Vec2i, 8> RoundDirs = {
        {{-1, 0}, {1, 0}, {0, 1}, {0, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}}};
    static constexpr std::array<Vec2i, 4> MiniRoundDirs = {{{-1, 0}, {1, 0}, {0, 1}, {0, -1}}};

    LatticeObject(TripObject_Battle* tripObjectBattle, LatticeData* latticeData, std::string url, std::string lockUrl);

    Handle<TripObject_Battle> tripObjectBattle;
    Ref<LatticeData> latticeData;
    Ref<LatticeNode> latticeNode;
    std::string url, lockUrl;
    /// In the order they came, dying ones included.
    Refs<CardUnit> cardUnitList;
    /// Any false entry locks the cell.
    Ref<MultiplyObjectByBool> canDealObject;

    // This round's bonuses for the pieces standing here
    Ref<MultiplyObjectByFloat> extraAtkValueObj, atkRateObj, atkCountObj;
    Ref<MultiplyObjectByFloat> buffRateObj, criticalRateObj, defenceRateObj;
    Ref<MultiplyObjectByInt> extraRangeObj, reduceRoundObj;
    /// Effects that every piece here has while they are listed.
    Refs<CardBaseActConfig> cardActConfigList;

    Event<CardUnit*> onAddCardUnitAction;
    Event<CardUnit*> onRemoveCardUnitAction;
    Event<CardBaseActConfig*> onAddCardActConfigAction;
    Event<CardBaseActConfig*> onRemoveCardActConfigAction;
    /// Any bonus to the attack value or rate changed, those by piece type too.
    Event<> onAtkValueChangeAction;
    Event<> onAtkRateChangeActionByCardId;
    Event<> onCurrentRoundChangeAction;
    Event<> onAtkCountChangeAction;
    Event<> onCriticalChangeAction;
    Event<> onDefenceRateChangeAction;

    void init() override;
    void start() override;
    void update(float dt) override;
    void stop() override;

    Vec2i pos() const;
    /// False for the obstacles of the run's board, whatever the lock says.
    bool isUsable() const;
    BattleUI* battleUI() const;
    Node* viewObject() const;

    // Pieces
    CardUnit* addCardUnitByStart(AbilityUnit* abilityUnit, CardData* data, Vec3 startPos, AppearType appearType,
                                 float waitDelay = 0);
    void addCardUnit(CardUnit* cardUnit);
    void removeCardUnit(CardUnit* cardUnit);
    void removeCardUnitByStop(CardUnit* cardUnit);
    Refs<CardUnit> getCardUnits() const { return cardUnitList; }
    /// Whether a living piece stands here.
    bool hasCardUnit() const;
    bool canDealUnit() const;
    void setCanDealObject(const std::string& source, bool value) { canDealObject->set(source, value); }

    // Bonuses
    float extraAtkValue() const { return extraAtkValueObj->result(); }
    float atkRate() const { return atkRateObj->result(); }
    bool isFullCritical() const;
    void setCriticalRateObj(const std::string& source, float value, bool add);
    void setAtkValueByCardId(const std::string& source, int cardId, float value, bool add);
    void setAtkRateByCardId(const std::string& source, int cardId, float value, bool add); // Dormant.
    float getAtkValueByCardId(int cardId) const;
    float getAtkRateByCardId(int cardId) const;
    void addCardActConfig(CardBaseActConfig* actConfig);
    void removeCardActConfig(CardBaseActConfig* actConfig);
    void clearParameter();

    // Neighbours
    /// The cell in that direction, or null.
    LatticeObject* neighbour(Vec2i direction) const;
    /// The neighbours that exist, in the order of `RoundDirs`.
    Refs<LatticeObject> roundLattices() const;
    /// Adds this cell and all within `range` steps to `cells`, each once.
    void getRoundLatticeByRange(Refs<LatticeObject>& cells, int range);
    /// The cells above or below, nearest first, up to the first obstacle.
    Refs<LatticeObject> getAllLatticeUp() const;
    Refs<LatticeObject> getAllLatticeDown() const;
    LatticeObject* getTopLattice();
    LatticeObject* getRandomEmptyRoundLattice() const; // Dormant.
    /// Collects connected pieces that merge with `data`, depth first, from at most `maxCount` cells.
    void findMergeUnit(const CardData* data, Refs<CardUnit>& cardList, int maxCount);

    // Path search
    int x() const override { return pos().x; }
    int y() const override { return pos().y; }
    LatticeType latticeType() const override;
    std::vector<IAStarLattice*> roundLatticeList() const override;
    float getCost(const IAStarLattice* /*origin*/, const IAStarLattice* /*end*/) const override { return 1; }
    void startAStar() override;
    void stopAStar() override;

private:
    using BonusByCardId = std::map<int, Ref<MultiplyObjectByFloat>>;
    using RangeByCell = std::unordered_map<const LatticeObject*, int>;

    bool isLocked() const;
    void refreshLockView();
    void linkNeighbours();
    void setBonus(BonusByCardId& bonuses, const std::string& source, int cardId, float value, bool add);
    void spreadOverRange(Refs<LatticeObject>& cells, int range, RangeByCell& explored);
    Refs<LatticeObject> usableRun(Vec2i direction) const;
    void floodMerge(const CardData* data, Refs<CardUnit>& cardList, int maxCount, std::vector<LatticeObject*>& visited);

    BonusByCardId atkRateObjByCardId, atkValueObjByCardId;
    /// One for each of `RoundDirs`.
    std::array<Handle<LatticeObject>, 8> neighbours;
};

#pragma once

#include "board/AppearType.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "foundation/BaseObject.h"
#include "foundation/MultiplyObject.h"
#include "pieces/CardData.h"

#include <string>
#include <vector>

class AbilityUnit;
class CardBaseActObject;
class CardDialogNode;
class CardNode;
class LatticeObject;
class Node;
class TripObject_Battle;
class UnitHurtParameters;

/// One piece standing on a cell during a fight. It wraps the run's `CardData`, runs its effects, holds the
/// bonuses it gains while it stands there, and brings its widget onto the board and off again.
/// A stopped piece has no cell and no widget, but its numbers can still be read.
class CardUnit : public BaseObject {
public:
    struct CardUnitState {
        static constexpr int None = 0;
        static constexpr int Wait = 1;
        static constexpr int Appear = 2;
        static constexpr int Stay = 3;
        static constexpr int Death = 4;
        static constexpr int Over = 5;
    };
    using AppearType = ::AppearType;
    enum class DialogState { None = 0, Show = 1, Hide = 2 };

    static constexpr float BaseCriticalRate = 0.01f;
    static constexpr float fullCriticalRate = 0.95f;
    /// The slot-machine entrance: its seconds, and how many board heights below its cell it starts.
    static constexpr float cardDealTime = 1.2f;
    static constexpr int cardDealRound = 4;

    /// The hero whose piece this is.
    Ref<AbilityUnit> abilityUnit;
    Ref<CardData> cardData;
    /// Change it only through `setLattice`.
    Handle<LatticeObject> latticeObject;
    Handle<CardNode> cardNode;
    AppearType appearType;
    Vec3 startPos;
    float waitDelay;
    bool isOver = false;
    bool deleteLater = false;
    /// Being merged or split, and so out of the reach of other effects.
    bool isSpokenFor = false;

    /// In creation order.
    Refs<CardBaseActObject> actObjectList;
    float atkValueByRound = 0;
    int atkCountByRound = 0;

    Ref<MultiplyObjectByFloat> criticalRateObj;
    Ref<MultiplyObjectByFloat> criticalDamageObj;
    Ref<MultiplyObjectByFloat> extraAtkValueObj;
    Ref<MultiplyObjectByFloat> atkRateObj;
    Ref<MultiplyObjectByFloat> buffRateObj;
    Ref<MultiplyObjectByFloat> extraDefenceValueObj;
    Ref<MultiplyObjectByFloat> defenceRateObj;
    Ref<MultiplyObjectByFloat> foodAddRateObj;
    Ref<MultiplyObjectByFloat> foodReduceRateObj;
    Ref<MultiplyObjectByInt> extraRangeObj;
    Ref<MultiplyObjectByInt> extraAtkCountObj;
    Ref<MultiplyObjectByBool> canAtkObj;
    Ref<MultiplyObjectByBool> canRecycleObj;
    Ref<MultiplyObjectByBool> canMergeObj;
    /// Whether its effects may fire; opened again before every deal.
    Ref<MultiplyObjectByBool> canActObject;
    /// On while one of its effects is at work.
    Ref<MultiplyObjectByBool> hasActObject;
    Ref<MultiplyObjectByBool> showNodeObject;

    // Each of these five is raised whether the change came from the piece, its data or its cell.
    Event<> onAtkValueChangeAction;
    Event<> onDefenceValueChangeAction;
    Event<> onAtkCountChangeAction;
    Event<> onCriticalChangeAction;
    Event<> onCurrentRoundChangeAction;

    Event<> onActObjectListCountChangeAction;
    /// The old cell and the new one.
    Event<LatticeObject*, LatticeObject*> onLatticeChangeAction;
    /// With the victim.
    Event<CardUnit*> onKillAction;
    Event<CardUnit*> onBeKillAction;
    /// This piece came out of a merge.
    Event<> onMergeAction;
    Event<> onStopAction;

    CardUnit(AbilityUnit* owner, LatticeObject* lattice, CardData* data, Vec3 startPos, AppearType appearType,
             float waitDelay);
    ~CardUnit() override;

    void init() override;
    void start() override;
    void update(float dt) override;
    void stop() override;

    CardConfig* cardConfig() const { return cardData->config; }
    TripObject_Battle* tripObjectBattle() const { return battle; }
    Node* viewObject() const;
    /// Where the widget is, or was last, in the world.
    Vec3 viewPosition() const;
    /// The cell's position in the space of the widget's parent.
    Vec3 getLatticePosition() const;
    void setLattice(LatticeObject* lattice);
    void setShowNodeObj(const std::string& source, bool show);

    // Life
    bool isDeath() const { return cardData->currentHealth <= 0 || isOver || deleteLater; }
    bool isTargetable() const { return !isDeath() && !isSpokenFor; }
    bool isInStayState() const;
    bool isInDeathState() const;
    /// How a piece is seen to go: with the death effect, and fading instead of at once.
    struct DeathOptions {
        bool showDeathEft = false;
        bool hasDeathTime = false;
    };
    void tryEnterDeathState(DeathOptions options);
    /// Leaves the board for the hero's hand, unless an effect keeps the piece for one more round.
    void tryRecycle();
    void kill(CardUnit* target);
    /// The piece stays on its cell, dead, until the fight is idle.
    void beKill();
    void mergeAction() { onMergeAction(); }
    void deleteDirty() { deleteLater = true; }

    // Numbers: its own, its data's and its cell's together
    float atkRate() const;
    float extraAtkValue() const;
    float extraAtkCount() const;
    float criticalRate() const;
    bool isFullCritical() const { return criticalRate() >= fullCriticalRate; }
    float criticalDamage() const;
    int actRange() const;
    float buffRate() const; // Dormant.
    float extraDefenceValue() const;
    float defenceRate() const;
    float foodRate() const;
    /// Ignored once the chance is full.
    void setCriticalRateObj(const std::string& source, float value);
    /// Books a hit for the achievements that count one round's damage.
    void cardAtkAbilityUnitAction(UnitHurtParameters* parameters);

    // Effects
    /// `source` is the piece whose level sets the values; null means this one.
    void addActObject(CardActionData* data, CardData* source);
    void removeActObject(CardBaseActObject* effect);
    bool hasAtkObj() const;
    bool hasDefenceObj() const;
    bool hasTempUpgradeObj() const;
    bool hasMixObj() const;
    bool hasDeathObj() const;
    bool hasCopActObj() const;
    bool hasRoundObj() const; // Dormant.
    /// The shown effects that belong to one piece of the attachment tree.
    Refs<CardBaseActObject> getActObjectsByCardData(const CardData* data) const;
    std::vector<OwnedActionData> getAllSelfActionData(bool containTemp) const;
    std::vector<TagType> getTags() const { return cardData->getTags(); }
    bool hasTag(TagType tag) const { return cardData->hasTag(tag); }

    // Surroundings
    /// The cells within `range` steps but its own; -1 means the piece's `actRange`.
    Refs<LatticeObject> getRoundLatticeByRange(int range = -1) const;
    /// The other pieces of a type that are joined to this one; -1 means its own type.
    Refs<CardUnit> getCardByPartner(int cardId = -1);              // Dormant.
    void findCardsByPartner(Refs<CardUnit>& partners, int cardId); // Dormant.

    // The badges of its widget. Only the two "other" values depend on which piece of the tree is asked for.
    float getAtkValue(const CardData* data = nullptr) const;
    float getAtkBaseValue(const CardData* data = nullptr) const;
    float getAtkRemainRoundFill(const CardData* data = nullptr) const;
    float getDefenceValue(const CardData* data = nullptr) const;
    float getDefenceRemainRoundFill(const CardData* data = nullptr) const;
    float getCureValue(const CardData* data = nullptr) const;
    float getCureRemainRoundFill(const CardData* data = nullptr) const;
    float getFoodValue(const CardData* = nullptr) const { return 0; }           // Dormant.
    float getFoodRemainRoundFill(const CardData* = nullptr) const { return 0; } // Dormant.
    float getOtherRemainRoundValue(const CardData* data) const;
    float getOtherRoundFill(const CardData* data) const;

    // Speech
    DialogState dialogState() const { return _dialogState; }
    /// The fight waits while the bubble shows.
    void showDialog(const std::string& text);

protected:
    bool needStatusObject() const override { return true; }

private:
    Handle<TripObject_Battle> battle;
    Vec3 lastViewPosition;
    /// The length of the current life state, and the time spent in it.
    float delay = 0;
    float currentDelay = 0;
    bool showDeathEft = false;
    bool hasDeathTime = false;
    bool hasCountedRound = false;
    bool canAddActByStay = false;
    Refs<CardBaseActObject> tempActObjectList;
    Handle<CardDialogNode> dialogNode;
    DialogState _dialogState = DialogState::None;

    // CardUnit.cpp
    void followLattice();
    void unfollowLattice();
    void bindWidget();
    void releaseWidget();
    void setBusy(const char* reason, bool busy);
    void prepareDeal();
    void reportRoundHits();
    void returnToOwner();

    // CardUnitLife.cpp
    void registerLifeStates();
    void runWait();
    void updateWait(float dt);
    void leaveWait();
    void runAppear();
    void updateAppear(float dt);
    void placeAppearing(float share);
    void leaveAppear();
    void runStay();
    void updateStay();
    void leaveStay();
    void countRound();
    void runDeath();
    void updateDeath(float dt);
    void leaveDeath();
    void setDialogState(DialogState state);
    void updateDialog(float dt);
    void stopDialog();

    // CardUnitEffects.cpp
    void startAct();
    void updateAct(float dt);
    void stopAct();
    void CardDataOnAddAttachCardData(CardData* card);
    void CardDataOnRemoveAttachCardData(CardData* card);
    void CardDataOnAddTempActionDataAction(CardActionData* data);
    void removeAction(CardActionData* data);
    void CardDataOnAddMarkAffixesData(CardAffixesData* mark);
    void CardDataOnRemoveMarkAffixesData(CardAffixesData* mark);
    void CardDataOnAddTempCardActionDataByCardAction(CardData* owner, CardActionData* data);
    void CardDataOnRemoveTempCardActionDataByCardAction(CardData* owner, CardActionData* data);
    void OnLatticeAddCardActConfigAction(CardBaseActConfig* actConfig);
    void OnLatticeRemoveCardActConfigAction(CardBaseActConfig* actConfig);
    /// Null, and logged, when the effect has no class.
    Ref<CardBaseActObject> buildActObject(CardActionData* data, CardData* source);
    void dropMainAction(CardBaseActObject* effect);
    CardBaseActObject* findAlikeActObject(const CardBaseActConfig* actConfig) const;
    CardBaseActObject* findActObjectByActionData(const CardActionData* data) const;
};

/// How often the tag occurs on these pieces together.
int countTag(const Refs<CardUnit>& pieces, TagType tag);

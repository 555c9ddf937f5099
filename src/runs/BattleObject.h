#pragma once

#include "foundation/BaseObject.h"
#include "ui/IAutoAct.h"

class AbilityUnitActiveData;
class CardData;
class CardUnit;
class ChapterConfig;
class ChapterData;
class RelicData;
class SelectCardNode;
class TripBaseObject;
class TripData;

/// Plays one run on screen: shows the map, stays in the chosen node until its trip is over, and at the end
/// shows the result and returns to the menu. Each chapter type has a variant with its own map window and its
/// own test for the end of the run.
class BattleObject : public BaseObject, public IAutoAct {
public:
    struct BattleObjectStatus {
        static constexpr int None = 0;
        static constexpr int SelectTrip = 1;
        static constexpr int StayTrip = 2;
        static constexpr int BattleResultShow = 3;
        static constexpr int RemindComplete = 4;
        static constexpr int Over = 5;
    };

    enum class BattleResult { None, Fail, Success };

    /// A relic just taken, the pieces it brought, and how long they take to fly home.
    struct RelicGain {
        Ref<RelicData> relicData;
        Refs<CardData> cardDataList;
        float seconds = 0;
    };

    Ref<ChapterData> chapterData;
    /// The node being stayed in and its trip; both null on the map.
    Ref<TripData> enterTripData;
    Ref<TripBaseObject> currentTripObject;
    /// Added to the game's speed.
    int currentTimeScale = 0;
    bool skipAnimation = false;

    Event<> onCurrentTripDataChangeAction;
    Event<> onCurrentTimeScaleChangeAction;
    Event<> onSkipAnimationChangeAction;

    /// The controller of that class name, not yet started. Throws for an unknown name.
    static Ref<BattleObject> make(const std::string& className, ChapterData* run);

    explicit BattleObject(ChapterData* run);

    void init() override;
    void start() override;
    void update(float dt) override;
    void stop() override;
    void tryTriggerAuto() override;

    AbilityUnitActiveData* heroActiveData() const;
    ChapterConfig* chapterConfig() const;
    /// The node completed last.
    TripData* currentTripData() const;
    bool isSelectTripState() const { return baseState() == BattleObjectStatus::SelectTrip; }
    BattleResult battleResult() const { return _battleResult; }

    void tryEnterTripStay(TripData* trip);
    void tryCompleteTripData(TripData* trip);
    void completeBatte();
    void failBattle();
    /// Gives the run up, or with `false` returns to the menu and keeps it for later.
    void exitBattle(bool exit = true);

    void setCurrentTimeScale(int step);
    void setSkipAnimation(bool value);
    void playBgm();

    /// `clickedCell` may be null; the relic then arrives without a show.
    virtual RelicGain addRelicDataByRelicUI(SelectCardNode* clickedCell, RelicData* relic);

    // The piece that a merge makes: the base one level higher, with what the others had earned.
    /// Makes the merged piece, and cuts `pieces` down to those that it consumes besides `base`.
    Ref<CardData> getMergeDataByList(CardData* base, Refs<CardData>& pieces);
    Ref<CardData> getMergeDataByList(CardData* base, const Refs<CardUnit>& pieces);
    /// Chooses the base itself; null for no pieces.
    Ref<CardData> getMergeTargetData(Refs<CardData>& pieces);

protected:
    bool needStatusObject() const override { return true; }

    virtual void runSelectTrip() = 0;
    virtual void updateSelectTrip(float /*dt*/) {}
    virtual void leaveSelectTrip() = 0;
    /// For `runSelectTrip`: ends the run when its map is done, as a win only if that map was whole.
    void endRunIf(bool mapIsDone);

private:
    void runStayTrip();
    void updateStayTrip(float dt);
    void leaveStayTrip();
    void runBattleResultShow();
    void runRemindComplete();
    void runOver();

    void showResult(BattleResult result);
    void payStartPerk();
    void payRelicPerk();
    void noteCoinsSpent();

    BattleResult _battleResult = BattleResult::None;
};

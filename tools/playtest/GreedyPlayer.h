#pragma once

#include "playtest/Appraisal.h"

class AbilityUnitActiveData;
class AdventureEftConfig;
class AdventureSelectConfig;
class BattleObject;
class BattleTripCureUI;
class CardAffixesUI;
class CardDataUpgradeSelectUI;
class CardIronSmithUI;
class CardShopUI;
class RelicData;
class SelectCardUI;
class ShowBattlePackageUI;
class TripAdventureUI;
class TripData;

/// Plays a run as a sensible player would: it takes what looks best now, and plans nothing. It sees only what the
/// windows show, and works them through their own buttons.
class GreedyPlayer {
public:
    /// `favourite` is a build to lean towards, or null.
    GreedyPlayer(BattleObject* run, const CardGroupConfig* favourite);

    /// Does at most one thing. False when it has no opinion on what is on screen, which is then left to auto-play.
    bool act();

private:
    bool actInWindow();
    bool actInFight();
    bool actOnMap();

    void draft(SelectCardUI& window) const;
    void thin(ShowBattlePackageUI& window) const;
    void shop(CardShopUI& window) const;
    void train(CardDataUpgradeSelectUI& window) const;
    void enchant(CardIronSmithUI& window) const;
    void chooseAffixBearer(CardAffixesUI& window) const;
    void rest(BattleTripCureUI& window) const;
    void decide(TripAdventureUI& window) const;

    // Appeal is in coins: what the player would give for the thing.
    float appeal(ISelectCardData* entry) const;
    float appeal(const RelicData& relic) const;
    float appeal(const TripData& stop) const;
    float appeal(const AdventureSelectConfig& option) const;
    float appeal(const Refs<AdventureEftConfig>& effects) const;
    float appealOfHealing(float amount) const;

    Appraisal appraise() const;
    AbilityUnitActiveData& hero() const;
    float healthShare() const;

    BattleObject* run;
    const CardGroupConfig* favourite;
    /// The damage a round to be ready for, going by the enemies met so far.
    float threat = 0;
};

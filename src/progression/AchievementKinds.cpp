// The rules by which achievements judge reports. Most kinds share one of four: they add reports up, or
// wait for one that is large enough, and may listen only to pieces with a tag.

#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "data/UnlockTimeConfig.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Log.h"
#include "pieces/CardData.h"
#include "progression/AchievementData.h"
#include "progression/CardGroupData.h"
#include "progression/NpcDataRoot.h"
#include "progression/SimpleCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "units/AbilityUnitActiveData.h"

namespace {
/// The report as the kind needs it; null, logged, when it is of another sort.
template <class Check>
const Check* expectCheck(const AchievementData& record, const AchievementCheckData& check) {
    // The cast gives null for another subtype, so callers must test the result before they read
    // the extra fields.
    const auto* typed = dynamic_cast<const Check*>(&check);
    if (!typed)
        Log::error("AchievementData.tryAddCount传入类型错误，type:AchievementData_{}",
                   enumName(record.achievementType()));
    return typed;
}

// Sums the reports. With a target of 10 and reports of 4, progress goes 4, 8, then 10, since
// setValue caps the 12, and the third report completes it.
class AchievementData_AddValue : public AchievementData {
public:
    void tryAddCount(const AchievementCheckData& check) override {
        addValue(check.count);
        // Progress is read back after the cap, so a large report that overshoots arrives here as
        // exactly the target.
        if (currentValue() >= config->value)
            complete();
    }
};

/// Completes in one go, and keeps no progress until then.
class AchievementData_Goal : public AchievementData {
public:
    // The displayed progress jumps straight to the target, because complete sets the value before
    // it changes the state.
    void tryAddCount(const AchievementCheckData& check) override {
        if (isReached(check))
            complete();
    }

protected:
    virtual bool isReached(const AchievementCheckData& check) const = 0;
};

// Reports are judged one by one and not summed: with a target of 20, reports of 12 and 15 leave it
// open, and a single 20 completes it.
class AchievementData_CheckValue : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override { return check.count >= config->value; }
};

/// A rule that hears only of pieces with the configured tag.
template <class Rule>
class ForTaggedCards : public Rule {
    // Filters first and then leaves the judging to Rule. The base call is qualified with Rule::
    // because a plain tryAddCount would be virtual and land here again.
    void tryAddCount(const AchievementCheckData& check) override {
        const auto* report = expectCheck<AchievementCardCheckData>(*this, check);
        // A config without a tag lets nothing through, instead of counting each card.
        if (report && this->config->tag != TagType::none && report->cardData->hasTag(this->config->tag))
            Rule::tryAddCount(check);
    }
};

/// A rule that hears only of the configured pieces.
template <class Rule>
class ForListedCards : public Rule {
    // Works like ForTaggedCards, but matches the card's id against the configured list; an empty
    // list matches nothing.
    void tryAddCount(const AchievementCheckData& check) override {
        const auto* report = expectCheck<AchievementCardCheckData>(*this, check);
        if (report && contains(this->config->cards, report->cardData->id))
            Rule::tryAddCount(check);
    }
};

using AchievementData_TagAddValue = ForTaggedCards<AchievementData_AddValue>;
using AchievementData_TagCheck = ForTaggedCards<AchievementData_CheckValue>;

// Gives the type None a valid record that stays open whatever is reported.
class AchievementData_None : public AchievementData_Goal {
    bool isReached(const AchievementCheckData&) const override { return false; }
};

// Here a small count is the success: 0 passes and 1 does not. The target plays no part in the
// test.
class AchievementData_UnCostCoin : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override { return check.count <= 0; }
};

// The report is merely the moment to look. The answer comes from the NPC records of the profile,
// so the count is ignored and one NPC short of full keeps the goal open.
class AchievementData_FullNpcRelationShip : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override {
        return std::ranges::all_of(check.mainData->npcDataRoot()->dataList,
                                   [](const auto& npc) { return npc->isRelationShipFull(); });
    }
};

// Reads the unlock flags of the groups in the profile, so a report sent before the last flag is
// set does not complete it.
class AchievementData_UnlockAllCardGroup : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override {
        return std::ranges::all_of(check.mainData->chapterDataRoot()->cardGroupDataList,
                                   [](const auto& group) { return group->isUnlock; });
    }
};

class AchievementData_UseAllRelic : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override {
        // Advanced relics are exempt, so a locked one does not hold the goal back.
        return std::ranges::all_of(check.mainData->simpleCacheData()->relicDataList,
                                   [](const auto& relic) { return relic->unlock || relic->config->isAdvancedRelic(); });
    }
};

class AchievementData_UseAllCard : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override {
        return std::ranges::all_of(check.mainData->simpleCacheData()->cardDataList, [](const auto& card) {
            // Advanced cards and those marked playerEdite are exempt; the remaining cards must
            // have their unlock flag set.
            return card->unlock || card->config->isAdvancedCard() || card->config->playerEdite;
        });
    }
};

// Asks that each region that counts be complete, whatever the report's count says.
class AchievementData_KillAllBoss : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override {
        return std::ranges::all_of(check.mainData->simpleCacheData()->enemyRegionList, [](const auto& region) {
            const UnlockTimeConfig* season = region->config->unlockTimeConfig;
            // Regions with an id of 0 or below do not count, nor do those whose unlock time has
            // not come. A region without an unlockTimeConfig has no such excuse and must be
            // complete; the null test also guards the call after it.
            return region->id <= 0 || region->isComplete() || (season && !season->checkIsUnlock());
        });
    }
};

// Judges the cards on the field at the moment of the report, so nothing carries over from an
// earlier one.
class AchievementData_CardInField : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override {
        const auto* report = expectCheck<AchievementTripBattleCheckData>(*this, check);
        if (!report)
            return false;
        int tagged = 0;
        // This adds up tags and not cards: three cards whose countTag gives 2, 2 and 1 reach a
        // target of 5.
        for (const auto& unit : report->tripObject->getAllCardUnits())
            tagged += unit->cardData->countTag(config->tag);
        return tagged >= config->value;
    }
};

// Each listed card needs its own full number of copies. With cards 3 and 7 and a target of 2,
// three copies of 3 and one of 7 are not enough.
class AchievementData_OwnCards : public AchievementData_Goal {
    bool isReached(const AchievementCheckData& check) const override {
        const auto* report = expectCheck<AchievementOwnCardsData>(*this, check);
        if (!report)
            return false;
        // Cards of the wrong level are dropped before the count, so copies at different levels do
        // not add up when a level is asked for.
        const auto owned = filtered(report->activeData->getAllOwnCardData(/*containAttach=*/false),
                                    [this](const auto& card) { return hasWantedLevel(*card); });
        return std::ranges::all_of(config->cards, [&](int cardId) {
            return std::ranges::count_if(owned, [cardId](const auto& card) { return card->id == cardId; }) >=
                   config->value;
        });
    }

    // A configured level must match exactly, so level 2 rejects a card of level 3, and
    // needMaxLevel is then not looked at. Without either demand, any card passes.
    bool hasWantedLevel(const CardData& card) const {
        if (config->level != IC::NotFound)
            return card.level() == config->level;
        return !config->needMaxLevel || card.isMaxLevel();
    }
};

/// The target names a card group. Pieces that belong to no group at all do not matter.
class AchievementData_KillBossByOnlyCardGroup : public AchievementData_Goal {
    // The config's value serves as a group id here, not as an amount. An id that finds no group
    // leaves the goal open.
    bool isReached(const AchievementCheckData& check) const override {
        const auto* report = expectCheck<AchievementChapterCheckData>(*this, check);
        const CardGroupData* wanted = check.mainData->chapterDataRoot()->cardGroupDatas.get(config->value);
        if (!report || !wanted)
            return false;

        // Gathers the cards of the listed groups, unlocked or not, to tell a card of a rival group
        // from one that has no group.
        Refs<CardConfig> grouped;
        for (const auto& group : check.mainData->chapterDataRoot()->cardGroupDataList)
            appendAll(grouped, group->config->getAllCards());
        const Refs<CardConfig> allowed = wanted->config->getAllCards();
        // Say the wanted group holds cards 1 and 2, another holds 2 and 3, and 9 is in none.
        // Owning 1, 2 and 9 passes, since being allowed outweighs membership elsewhere; owning 3
        // fails.
        return std::ranges::all_of(
            report->chapterData->getAllOwnCardData(/*containAttach=*/false),
            [&](const auto& card) { return contains(allowed, card->config) || !contains(grouped, card->config); });
    }
};
} // namespace

// Picks the rule by the name of the enum value, so a row's text must equal that name exactly.
// Several types share a class, and their records differ by config alone. A type without a row gets
// null, which AchievementDataRoot logs and leaves out.
Ref<AchievementData> AchievementData::createOfType(AchievementType type) {
    using Table = ClassTable<AchievementData>;
    // Static, so the table is built on the first call and reused for later records.
    static const Table kinds{
        Table::row<AchievementData_None>("None"),
        Table::row<AchievementData_AddValue>("KillEnemy"),
        Table::row<AchievementData_AddValue>("GameOver"),
        Table::row<AchievementData_AddValue>("KillEliteEnemy"),
        Table::row<AchievementData_AddValue>("KillBoss"),
        Table::row<AchievementData_CheckValue>("ArriveChapter"),
        Table::row<AchievementData_CheckValue>("PassChapter"),
        Table::row<AchievementData_AddValue>("Revive"),
        Table::row<AchievementData_AddValue>("SendGift"),
        Table::row<AchievementData_FullNpcRelationShip>("FullNpcRelationShip"),
        Table::row<AchievementData_CheckValue>("CostCoinByOnceShop"),
        Table::row<AchievementData_CheckValue>("CardCountByAffixes"),
        Table::row<AchievementData_AddValue>("WinCoinByBet"),
        Table::row<AchievementData_AddValue>("UpgradeCount"),
        Table::row<AchievementData_AddValue>("CostHpByDevil"),
        Table::row<AchievementData_AddValue>("CureByRelic"),
        Table::row<AchievementData_AddValue>("BlockHurtByRelic"),
        Table::row<AchievementData_CheckValue>("EnemyUnAtkCount"),
        Table::row<AchievementData_AddValue>("CostCoinByReduceHurt"),
        Table::row<AchievementData_UseAllRelic>("UseAllRelic"),
        Table::row<AchievementData_AddValue>("GetCardCountByUnit"),
        Table::row<AchievementData_CheckValue>("CardCountByBattleStart"),
        Table::row<AchievementData_CheckValue>("CureByRound"),
        Table::row<AchievementData_CheckValue>("ZeroEnemyAtk"),
        Table::row<AchievementData_UnlockAllCardGroup>("UnlockAllCardGroup"),
        Table::row<AchievementData_UseAllCard>("UseAllCard"),
        Table::row<AchievementData_KillAllBoss>("KillAllBoss"),
        Table::row<AchievementData_UnCostCoin>("UnCostCoin"),
        Table::row<AchievementData_TagAddValue>("CardMergeCount"),
        Table::row<AchievementData_TagCheck>("SingleCardDamage"),
        Table::row<AchievementData_TagAddValue>("KillCard"),
        Table::row<AchievementData_CardInField>("CardInField"),
        Table::row<AchievementData_OwnCards>("OwnCards"),
        Table::row<AchievementData_KillBossByOnlyCardGroup>("KillBossByOnlyCardGroup"),
        Table::row<ForListedCards<AchievementData_AddValue>>("AddUnitByCard"),
        Table::row<ForListedCards<AchievementData_CheckValue>>("AtkCountOnRound"),
        Table::row<AchievementData_CheckValue>("CriticalCountOnRound"),
        Table::row<AchievementData_TagCheck>("DamageValueOneRound"),
        Table::row<AchievementData_TagAddValue>("HurtTargetCount"),
        Table::row<AchievementData_CheckValue>("ArriveStage"),
    };
    // The lookup comes before make so that an unlisted type ends in null here.
    return kinds.contains(enumName(type)) ? kinds.make(enumName(type)) : nullptr;
}

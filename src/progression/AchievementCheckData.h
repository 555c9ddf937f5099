/*
 * Carries the facts of one game event to the achievement rules. The rules take the base type, and
 * those that need more than the count cast it down to the subtype they expect, so the sender must
 * build the subtype that fits the achievement type. The pointers are plain references that nothing
 * here frees; what they point to must outlive the report.
 */
#pragma once

class AbilityUnitActiveData;
class CardData;
class ChapterData;
class EducationData;
class TripObject_Battle;

/// What one report to the achievements carries. It lives only for the length of the report.
struct AchievementCheckData {
    EducationData* mainData;
    int count;

    AchievementCheckData(EducationData* service, int reportedCount) : mainData(service), count(reportedCount) {}
    // Besides clean destruction, this makes the type polymorphic, which the dynamic_cast in
    // expectCheck requires.
    virtual ~AchievementCheckData() = default;
};

struct AchievementTripBattleCheckData : AchievementCheckData {
    TripObject_Battle* tripObject;

    AchievementTripBattleCheckData(EducationData* service, int reportedCount, TripObject_Battle* fight)
        : AchievementCheckData(service, reportedCount), tripObject(fight) {}
};

struct AchievementChapterCheckData : AchievementCheckData {
    ChapterData* chapterData;

    AchievementChapterCheckData(EducationData* service, int reportedCount, ChapterData* chapter)
        : AchievementCheckData(service, reportedCount), chapterData(chapter) {}
};

struct AchievementCardCheckData : AchievementCheckData {
    CardData* cardData;

    AchievementCardCheckData(EducationData* service, int reportedCount, CardData* card)
        : AchievementCheckData(service, reportedCount), cardData(card) {}
};

struct AchievementOwnCardsData : AchievementCheckData {
    AbilityUnitActiveData* activeData;

    AchievementOwnCardsData(EducationData* service, int reportedCount, AbilityUnitActiveData* hero)
        : AchievementCheckData(service, reportedCount), activeData(hero) {}
};

/*
 * Builds the description of an entry and cuts long text into pages. withBonuses appends coloured
 * lines, taken from the live unit if there is one and otherwise from the piece's lasting values.
 * These lines count towards the page length if the result is then passed to splitIntoPages.
 */
#include "screens/widgets/EntryDescription.h"

#include "board/CardUnit.h"
#include "data/LocalizedUtils.h"
#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"
#include "pieces/CardData.h"

#include <cmath>

namespace {

// Each template closes the tags it opens, so a page break between lines cannot cut through one of
// these colours.
constexpr const char* ExtraAttackLine = "<color=#A64D64>额外攻击力：<color=#FF6600>{0}</color></color>";
constexpr const char* AttackRateLine = "<color=#A64D64>当前攻击倍率：<color=#FF6600>{0}</color></color>";
constexpr const char* CriticalRateLine = "<color=#A64D64>当前暴击率：<color=#FF6600>{0}%</color></color>";
constexpr const char* CriticalDamageLine = "<color=#A64D64>当前暴击伤害：<color=#FF6600>{0}%</color></color>";
constexpr const char* DefenceRateLine = "<color=#A64D64>当前护甲倍率：<color=#FF6600>{0}%</color></color>";

/// What a critical hit multiplies damage by before any bonus.
constexpr float PlainCriticalDamage = 2;
constexpr size_t MaxLinesPerPage = 8;

std::string bigNumberLine(const char* key, float value) {
    // Rounds before formatting; in the default rounding mode a tie goes to the even number, so 2.5
    // becomes 2.
    return "\n" + LocalizedUtils::Format(key, ObjectConvert::toMPString(std::nearbyint(value)));
}

std::string percentLine(const char* key, float rate) {
    return "\n" + LocalizedUtils::Format(key, std::nearbyint(rate * 100));
}

std::string liveBonuses(CardUnit& unit) {
    std::string lines;
    // A unit without attack gets none of the attack or critical lines, even when those bonuses
    // exist.
    if (unit.getAtkValue(unit.cardData) > 0) {
        if (unit.extraAtkValue() > 0)
            lines += bigNumberLine(ExtraAttackLine, unit.extraAtkValue());
        if (unit.atkRate() > 1)
            lines += bigNumberLine(AttackRateLine, unit.atkRate());
        if (unit.criticalRate() > 0)
            lines += percentLine(CriticalRateLine, unit.criticalRate());
        if (unit.criticalDamage() > PlainCriticalDamage)
            lines += percentLine(CriticalDamageLine, unit.criticalDamage());
    }
    if (unit.defenceRate() > 1 && unit.getDefenceValue(unit.cardData) > 0)
        lines += bigNumberLine(DefenceRateLine, unit.defenceRate() * 100);
    // The leading line break of each part lets the result be appended directly, and no bonus gives
    // an empty string.
    return lines;
}

// These values are additions to a base, while the live ones are totals. That is why the tests
// compare with 0 and the base is added for display: a critical bonus of 0.5 becomes 2.5 and prints
// as 250%.
std::string lastingBonuses(const CardData& piece) {
    std::string lines;
    if (piece.finalExtraAtkValue() > 0)
        lines += bigNumberLine(ExtraAttackLine, piece.finalExtraAtkValue());
    if (piece.finalAtkRate() > 0)
        lines += bigNumberLine(AttackRateLine, piece.finalAtkRate() + 1);
    if (piece.finalCriticalDamage() > 0)
        lines += percentLine(CriticalDamageLine, PlainCriticalDamage + piece.finalCriticalDamage());
    return lines;
}

} // namespace

std::string EntryDescription::withBonuses(ISelectCardData& entry, CardUnit* unit) {
    // A unit takes precedence, so live and lasting bonuses are never listed together.
    if (unit)
        return entry.selectDesc() + liveBonuses(*unit);
    if (const auto* piece = as<CardData>(&entry))
        return entry.selectDesc() + lastingBonuses(*piece);
    return entry.selectDesc();
}

std::vector<std::string> EntryDescription::splitIntoPages(const std::string& text) {
    const std::vector<std::string> lines = StringConvert::split(text, '\n');
    if (lines.size() <= MaxLinesPerPage)
        return {text};
    // Halves the line count until it fits, which gives pages of 4 to 8 lines. For 20 lines it goes
    // to 10 and then 5, making four pages; 9 lines give 4, so the third page holds one line and
    // three blanks.
    size_t linesPerPage = lines.size();
    while (linesPerPage > MaxLinesPerPage)
        linesPerPage /= 2;

    std::vector<std::string> pages;
    for (size_t first = 0; first < lines.size(); first += linesPerPage) {
        std::string& page = pages.emplace_back();
        // Blank lines fill the last page, so that the text does not jump when the page is turned.
        for (size_t i = first; i < first + linesPerPage; ++i)
            page += (page.empty() ? "" : "\n") + (i < lines.size() ? lines[i] : " ");
    }
    return pages;
}

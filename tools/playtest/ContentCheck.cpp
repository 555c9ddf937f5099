/*
 * Looks through the content of a booted game and gathers every complaint instead of stopping at
 * the first. One ContentChecker does a single pass: it reads the text table, walks each JSON
 * module of the asset map, and then asks the game's own config objects for their descriptions. The
 * text table comes first because the walk looks texts up in it, and the totals come last because
 * the walk collects the kinds that they count. Parsed modules are kept, since a reference in one
 * module is looked up in another.
 */
#include "playtest/ContentCheck.h"

#include "data/CacheManager.h"
#include "data/Csv.h"
#include "engine/draw/Font.h"
#include "engine/draw/RichText.h"
#include "engine/io/Json.h"
#include "engine/io/Resources.h"
#include "foundation/ObjectConvert.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardConfig.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/AchievementData.h"
#include "progression/AchievementDataRoot.h"
#include "relics/RelicConfig.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicMissionConfig.h"
#include "root/EducationData.h"
#include "runs/AdventureConfig.h"
#include "runs/AdventureConfigRoot.h"
#include "units/AbilityUnitActConfig.h"
#include "units/AbilityUnitConfig.h"
#include "units/AbilityUnitConfigRoot.h"

#include <map>
#include <set>

namespace {

/// One collection of records: the module that holds it, and its key there.
struct Collection {
    std::string module;
    std::string key = "config";
};

// These stand above the two tables because the tables copy them, and the constants of a file are
// built from top to bottom.
const Collection Pieces{"card"};
const Collection Relics{"relic"};
const Collection Units{"abilityUnit"};
const Collection Trips{"trip"};

const std::vector<std::pair<std::string, Collection>> CountedCollections{
    {"cardGroups", {"chapter", "cardGroup"}},
    {"pieces", Pieces},
    {"relics", Relics},
    {"missions", {"relic", "mission"}},
    {"regions", {"abilityUnit", "enemyRegion"}},
    {"units", Units},
    {"affixes", {"cardAffixes"}},
    {"bossRewards", {"bossReward"}},
    {"adventures", {"adventure"}},
    {"characters", {"npc"}},
    {"talents", {"capability"}},
    {"achievements", {"achievement"}},
    {"trips", Trips},
    {"chapters", {"chapter"}},
};

/// Keys whose whole numbers, however deep in lists, are ids of a collection.
const std::vector<std::pair<std::string_view, Collection>> References{
    {"initCard baseDealPool rewardCardPool sourceCards evolveCards unlockCards cards other random hero baseCard "
     "unDirectShowCards cardId targetCard targetCards card1 card2 card3 sourceList targetList",
     Pieces},
    {"relic missionLv", Relics},
    {"enemy", Units},
    {"enemyGroup", {"abilityUnit", "enemyGroup"}},
    {"enemyRegion", {"abilityUnit", "enemyRegion"}},
    {"trip pretrip fixedTrip battle other_0 other_1", Trips},
    {"adventure", {"adventure"}},
    {"capability", {"npc", "capability"}},
};

// The spaces on both sides make only whole words match: "card" is not found in "cards card1". An
// empty word is not found either, as long as the list has single spaces, so values at the top of a
// module refer to nothing.
bool holdsWord(std::string_view words, const std::string& word) {
    return fmt::format(" {} ", words).find(" " + word + " ") != std::string::npos;
}

bool isAscii(const std::string& text) {
    // The byte must be unsigned: where char is signed, bytes from 0x80 up would be negative and
    // pass for ASCII.
    return std::ranges::all_of(text, [](unsigned char byte) { return byte < 0x80; });
}

// Keeps each placeholder from its brace up to the first bar or closing brace, so "{0|a} of {1}"
// gives "{0" and "{1". What follows a bar may thus differ between languages. Being a set, it also
// ignores order and repeats: "{1}/{0}" matches "{0} of {1}". If nothing closes the brace, the rest
// of the text is taken.
std::set<std::string> placeholdersOf(const std::string& text) {
    std::set<std::string> found;
    for (auto open = text.find('{'); open != std::string::npos; open = text.find('{', open + 1))
        found.insert(text.substr(open, text.find_first_of("|}", open) - open));
    return found;
}

class ContentChecker {
public:
    ContentReport run() {
        checkTextTable();
        for (const auto& [fileName, bundle] : CacheManager::Instance()->assetBundlePaths)
            if (fileName.ends_with(".json"))
                checkModule(fileName.substr(0, fileName.rfind('.')));
        checkDescriptions(*EducationData::Instance());

        for (const auto& [name, collection] : CountedCollections)
            report.counts[name] = records(collection).size();
        report.counts["effectKinds"] = effectKinds.size();
        report.counts["relicKinds"] = relicKinds.size();
        report.counts["enemySkills"] = skillKinds.size();
        report.counts["texts"] = textKeys.size();
        return report;
    }

private:
    template <class... Args>
    void complain(fmt::format_string<Args...> format, Args&&... args) {
        report.problems.push_back(fmt::format(format, std::forward<Args>(args)...));
    }

    // Parses a module on first use and keeps it. One that cannot be loaded is kept as an empty
    // value, so it is not tried again. The reference stays good while further modules are added,
    // because a std::map does not move its entries; the walk depends on this, as it holds one
    // module while its references load others.
    const Value& module(const std::string& name) {
        if (!modules.contains(name))
            if (const auto* asset = CacheManager::loadResourceByAssetBundle<TextAsset>(name + ".json"))
                modules[name] = Json::parse(asset->text);
        return modules[name];
    }

    Dictionary records(const Collection& collection) {
        return module(collection.module).dictionary().at(collection.key).dictionary();
    }

    // The first column is the key, and it goes through the same checks as the translations beside
    // it. The column's heading tells the complaint which language is at fault.
    void checkTextTable() {
        auto rows = FileUtils::ConvertStringToCsv(Resources::read("Localization/Localization.csv").value_or(""));
        const DataTable table = FileUtils::CSVToDataTable(rows);
        for (const auto& row : table.rows) {
            textKeys.insert(row.front());
            for (std::size_t column = 0; column < row.size(); ++column)
                checkText(row.front(), row[column], table.columns[column]);
        }
    }

    void checkText(const std::string& key, const std::string& text, const std::string& language) {
        if (text.empty())
            complain("\"{}\" has no {} text", key, language);
        else if (placeholdersOf(text) != placeholdersOf(key))
            complain("\"{}\" has other placeholders in {}", key, language);
        // Looks at the parsed characters rather than the raw text, and passes over control
        // characters such as line breaks, which need no glyph. A missing glyph is reported each
        // time it occurs in the text.
        for (const char32_t character : RichText::parse(text).characters)
            if (character >= U' ' && !Font::main().has(character))
                complain("\"{}\" needs U+{:04X}, which the typeface lacks", text, static_cast<unsigned>(character));
    }

    void checkModule(const std::string& name) {
        // Must be set before the walk, since the complaints name this module and some keys mean
        // different things in different modules.
        currentModule = name;
        walk("", module(name));
    }

    /// Visits every number and text with the key that it stands under; ids that serve as keys are looked past.
    void walk(const std::string& key, const Value& value) {
        // The items of a list keep the list's own key, so in "cards": [[101], [102]] both numbers
        // are checked as "cards".
        for (const Value& item : value.list())
            walk(key, item);
        // An inner key takes over from the outer one, except beneath missionLv, where it is an id
        // and not a field name. In "missionLv": {"3": 201} the 201 is therefore still checked as
        // missionLv.
        for (const auto& [innerKey, inner] : value.dictionary())
            walk(key == "missionLv" ? key : innerKey, inner);
        noteKind(key, value.dictionary());

        if (const auto* id = value.getIf<std::int64_t>())
            checkReference(key, *id);
        else if (const auto* text = value.getIf<std::string>())
            checkName(key, *text);
    }

    // The first branch that fits wins, so one record adds to one set at most. The sets keep
    // distinct kinds, and their sizes are what the report counts.
    void noteKind(const std::string& key, const Dictionary& record) {
        const std::string type = ObjectConvert::toString(record.at("type"));
        if (record && (key == "action" || key == "sub"))
            effectKinds.insert(type);
        else if (key == "act" && record.contains("type"))
            skillKinds.insert(type);
        else if (currentModule == Relics.module && record.contains("eftType"))
            relicKinds.insert(ObjectConvert::toString(record.at("eftType")));
    }

    void checkReference(const std::string& key, std::int64_t id) {
        // Ids are numbers where they are referred to but text where they serve as keys of a
        // collection, hence the conversion: 101 is looked up as "101".
        const auto require = [&](const Collection& collection) {
            if (!records(collection).contains(std::to_string(id)))
                complain("{}.json: \"{}\" names {}, which {}.json lacks", currentModule, key, id, collection.module);
        };
        // This key is not in the References table because its meaning depends on the module: a
        // trip in chapter, a unit elsewhere.
        if (key == "boss")
            require(currentModule == "chapter" ? Trips : Units);
        for (const auto& [keys, collection] : References)
            if (holdsWord(keys, key))
                require(collection);
    }

    // Under the picture and sound keys a text must name an asset with one of three endings. Under
    // other keys, a text with characters beyond ASCII must be a key of the text table. Plain ASCII
    // text there is passed over, as nothing tells it from an internal name.
    void checkName(const std::string& key, const std::string& text) {
        const auto isAsset = [&](const char* suffix) {
            return CacheManager::Instance()->assetBundlePaths.contains(text + suffix);
        };
        if (holdsWord("url icon bg story bgm", key)) {
            if (!isAsset(".png") && !isAsset(".ogg") && !isAsset("_SkeletonData.asset"))
                complain("{}.json: there is no asset \"{}\"", currentModule, text);
        } else if (!isAscii(text) && !textKeys.contains(text)) {
            complain("{}.json: \"{}\" is not in the text table", currentModule, text);
        }
    }

    // A single opening brace left in the text is enough for a complaint, since by now the values
    // should have taken the place of the placeholders.
    void checkFilled(std::string_view what, int id, const std::string& text) {
        if (text.empty() || !placeholdersOf(text).empty())
            complain("{} {} is described as \"{}\"", what, id, text);
    }

    // Uses the same calls that build descriptions for the game's objects, so it covers the filling
    // in of values, which the walk over raw JSON cannot see.
    void checkDescriptions(const EducationData& data) {
        for (CardConfig* piece : data.cardConfigRoot()->configList)
            checkFilled("piece", piece->id, piece->getCardData()->selectDesc());
        for (CardAffixesConfig* affix : data.cardAffixesConfigRoot()->configList)
            checkFilled("affix", affix->id, affix->getAffixesData(1)->selectDesc());
        for (const RelicConfig* relic : data.relicConfigRoot()->configList) {
            checkFilled("relic", relic->id, relic->name() + relic->getDesc(1));
            relic->checkConfig();
        }
        for (const RelicMissionConfig* mission : data.relicConfigRoot()->missionConfigList)
            checkFilled("mission", mission->id, mission->getDesc(0));
        for (const AbilityUnitConfig* unit : data.abilityUnitConfigRoot()->configList)
            for (const AbilityUnitActConfig* act : unit->actConfigList)
                checkFilled("a skill of unit", unit->id, act->getDesc());
        for (const AchievementData* achievement : data.achievementDataRoot()->dataList)
            checkFilled("achievement", achievement->id, achievement->selectDesc());
        for (const AdventureConfig* adventure : data.adventureConfigRoot()->configList)
            checkAdventure(*adventure);
    }

    void checkAdventure(const AdventureConfig& adventure) {
        for (const AdventureSelectConfig* option : adventure.selectList) {
            // The two parts are joined, so an option may leave one of them empty but not both.
            checkFilled("an option of adventure", adventure.id, option->getDesc1() + option->getDesc2());
            for (const AdventureSelectResultConfig* result : option->resultList)
                checkFilled("a result of adventure", adventure.id, result->getDesc());
        }
    }

    ContentReport report;
    std::map<std::string, Value> modules;
    // The module being walked; stale once the walks are over, so the description checks do not use
    // it.
    std::string currentModule;
    std::set<std::string> textKeys, effectKinds, relicKinds, skillKinds;
};

} // namespace

ContentReport checkContent() {
    return ContentChecker().run();
}

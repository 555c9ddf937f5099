/*
 * Builds the config of a map node kind from its entry and answers what the rest of the game asks
 * of it: name, icon, weight, and whether a run may use it. make() chooses the subclass, whose
 * constructor supplies the icon and description key, and then initializes it.
 */
#include "runs/TripConfig.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Lists.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/TripConfigs.h"
#include "runs/TripData_Battle.h"

namespace {

constexpr int DefaultTripWeight = 100;

} // namespace

Ref<TripConfig> TripConfig::make(const Value& key, const Dictionary& parameters) {
    using Table = ClassTable<TripConfig>;
    // The start node has its own row because TripKinds.def also produces trip objects, and each
    // name listed there needs both classes.
    static const Table table{
        Table::row<TripConfig_Start>("TripConfig_Start"),
#define TRIP_KIND(Name) Table::row<TripConfig_##Name>("TripConfig_" #Name),
#include "runs/TripKinds.def"
    };
    auto kind = table.make("TripConfig_" + DictionaryConvert::stringValue(parameters, "type"));
    kind->initialize(key, parameters);
    return kind;
}

TripConfig::TripConfig(std::string ownIcon, std::string descKey)
    : _ownIcon(std::move(ownIcon)), _descKey(std::move(descKey)) {}

void TripConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    type = stringValue(parameters, "type");
    _name = stringValue(parameters, "name");
    // Without an entry the level is -1, so a record level of 0 or more passes this test.
    unlockLv = intValue(parameters, "unlockLv", -1);
    url = _ownIcon.empty() ? stringValue(parameters, "url") : _ownIcon;
    // A missing weight becomes 100, while 0 or a negative one becomes 1, so a configured kind
    // keeps some chance of being drawn.
    _weight = std::max(intValue(parameters, "weight", DefaultTripWeight), 1);
}

std::string TripConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

Sprite* TripConfig::icon() const {
    return CacheManager::loadSpriteByAssetBundle(url);
}

std::string TripConfig::selectDesc() const {
    return LocalizedUtils::StringForKey(_descKey);
}

Ref<TripData> TripConfig::getTrigData(const Dictionary& saved) {
    return SavedRecord::makeRecord<TripData>(saved, this);
}

bool TripConfig::checkCanAddData(const ChapterData* run) const {
    return run->recordLevel() >= unlockLv &&
           contains(EducationData::Instance()->chapterDataRoot()->getUnlockTrips(), type);
}

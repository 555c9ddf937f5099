/*
 * Reads one goal's definition from its dictionary, handing over a fallback where a missing key
 * needs a meaning of its own.
 */
#include "progression/AchievementConfig.h"

void AchievementConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    achievementType = enumValue(parameters, "type", AchievementType::None);
    name = stringValue(parameters, "name");
    desc = stringValue(parameters, "desc");
    steamDesc = stringValue(parameters, "steamDesc");
    url = stringValue(parameters, "url", "achievementIcon");
    value = intValue(parameters, "value");
    // Under the fallback none, the ForTaggedCards rules ignore their reports.
    tag = enumValue(parameters, "tag", TagType::none);
    cards = intListValue(parameters, "cards");
    level = intValue(parameters, "level", IC::NotFound);
    needMaxLevel = boolValue(parameters, "needMaxLevel");
}

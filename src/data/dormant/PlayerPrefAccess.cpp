/*
 * Keeps the whole store as one JSON text under saveKey: opening parses it into _datas, and saving
 * stamps the time and writes everything back.
 */
#include "data/dormant/PlayerPrefAccess.h"

#include "data/NTPManager.h"
#include "engine/core/Numbers.h"
#include "engine/io/Json.h"
#include "engine/io/Preferences.h"
#include "foundation/IC.h"

void PlayerPrefAccess::openDBAsync(const std::function<void()>& completion) {
    _datas = asTexts(Json::parse(Preferences::getString(saveKey)).dictionary());
    // Runs before openDBAsync returns.
    completion();
}

void PlayerPrefAccess::clearDB() {
    Preferences::deleteAll();
    saveByUpdate = true;
}

bool PlayerPrefAccess::saveDB() {
    // An empty store counts as saved and leaves the stored text untouched.
    if (_datas.empty())
        return true;
    _datas[LastSaveTimeKey] = std::to_string(roundToInt(NTPManager::Instance()->millisecondTime() / IC::OneMinute));
    Preferences::setString(saveKey, Json::write(_datas));
    return Preferences::save();
}

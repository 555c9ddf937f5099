/*
 * Keeps texts by key in memory and decides when they are written out. Changes only raise
 * saveByUpdate; update, called with the time passed, then has the derived store write everything
 * through saveDB.
 */
#include "data/IDatabaseAccess.h"

#include "engine/core/Log.h"
#include "engine/io/Json.h"
#include "foundation/DictionaryConvert.h"

std::string IDatabaseAccess::getValue(const std::string& key) const {
    return DictionaryConvert::stringValue(_datas, key);
}

void IDatabaseAccess::setValue(const std::string& key, const std::string& value) {
    _datas[key] = value;
    saveByUpdate = true;
}

void IDatabaseAccess::removeValue(const std::string& key) {
    _datas.erase(key);
    saveByUpdate = true;
}

Dictionary IDatabaseAccess::exportDB() const {
    return DictionaryConvert::copy(_datas);
}

void IDatabaseAccess::update(float dt) {
    constexpr float RetrySeconds = 3;
    // Counts down even when nothing has changed, so a later change does not wait longer than
    // needed.
    _retryDelay = std::max(_retryDelay - dt, 0.0f);
    if (!saveByUpdate || _retryDelay > 0)
        return;

    const bool saved = saveDB();
    // _failing still tells of the previous attempt, so a row of failures is reported once, and
    // again only after a success in between.
    if (!saved && !_failing)
        Log::error("The game cannot be saved just now. It will keep trying.");
    saveByUpdate = _failing = !saved;
    _retryDelay = saved ? 0 : RetrySeconds;
}

bool IDatabaseAccess::flush() {
    // With the delay cleared, a step of no time goes straight to the write.
    _retryDelay = 0;
    update(0);
    return !saveByUpdate;
}

Dictionary IDatabaseAccess::asTexts(const Dictionary& values) {
    Dictionary texts;
    for (const auto& [key, value] : values)
        texts[key] = value.dictionary() || value.list() ? Json::write(value) : ObjectConvert::toString(value);
    return texts;
}

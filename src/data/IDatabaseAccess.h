#pragma once

#include "engine/io/Value.h"

#include <functional>

/// A store of texts by key, in which the player database keeps one value for each saved module.
class IDatabaseAccess : public Object {
public:
    static constexpr const char* LastSaveTimeKey = "lastSaveTime";

    /// A value changed since the last write.
    bool saveByUpdate = false;

    virtual bool hasDemoFile() const { return false; }
    /// Reads the stored values and runs the completion before it returns.
    virtual void openDBAsync(const std::function<void()>& completion) = 0;
    virtual void closeDB() {}
    virtual void clearDB() = 0; // Dormant.
    /// False when the values could not be written.
    virtual bool saveDB() = 0;

    /// Empty when there is none.
    std::string getValue(const std::string& key) const;
    void setValue(const std::string& key, const std::string& value);
    void removeValue(const std::string& key); // Dormant.
    Dictionary exportDB() const;              // Dormant.
    /// Writes when something changed. After a failure the values stay marked for a later attempt.
    void update(float dt);
    /// An update that does not wait for its turn after a failure. True when nothing is left unwritten.
    bool flush();
    bool isFailing() const { return _failing; }

    /// An older copy of a value that turned out to be damaged; empty when there is none.
    virtual std::string getBackupValue(const std::string& /*key*/) const { return {}; }
    /// The stored values were not read whole: from now on a write fails until they have been put aside.
    virtual void keepDamagedCopy() {}

protected:
    static Dictionary asTexts(const Dictionary& values);

    Dictionary _datas;

private:
    bool _failing = false;
    float _retryDelay = 0;
};

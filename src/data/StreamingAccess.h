#pragma once

#include "data/IDatabaseAccess.h"

#include <filesystem>
#include <optional>
#include <set>

/// The save slots: one JSON file and one backup each, in the folder "GameData". Making the store
/// chooses the slot that was played or picked last. No failure of a file stops it or loses another.
class StreamingAccess : public IDatabaseAccess {
public:
    static constexpr const char* DemoFileName = "Demo";

    /// The open slot's name.
    std::string currentFileName;
    bool loadBackUpFile = false;

    static std::filesystem::path savePath();
    static std::filesystem::path demoSavePath();
    static std::filesystem::path getFullPathByFileName(const std::string& name);
    std::filesystem::path fullPath() const { return getFullPathByFileName(currentFileName); }

    bool hasDemoFile() const override;
    void openDBAsync(const std::function<void()>& completion) override;
    void clearDB() override;
    bool saveDB() override;
    std::string getBackupValue(const std::string& key) const override;
    void keepDamagedCopy() override;

    static std::vector<std::string> fileNameList();
    /// The slot's members, its module values still enciphered; null when neither file can be read.
    static Dictionary getFileDataByFileName(const std::string& name);
    /// Makes a slot, new or old, the one that opens at the next start. False when that failed.
    bool saveTargetFile(const std::string& name);
    /// Deletes the slot's file and leaves its backup. False when the file is still there.
    bool delectSaveFile(const std::string& name);

protected:
    void onCreate() override;

private:
    void adoptDemoSave() const;
    void chooseSlot();
    bool ownsSlot() const;
    bool wouldHideProgress() const;

    /// The latest time stamp of any other slot, which this slot's must exceed to open next time.
    std::int64_t _newestOtherTime = 0;
    /// The stamp of another slot picked for the next start, which this one must then stay below.
    std::optional<std::int64_t> _pickedTime;
    /// Digests of all that this store read from a slot's file or wrote there. What else a file holds is not its own.
    std::set<std::size_t> _ownTexts;
    /// The files that were not read whole, and of which no copy is kept yet.
    std::vector<std::filesystem::path> _damagedFiles;
    bool _deleted = false;
};

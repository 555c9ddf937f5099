#include "data/StreamingAccess.h"

#include "data/CustomGlobalConfig.h"
#include "data/FileUtils.h"
#include "data/NTPManager.h"
#include "engine/core/Numbers.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "foundation/DictionaryConvert.h"
#include "foundation/StringConvert.h"

namespace {
constexpr std::string_view SlotExtension = ".save";
constexpr const char* DefaultSlot = "Player1";

std::filesystem::path slotPath(const std::string& name) {
    return StreamingAccess::getFullPathByFileName(name);
}
std::filesystem::path backupPath(const std::string& name) {
    return StreamingAccess::savePath() / (name + ".savebackup");
}

/// The members of one file; null when it is unreadable.
struct SlotContents {
    Dictionary members = nullptr;
    std::int64_t time = 0;
    bool fromBackup = false;
};

SlotContents readSlotFile(const std::filesystem::path& file) {
    const Dictionary members = Json::parse(FileUtils::readFileStrByStream(file)).dictionary();
    try {
        return {members, DictionaryConvert::longValue(members, IDatabaseAccess::LastSaveTimeKey)};
    } catch (const ConversionError&) {
        return {};
    }
}

/// A deleted slot leaves its backup behind, so the backup only stands in for a file that exists.
SlotContents readSlot(const std::string& name) {
    SlotContents slot = readSlotFile(slotPath(name));
    if (slot.time > 0 || !Files::exists(slotPath(name)))
        return slot;
    SlotContents backup = readSlotFile(backupPath(name));
    backup.fromBackup = true;
    return backup.time > 0 || !slot.members ? backup : slot;
}

void setSlotAside(const std::string& name) {
    Log::error("The save {} and its backup are both unreadable. They are kept under another name.", name);
    std::error_code ignored;
    for (const auto& file : {backupPath(name), slotPath(name)})
        std::filesystem::rename(file, Files::damagedName(file), ignored);
}

std::int64_t newestTimeExcept(const std::string& name) {
    std::int64_t newest = 0;
    for (const std::string& other : StreamingAccess::fileNameList())
        if (other != name)
            newest = std::max(newest, readSlot(other).time);
    return newest;
}

/// The clock, unless a tie or a clock that was set back would let another slot win.
std::int64_t timeAfter(std::int64_t newestOtherTime) {
    return std::max(toInt64(roundHalfEven(NTPManager::Instance()->millisecondTime())),
                    saturatingAdd(newestOtherTime, 1));
}

std::size_t digestOf(const std::string& text) {
    return std::hash<std::string>{}(text);
}

/// A folder that is not there yet can hold no slot, but one that may not be listed can.
bool canBeListed(const std::filesystem::path& folder) {
    std::error_code failure;
    const std::filesystem::directory_iterator listing(folder, failure);
    return !failure || failure == std::errc::no_such_file_or_directory;
}

bool writeSlotFile(const std::filesystem::path& file, const std::string& text) {
    return FileUtils::writeFileByStream(file.parent_path(), file.filename(), text);
}

bool writeSlotAndBackup(const std::string& name, const std::string& text) {
    // A new slot must never exist beside the backup of a deleted game.
    if (!Files::exists(slotPath(name)))
        return writeSlotFile(backupPath(name), text) && writeSlotFile(slotPath(name), text);
    return writeSlotFile(slotPath(name), text) && writeSlotFile(backupPath(name), text);
}
} // namespace

std::filesystem::path StreamingAccess::savePath() {
    return CustomGlobalConfig::persistentDataPath() / "GameData";
}
std::filesystem::path StreamingAccess::demoSavePath() {
    return savePath() / DemoFileName / "Player1.save";
}

std::filesystem::path StreamingAccess::getFullPathByFileName(const std::string& name) {
    return savePath() / (name + std::string(SlotExtension));
}

bool StreamingAccess::hasDemoFile() const {
    return Files::exists(demoSavePath()) && savePath().string().find(DemoFileName) == std::string::npos;
}

void StreamingAccess::onCreate() {
    std::error_code ignored;
    std::filesystem::create_directories(savePath(), ignored);
    adoptDemoSave();
    chooseSlot();
}

void StreamingAccess::adoptDemoSave() const {
    if (fileNameList().empty() && hasDemoFile())
        writeSlotAndBackup("PlayerDemo", FileUtils::readFileStrByStream(demoSavePath()));
}

void StreamingAccess::chooseSlot() {
    currentFileName = DefaultSlot;
    std::int64_t best = 0;
    for (const std::string& name : fileNameList()) {
        const SlotContents slot = readSlot(name);
        if (!slot.members)
            setSlotAside(name);
        if (slot.time > best)
            currentFileName = name;
        _newestOtherTime = std::max(_newestOtherTime, std::min(best, slot.time));
        best = std::max(best, slot.time);
    }
}

void StreamingAccess::openDBAsync(const std::function<void()>& completion) {
    if (Files::exists(fullPath()))
        for (const auto& file : {fullPath(), backupPath(currentFileName)})
            _ownTexts.insert(digestOf(FileUtils::readFileStrByStream(file)));
    const SlotContents slot = readSlot(currentFileName);
    loadBackUpFile = slot.fromBackup;
    if (loadBackUpFile) {
        Log::warning("The save {} is unreadable. Its backup is used.", currentFileName);
        keepDamagedCopy();
    }
    _datas = asTexts(slot.members);
    completion();
}

void StreamingAccess::clearDB() {
    _datas.clear();
    saveByUpdate = true;
}

bool StreamingAccess::saveDB() {
    if (_datas.empty() || _deleted)
        return true;
    if (wouldHideProgress())
        return false;
    std::erase_if(_damagedFiles, Files::keepCopy);
    if (!_damagedFiles.empty())
        return false;
    const std::int64_t time = timeAfter(_newestOtherTime);
    _datas[LastSaveTimeKey] = std::to_string(_pickedTime ? std::min(time, *_pickedTime - 1) : time);
    const std::string text = Json::write(_datas);
    _ownTexts.insert(digestOf(text));
    return writeSlotAndBackup(currentFileName, text);
}

bool StreamingAccess::ownsSlot() const {
    // A failing disk may not give back the slot. Its backup then tells whose it is.
    const auto file = Files::read(fullPath()) ? fullPath() : backupPath(currentFileName);
    return Files::exists(fullPath()) && _ownTexts.contains(digestOf(FileUtils::readFileStrByStream(file)));
}

/// The folder may come within reach only after the store has opened, as on a drive that is mounted late. What it then
/// holds is neither replaced nor outdone by a newer slot, and opens at the next start.
bool StreamingAccess::wouldHideProgress() const {
    if (Files::exists(fullPath()))
        return !ownsSlot();
    return !canBeListed(savePath()) || newestTimeExcept(currentFileName) > _newestOtherTime;
}

std::string StreamingAccess::getBackupValue(const std::string& key) const {
    if (!ownsSlot())
        return {}; // Any backup is that of a deleted game, or of one that this store never opened.
    return DictionaryConvert::stringValue(asTexts(readSlotFile(backupPath(currentFileName)).members), key);
}

void StreamingAccess::keepDamagedCopy() {
    _damagedFiles = {fullPath()};
    if (Files::read(backupPath(currentFileName)) != Files::read(fullPath()))
        _damagedFiles.push_back(backupPath(currentFileName));
}

std::vector<std::string> StreamingAccess::fileNameList() {
    std::vector<std::string> names;
    for (const std::string& file : Files::namesIn(savePath()))
        if (file.ends_with(SlotExtension))
            names.push_back(file.substr(0, file.size() - SlotExtension.size()));
    return names;
}

Dictionary StreamingAccess::getFileDataByFileName(const std::string& name) {
    return readSlot(name).members;
}

bool StreamingAccess::saveTargetFile(const std::string& name) {
    const bool isNew = !Files::exists(slotPath(name));
    const SlotContents slot = readSlot(name);
    if (!isNew && !slot.members) {
        Log::error("The save {} cannot be read", name);
        return false;
    }
    if (slot.fromBackup && !Files::keepCopy(slotPath(name)))
        return false;

    const std::int64_t time = timeAfter(newestTimeExcept(name));
    Dictionary values = asTexts(slot.members);
    values[LastSaveTimeKey] = std::to_string(time);
    const std::string text = Json::write(values);
    _ownTexts.insert(digestOf(text));
    if (!(isNew ? writeSlotAndBackup(name, text) : writeSlotFile(slotPath(name), text)))
        return false;

    _pickedTime = name == currentFileName ? std::nullopt : std::optional(time);
    _newestOtherTime = newestTimeExcept(currentFileName);
    return true;
}

bool StreamingAccess::delectSaveFile(const std::string& name) {
    std::error_code failure;
    std::filesystem::remove(slotPath(name), failure);
    if (failure) {
        Log::warning("Cannot delete {}: {}", slotPath(name).string(), failure.message());
        return false;
    }
    // Whatever is still marked must not write the open slot back before the restart.
    _deleted = _deleted || name == currentFileName;
    return true;
}

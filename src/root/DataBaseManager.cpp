/*
 * Loads the configuration and the saved modules, then writes marked modules back as the game runs.
 * load fills the config handlers, opens the store and, once that is open, rebuilds each data
 * module from its slot or backup. From then on update and flush collect marked modules, encipher
 * them and hand them to the store. Two flags steer this: loadOver keeps saving idle until every
 * module is loaded, and _contentDamaged stops marked modules from being written.
 */
#include "root/DataBaseManager.h"

#include "data/LocalizedUtils.h"
#include "data/StreamingAccess.h"
#include "data/dormant/PlayerPrefAccess.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Preferences.h"
#include "engine/io/Settings.h"
#include "foundation/StringConvert.h"
#include "foundation/XXTEA.h"
#include "root/GameCtrl.h"
#include "root/ModuleHandlers.h"
#include "ui/UIManager.h"

namespace {
const std::string& XdMdm() {
    return Settings::text("saveKey");
}

/// A value stored as plain JSON is accepted too. Cipher text is Base64, which has no braces.
std::string plainTextOf(const std::string& stored) {
    // An empty value counts as plain, so it is never deciphered.
    const bool isPlain = StringConvert::IsNullOrEmpty(stored) || StringConvert::trim(stored).starts_with('{');
    return isPlain || !DataBaseManager::SupportSecret ? stored : GameLib::XXTEA::Decrypt(stored, XdMdm());
}
} // namespace

void DataBaseManager::load() {
    // Opening the store may finish later, so update and flush must stay idle until
    // loadSavedModules sets this again.
    loadOver = false;
    _reminderDelay = 0;
    dataHandlers.clear();
    configHandlers.clear();

    for (const char* module : DataModule::ScriptModuleNameList)
        loadConfigModule(module);
    for (const char* module : DataModule::ConfigModuleNameList)
        loadConfigModule(module);

    // What could not be written before a restart is nowhere but in the old store.
    if (databaseAccess && !databaseAccess->flush()) {
        // The old store object is kept and read again; replacing it would lose its unwritten
        // values.
        loadSavedModules();
        return;
    }
    makeStore();
    databaseAccess->openDBAsync([this] { loadSavedModules(); });
}

void DataBaseManager::makeStore() {
    if (saveType == SaveType::PlayerPref)
        databaseAccess = create<PlayerPrefAccess>();
    else
        databaseAccess = create<StreamingAccess>();
}

void DataBaseManager::loadConfigModule(const std::string& module) {
    if (IConfigHandler* handler = findConfigHandler(module)) {
        handler->LoadConfig();
        configHandlers[module] = handler;
        checkContent(*handler);
    }
}

void DataBaseManager::checkContent(const ModuleHandler& handler) {
    if (!handler.isConfigDamaged())
        return;
    Log::warning("{}.json is missing, empty or damaged, so nothing will be saved", handler.module());
    _contentDamaged = true;
}

void DataBaseManager::loadSavedModules() {
    // Configs are loaded before this point, so records can be rebuilt against them.
    for (const char* module : DataModule::DataModuleNameList) {
        IDataHandler* handler = findDataHandler(module);
        if (!handler) {
            Log::error("找不到目标配置的className");
            continue;
        }
        dataHandlers[module] = handler;
        checkContent(*handler);
        loadSavedModule(*handler);
    }
    databaseAccess->closeDB();
    loadOver = true;
}

void DataBaseManager::loadSavedModule(IDataHandler& handler) {
    const std::string stored = databaseAccess->getValue(handler.module());
    // Reloading changes the handler's records even when it yields only a part, so each later
    // attempt replaces the result of the one before.
    const Loaded fromSlot = tryReload(handler, stored);
    if (fromSlot == Loaded::Whole)
        return;

    const std::string backup = databaseAccess->getBackupValue(handler.module());
    if (stored.empty() && backup.empty())
        return; // It has never been saved.

    // The comparison relies on the order Nothing, Part, Whole. If the slot gave Part and the
    // backup gives Part too, the backup is not better, and the branch below loads the slot again.
    // If neither gives anything, the empty text makes fresh records.
    if (backup != stored && tryReload(handler, backup) > fromSlot)
        Log::warning("The saved module {} is taken from the backup", handler.module());
    else
        tryReload(handler, fromSlot == Loaded::Part ? stored : "");
    // The copy must be kept before the module is marked, because the next write replaces the
    // damaged value.
    databaseAccess->keepDamagedCopy();
    handler.saveAction();
}

// An absent value makes the records fresh. Whatever records leave out of a save, they log (see `SavedRecord`).
DataBaseManager::Loaded DataBaseManager::tryReload(IDataHandler& handler, const std::string& stored) {
    try {
        const bool isAbsent = StringConvert::IsNullOrEmpty(stored);
        std::string error = "it is no JSON object";
        // An absent value passes a null dictionary on to the handler, while text that yields no
        // object is turned into an exception.
        const Dictionary saved = isAbsent ? nullptr : Json::parse(plainTextOf(stored), &error).dictionary();
        if (!isAbsent && !saved)
            throw ConversionError(error);

        // Messages logged during the reload serve as its result: a warning lowers it to Part, and
        // an error marks the content as damaged, which stays set.
        const Log::Capture complaints;
        handler.reloadData(saved);
        _contentDamaged = _contentDamaged || !complaints.errors.empty();
        return isAbsent ? Loaded::Nothing : complaints.warnings.empty() ? Loaded::Whole : Loaded::Part;
    } catch (const std::exception& error) {
        // The capture has ended with the try block, so this error does not mark the content as
        // damaged.
        Log::error("The saved module {} does not load: {}", handler.module(), error.what());
        return Loaded::Nothing;
    }
}

void DataBaseManager::update(float dt) {
    if (!loadOver)
        return;
    // Modules are handed over first, so the store's own update already sees this frame's values.
    storeMarkedModules();
    databaseAccess->update(dt);
    remindOfTrouble(dt);
}

bool DataBaseManager::flush() {
    // Nothing has been handed over before loading ends, so this reports success.
    if (!loadOver)
        return true;
    storeMarkedModules();
    return databaseAccess->flush();
}

void DataBaseManager::storeMarkedModules() {
    // The mark is cleared even when damaged content forbids writing, so marks do not pile up.
    for (const auto& [module, handler] : dataHandlers)
        if (std::exchange(handler->saveByUpdate, false) && !_contentDamaged)
            setValue(module, Json::write(handler->toCache()));
}

void DataBaseManager::remindOfTrouble(float dt) {
    constexpr float ReminderSeconds = 60;
    // The delay starts at 0, so trouble is reported on the first update after loading and then
    // about every 60 seconds while it lasts. Damaged content takes precedence over a failing store
    // in the choice of text.
    _reminderDelay = std::max(_reminderDelay - dt, 0.0f);
    if (_reminderDelay > 0 || !(_contentDamaged || databaseAccess->isFailing()))
        return;
    UIManager::showTipUI(
        LocalizedUtils::StringForKey(_contentDamaged ? "游戏文件已损坏，进度不会保存" : "无法写入存档"));
    _reminderDelay = ReminderSeconds;
}

void DataBaseManager::cacheModule(const std::string& module) {
    // A name without a loaded handler is ignored.
    if (IDataHandler* handler = dataHandlers.get(module))
        handler->saveAction();
}

void DataBaseManager::setValue(const std::string& key, const std::string& text) {
    databaseAccess->setValue(key, SupportSecret ? GameLib::XXTEA::Encrypt(text, XdMdm()) : text);
}

std::string DataBaseManager::getValue(const std::string& key) const {
    return plainTextOf(databaseAccess->getValue(key));
}

Dictionary DataBaseManager::getParameterByString(const std::string& text) {
    try {
        const Dictionary saved = Json::parse(plainTextOf(text)).dictionary();
        return saved ? saved : Dictionary();
    } catch (const ConversionError&) {
        // Text that cannot be converted yields the same empty result as text without an object.
        return {};
    }
}

void DataBaseManager::deleteAll() {
    Preferences::deleteAll();
    Preferences::save();
    for (const std::string& name : Files::namesIn(StreamingAccess::savePath()))
        Files::remove(StreamingAccess::savePath() / name);
    // Nothing may be written between now and the next load.
    Instance()->loadOver = false;
    // Without a store, the next load skips its flush and makes a new one. loadOver has to be false
    // by now, as update and flush would otherwise use the null store.
    Instance()->databaseAccess = nullptr;
    if (GameCtrl::instance)
        GameCtrl::instance->loadLoadingScene();
}

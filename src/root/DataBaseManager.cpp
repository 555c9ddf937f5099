#include "root/DataBaseManager.h"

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

#include <limits>

namespace {
const std::string& XdMdm() {
    return Settings::text("saveKey");
}

/// A value stored as plain JSON is accepted too. Cipher text is Base64, which has no braces.
std::string plainTextOf(const std::string& stored) {
    const bool isPlain = StringConvert::IsNullOrEmpty(stored) || StringConvert::trim(stored).starts_with('{');
    return isPlain || !DataBaseManager::SupportSecret ? stored : GameLib::XXTEA::Decrypt(stored, XdMdm());
}

/// Rebuilds a module's records; an absent value makes them fresh.
bool tryReload(IDataHandler& handler, const std::string& stored) {
    try {
        const bool isAbsent = StringConvert::IsNullOrEmpty(stored);
        std::string error = "it is no JSON object";
        const Dictionary saved = isAbsent ? nullptr : Json::parse(plainTextOf(stored), &error).dictionary();
        if (!isAbsent && !saved)
            throw ConversionError(error);
        handler.reloadData(saved);
        return true;
    } catch (const std::exception& error) {
        Log::error("The saved module {} does not load: {}", handler.module(), error.what());
        return false;
    }
}

/// The other modules whose configs a module's save refers to. Saved entries without a config are
/// dropped as they load, so the save is only safe to write while all of these are sound.
std::vector<const char*> modulesBehind(const std::string& module) {
    using Module = DataModule;
    if (module == Module::Chapter)
        return {Module::Card, Module::CardAffixes, Module::Relic,     Module::AbilityUnit,
                Module::Trip, Module::Npc,         Module::Capability};
    if (module == Module::SimpleCache)
        return {Module::Card, Module::Relic, Module::AbilityUnit};
    // A talent is paid for in the chapter module, and completes for free when its reward seems not to exist.
    if (module == Module::Capability)
        return {Module::Chapter,     Module::Card, Module::CardAffixes, Module::Relic,
                Module::AbilityUnit, Module::Trip, Module::Npc};
    // An empty collection would count as a complete one.
    if (module == Module::Achievement)
        return {Module::Chapter, Module::Card, Module::Relic, Module::AbilityUnit};
    return {};
}
} // namespace

void DataBaseManager::load() {
    loadOver = false;
    if (saveType == SaveType::PlayerPref)
        databaseAccess = create<PlayerPrefAccess>();
    else
        databaseAccess = create<StreamingAccess>();
    dataHandlers.clear();
    configHandlers.clear();

    for (const char* module : DataModule::ScriptModuleNameList)
        loadConfigModule(module);
    for (const char* module : DataModule::ConfigModuleNameList)
        loadConfigModule(module);
    databaseAccess->openDBAsync([this] { loadSavedModules(); });
}

void DataBaseManager::loadConfigModule(const std::string& module) {
    if (IConfigHandler* handler = findConfigHandler(module)) {
        handler->LoadConfig();
        configHandlers[module] = handler;
    }
}

void DataBaseManager::loadSavedModules() {
    for (const char* module : DataModule::DataModuleNameList) {
        IDataHandler* handler = findDataHandler(module);
        if (!handler) {
            Log::error("找不到目标配置的className");
            continue;
        }
        dataHandlers[module] = handler;
        loadSavedModule(*handler);
    }
    databaseAccess->closeDB();
    loadOver = true;
}

void DataBaseManager::loadSavedModule(IDataHandler& handler) {
    const std::string module = handler.module();
    const std::string stored = databaseAccess->getValue(module);
    if (tryReload(handler, stored))
        return;

    databaseAccess->keepDamagedCopy();
    const std::string backup = databaseAccess->getBackupValue(module);
    if (backup == stored || !tryReload(handler, backup))
        tryReload(handler, "");
    handler.saveAction();
}

bool DataBaseManager::isConfigDamaged(const std::string& module) const {
    const ModuleHandler* handler = configHandlers.get(module);
    if (!handler)
        handler = dataHandlers.get(module);
    return handler && handler->isConfigDamaged();
}

bool DataBaseManager::mayWrite(const std::string& module) const {
    const auto isDamaged = [this](const char* other) { return isConfigDamaged(other); };
    return !isConfigDamaged(module) && std::ranges::none_of(modulesBehind(module), isDamaged);
}

void DataBaseManager::update(float dt) {
    if (!loadOver)
        return;
    for (const auto& [module, handler] : dataHandlers)
        if (std::exchange(handler->saveByUpdate, false) && mayWrite(module))
            setValue(module, Json::write(handler->toCache()));
    databaseAccess->update(dt);
}

void DataBaseManager::flush() {
    update(std::numeric_limits<float>::max());
}

void DataBaseManager::cacheModule(const std::string& module) {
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
    if (GameCtrl::instance)
        GameCtrl::instance->loadLoadingScene();
}

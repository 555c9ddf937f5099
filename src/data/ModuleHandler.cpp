/*
 * Carries a module's file from text to a built root and keeps track of whether anything went
 * wrong. The order is readModuleText, parseModuleText, then buildRoot, which calls tryInitialize.
 * The module under construction is held in one variable for all handlers, so that error messages
 * can name it.
 */
#include "data/ModuleHandler.h"

#include "data/CacheManager.h"
#include "data/ConfigHandler.h"
#include "data/CustomGlobalConfig.h"
#include "data/DataHandler.h"
#include "data/DataModule.h"
#include "data/FileUtils.h"
#include "engine/io/Json.h"
#include "foundation/StringConvert.h"

namespace {
std::string moduleBeingLoaded = DataModule::None;
} // namespace

const std::string& ModuleHandler::loadingModule() {
    return moduleBeingLoaded;
}

std::string ModuleHandler::readModuleText(const char* action) {
    const std::string fileName = module() + ".json";
    const TextAsset* shipped = CacheManager::loadResourceByAssetBundle<TextAsset>(fileName);
    std::string text = shipped ? shipped->text : "";
    // The mods folder is consulted only when the shipped text is missing or empty.
    if (StringConvert::IsNullOrEmpty(text))
        text = FileUtils::readFileStrByWebRequest(CustomGlobalConfig::ConfigPersistentDataPath() / fileName);
    Log::info("{}  {}  Path:{}", className(), action, fileName);

    // This assignment starts the verdict anew, while the later steps can only raise it. Reading
    // must therefore come first.
    _configDamaged = StringConvert::IsNullOrEmpty(text);
    return text;
}

void ModuleHandler::parseModuleText(const std::string& text) {
    // This message stands when the text is valid JSON but not an object, such as [1, 2].
    std::string error = "the top level is no object";
    _config = StringConvert::IsNullOrEmpty(text) ? Dictionary() : Json::parse(text, &error).dictionary();
    if (!_config) {
        _configDamaged = true;
        Log::error("{}.json: {}", module(), error);
    }
}

bool ModuleHandler::tryInitialize(NSObject& root) {
    // One module's root may be the first to ask for another's.
    const std::string outerModule = std::exchange(moduleBeingLoaded, module());
    // Must exist before the root is initialized. Skipped entries log an error without throwing, so
    // only the captured errors reveal them.
    const Log::Capture complaints;
    bool built = true;
    try {
        root.initialize(_config);
    } catch (const std::runtime_error& error) {
        Log::error("{}.json: {}", module(), error.what());
        // With the parsed file gone, buildRoot's second attempt reads defaults and does not meet
        // the same error again.
        _config = nullptr;
        built = false;
    }
    _configDamaged = _configDamaged || !complaints.errors.empty();
    // Puts back the outer module, so its remaining errors are not blamed on this one.
    moduleBeingLoaded = outerModule;
    return built;
}

void IConfigHandler::LoadConfig() {
    Log::info("init {}", className());
    OnLoadConfig(readModuleText("LoadConfig"));
}

// The configuration step runs first, so the saved values can build on its results.
void IDataHandler::reloadData(const Dictionary& parameters) {
    reloadDataByConfig();
    reloadDataByData(parameters);
}

void IDataHandler::dropAction() {
    cacheData = Dictionary();
    saveByUpdate = true;
}

/*
 * Brings up the first scene. Both `startGame` and `showAlreadyRunning` go through
 * `loadFirstScene`, which hands the template system its file reader and the table of component
 * classes before the scene is loaded by name.
 */
#include "app/Boot.h"

#include "data/LocalizationHandler.h"
#include "dormant/DormantComponents.h"
#include "engine/io/Paths.h"
#include "engine/io/Resources.h"
#include "engine/scene/EngineComponents.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "root/GameComponents.h"
#include "root/GameCtrl.h"

namespace {
void loadFirstScene(const std::string& name) {
    // A template path comes without its extension: "A/B" is read from "A/B.xml".
    Template::configure([](const std::string& path) { return Resources::read(path + ".xml"); }, allComponents());
    Scene::load(name);
}
} // namespace

ComponentTable allComponents() {
    ComponentTable table = engineComponents();
    addGameComponents(table);
    addDormantComponents(table);
    return table;
}

void requireAssetFolders() {
    for (const auto& folder : {Paths::bundles(), Resources::path("Prefabs"), Resources::path("Localization")})
        if (!std::filesystem::is_directory(folder))
            throw std::runtime_error("A folder of the game's assets is missing: " + folder.string());
}

void startGame() {
    loadFirstScene("Start");
}

void showAlreadyRunning() {
    // The notice does not go through the scene "Start", so the texts are loaded here, ahead of the
    // scene that shows them.
    LocalizationHandler::Instance()->load();
    loadFirstScene("AlreadyRunning");
}

void stopGame() {
    // Without a game root there is nothing to save, and the call does nothing.
    if (GameCtrl::instance)
        GameCtrl::instance->saveAndShutDown();
}

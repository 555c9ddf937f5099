#include "app/Boot.h"

#include "app/GameComponents.h"
#include "app/GameCtrl.h"
#include "engine/io/Paths.h"
#include "engine/io/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

void requireAssetFolders() {
    for (const auto& folder : {Paths::bundles(), Resources::path("Prefabs"), Resources::path("Localization")})
        if (!std::filesystem::is_directory(folder))
            throw std::runtime_error("A folder of the game's assets is missing: " + folder.string());
}

void startGame() {
    Template::configure([](const std::string& path) { return Resources::read(path + ".xml"); }, gameComponents());
    Scene::load("Start");
}

void stopGame() {
    if (GameCtrl::instance)
        GameCtrl::instance->saveAndShutDown();
}

#include "app/Boot.h"

#include "app/GameComponents.h"
#include "app/GameCtrl.h"
#include "engine/io/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

void startGame() {
    Template::configure([](const std::string& path) { return Resources::read(path + ".xml"); }, gameComponents());
    Scene::load("Start");
}

void stopGame() {
    if (GameCtrl::instance)
        GameCtrl::instance->shutDown();
}

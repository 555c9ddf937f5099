#include "foundation/Singleton.h"

#include "engine/scene/Scene.h"
#include "foundation/DDOLSingleton.h"
#include "foundation/RoutineHost.h"

namespace {
/// Never destroyed: at exit the services stay as they are, whatever else has already gone.
std::vector<std::function<void()>>& pendingResets() {
    static auto* resets = new std::vector<std::function<void()>>;
    return *resets;
}
} // namespace

void Singletons::onReset(std::function<void()> reset) {
    static std::mutex guard;
    const std::lock_guard lock(guard);
    pendingResets().push_back(std::move(reset));
}

void Singletons::resetAll() {
    while (!pendingResets().empty()) {
        const auto reset = std::move(pendingResets().back());
        pendingResets().pop_back();
        reset();
    }
}

Node* persistentNode(const std::string& name) {
    for (Node* root : Scene::roots())
        if (root->name == name && isAlive(root))
            return root;
    Node* node = Node::make(name);
    node->survivesSceneLoad = true;
    return node;
}

RoutineHost* RoutineHost::Instance() {
    return persistentComponent<RoutineHost>("RoutineHost");
}

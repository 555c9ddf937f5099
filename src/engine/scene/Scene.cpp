/*
 * Holds the state of the running scene and drives each frame over it. Components enter the
 * scheduled list through schedule(), are started, then updated, and leave it at the end of
 * update() when idle. Routines run between the updates and the tweens. Work that would disturb
 * these passes, such as destroying nodes or loading a scene, waits in a queue that endFrame()
 * empties before it frees unowned objects.
 */
#include "engine/scene/Scene.h"

#include "engine/scene/Node.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"

namespace {
// The owner is held by a handle and checked before each resume, so a routine ends with its
// component.
struct RunningRoutine {
    Handle<Component> owner;
    Routine resume;
};

struct SceneState {
    std::string name;
    Refs<Node> roots;
    Refs<Component> scheduled;
    std::vector<RunningRoutine> routines;
    std::vector<Callback<>> endOfFrame;
};

SceneState& sceneState() {
    static SceneState state;
    return state;
}

void resumeRoutines() {
    auto& routines = sceneState().routines;
    if (routines.empty())
        return;
    // Routines started meanwhile gather in the scene's list and go after the ones that carry on.
    auto running = std::exchange(routines, {});
    std::erase_if(running, [](RunningRoutine& each) { return !isAlive(each.owner) || !each.resume(); });
    // Survivors go in front: if A and B run, A starts C and B finishes, the list becomes A, C, and
    // C first runs in the next pass.
    routines.insert(routines.begin(), std::make_move_iterator(running.begin()), std::make_move_iterator(running.end()));
}

void replaceScene(const std::string& name) {
    for (Node* root : snapshot(Scene::roots()))
        if (!root->survivesSceneLoad)
            root->destroyImmediate();
    // Set before the template is built, so components woken by it already read the new name.
    sceneState().name = name;
    Template::load("Prefabs/Scenes/" + name)->instantiate(nullptr);
}
} // namespace

Refs<Node>& Scene::rootList() {
    return sceneState().roots;
}

void Scene::load(std::string name) {
    atEndOfFrame(unowned([name = std::move(name)] { replaceScene(name); }));
}

const std::string& Scene::name() {
    return sceneState().name;
}

void Scene::update(float seconds) {
    Time::beginFrame(seconds);
    startComponents();
    updateComponents(&Component::onUpdate, &Component::_wantsUpdate);
    resumeRoutines();
    Tweens::update(TweenPass::Normal);
    // Catches components scheduled since the first pass, so they start before their first late
    // update; their first normal update comes in the next frame.
    startComponents();
    updateComponents(&Component::onLateUpdate, &Component::_wantsLateUpdate);
    Tweens::update(TweenPass::Late);
    unscheduleIdle();
}

void Scene::endFrame() {
    auto& pending = sceneState().endOfFrame;
    // Work may queue more work, which lands in the emptied list and runs in the next round of the
    // same frame. Work that queues itself again each time would keep this from ending.
    while (!pending.empty())
        for (const auto& work : std::exchange(pending, {}))
            work();
    Object::freeUnowned();
}

void Scene::step(float seconds) {
    update(seconds);
    endFrame();
}

void Scene::atEndOfFrame(Callback<> work) {
    sceneState().endOfFrame.push_back(std::move(work));
}

void Scene::clear() {
    // Each root removes itself from the list as it is destroyed; asking for the last one anew also
    // catches roots created meanwhile.
    while (!roots().empty())
        roots().back()->destroyImmediate();
    // Work still waiting for the end of the frame is dropped without being run.
    sceneState() = {};
    Tweens::killAll();
    Tweens::setTimeScale(1);
    Time::reset();
    Object::freeUnowned();
}

void Scene::schedule(Component* component) {
    // The flag mirrors membership in the list, so a component is entered at most once.
    if (!std::exchange(component->_scheduled, true))
        sceneState().scheduled.emplace_back(component);
}

void Scene::addRoutine(Component* owner, Routine routine) {
    sceneState().routines.push_back({owner, std::move(routine)});
}

void Scene::startComponents() {
    // Start hooks may add components, which start in this pass too.
    const auto& scheduled = sceneState().scheduled;
    // The list may grow and reallocate during a start hook, so it is walked by index and its size
    // is read anew each time.
    for (std::size_t index = 0; index < scheduled.size(); ++index) {
        Component* component = scheduled[index];
        if (component->_running && !std::exchange(component->_started, true))
            component->onStart();
    }
}

void Scene::updateComponents(void (Component::*hook)(float), bool Component::*wanted) {
    const auto& scheduled = sceneState().scheduled;
    // The count is fixed up front: components scheduled by a hook wait for a later pass.
    for (std::size_t index = 0, count = scheduled.size(); index < count; ++index) {
        Component* component = scheduled[index];
        if (component->_running && component->_started && component->*wanted)
            (component->*hook)(Time::deltaTime());
    }
}

// Clears the flag together with the entry, so that schedule() can enter the component again. It
// runs after the passes, since erasing during one would shift the indices.
void Scene::unscheduleIdle() {
    std::erase_if(sceneState().scheduled, [](Component* component) {
        component->_scheduled = component->_running && (component->_wantsUpdate || component->_wantsLateUpdate);
        return !component->_scheduled;
    });
}

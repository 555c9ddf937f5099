/*
 * Opens windows from templates, steps them and lets go of those that are done. An opened window is
 * started, then joins `uiList`; the update pass releases it once `deleteLater` is set and drops it
 * from the list when `isOver`. Windows can change the list from their own calls, so the loops here
 * walk a copy or an index.
 */
#include "ui/UIManager.h"

#include "engine/core/Log.h"
#include "engine/draw/Canvas.h"
#include "engine/scene/Template.h"
#include "root/GameCtrl.h"

namespace {

Node* layerNode(UICanvasType type) {
    return GameCtrl::instance->getCanvas(type)->node;
}

} // namespace

// A registered path wins. Otherwise a class named ShopUI is looked for at
// Prefabs/UI/ShopUI/ShopUI.
std::string UIManager::GetUIPathByType(const std::string& className) {
    const auto found = UIPathsByType.find(className);
    return found != UIPathsByType.end() ? found->second : "Prefabs/UI/" + className + "/" + className;
}

// When a window of this class is open and may not repeat, that one is returned and `uiData` goes
// unused.
BaseUI* UIManager::OpenUIByType(const std::string& className, IUIData* uiData) {
    for (BaseUI* window : uiList)
        if (window->className() == className && !window->canRepeatOpen() && !window->isOver)
            return window;

    // The window itself names its layer, so it must exist before the layer is known. It is built
    // under the None canvas and moved afterwards.
    Node* root = Template::load(GetUIPathByType(className))->instantiate(layerNode(UICanvasType::None));
    auto* window = root->getComponent<BaseUI>();
    if (!window)
        window = as<BaseUI>(root->addComponent(Template::components().make(className)));
    // The bare node goes before the throw, so a failed opening leaves nothing on the canvas.
    if (!window) {
        root->destroyImmediate();
        throw TemplateError(className + " is not a window");
    }

    // The canvases are all alike, so keeping the local placement keeps the place on screen.
    root->setParent(layerNode(window->uiCanvasType()), /*keepWorld=*/false);
    // The window is not yet in `uiList` while it starts, so GetUI cannot find it from there.
    window->start(uiData);
    uiList.emplace_back(window);
    onOpenUIAction(window);
    return window;
}

BaseUI* UIManager::open(const std::type_info& type, IUIData* uiData) {
    const std::string& className = classNameOf(type);
    BaseUI* window = OpenUIByType(className, uiData);
    Log::info("Open UI:{}", className);
    return window;
}

void UIManager::update(float dt) {
    // Windows open and close others, and even restart the game, from inside this pass.
    passList.assign(uiList.begin(), uiList.end());
    for (BaseUI* window : passList) {
        if (!window->isOver)
            window->update(dt);
        // `isOver` is tested again because the window's own update may have ended it, for instance
        // through clear().
        if (window->deleteLater && !window->isOver) {
            onCloseUIAction(window);
            window->Release();
        }
    }
    passList.clear();
    std::erase_if(uiList, [](const BaseUI* window) { return window->isOver; });
}

void UIManager::closeLayer(UICanvasType layer) {
    for (BaseUI* window : snapshot(uiList))
        if (window->uiCanvasType() == layer && !window->isClosing())
            window->closeUI();
}

void UIManager::clear() {
    // A window that opens while another stops joins the list and goes too.
    for (std::size_t i = 0; i < uiList.size(); ++i) {
        BaseUI* window = uiList[i];
        if (window->isOver)
            continue;
        window->onDestroyAction.clear();
        window->Release();
    }
    uiList.clear();
}

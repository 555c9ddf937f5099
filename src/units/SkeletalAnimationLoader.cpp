/*
 * Builds skeletal figures under a parent node, for the interface or for the world. The named
 * loaders fetch the data through loadFigureData, the third parses it from a resource file, and all
 * of them pass it to standFigure, which makes the node. Interface figures also get a material, by
 * default one shared through a singleton.
 */
#include "units/SkeletalAnimationLoader.h"

#include "data/CacheManager.h"
#include "engine/core/Log.h"
#include "engine/draw/Material.h"
#include "engine/figure/Figure.h"
#include "engine/io/Resources.h"
#include "foundation/Singleton.h"
#include "units/BattleUtilsConvert.h"

namespace {

struct FigureMaterials : Object {
    // The outline width is set once, as the material is shared; changing it later would affect
    // each figure that uses it.
    FigureMaterials() { outlined->setFloat(Figure::OutlineWidth, Figure::StandardOutline); }

    Ref<Material> plain = create<Material>();
    Ref<Material> outlined = create<Material>();
};

FigureData* loadFigureData(const std::string& name) {
    try {
        if (auto* data = CacheManager::loadResourceByAssetBundle<FigureData>(name + "_SkeletonData.asset"))
            return data;
        // Thrown inside the try, so that missing data and a failed load are logged by the same
        // handler and then passed on. Callers therefore never get null.
        throw std::runtime_error("there is no figure " + name);
    } catch (const std::exception& failure) {
        Log::error("saName:{}_{}", name, failure.what());
        throw;
    }
}

Figure* standFigure(FigureData* data, const std::string& name, Node* parent, float scale) {
    auto* figure = Node::make(name, parent)->addComponent<Figure>();
    figure->setData(data);
    figure->node->setLocalScale(scale);
    return figure;
}

} // namespace

namespace SkeletalAnimationLoader {

Material* defaultUiMaterial() {
    return Singletons::Slot<FigureMaterials>::get()->plain;
}

Material* OutLineMaterialBy8Pixel() {
    return Singletons::Slot<FigureMaterials>::get()->outlined;
}

Figure* loadUiSkeleton(const std::string& name, Node* parent, float scale, Material* material) {
    Figure* figure = standFigure(loadFigureData(name), name, parent, scale);
    // A null material means the shared plain one.
    figure->material = material ? material : defaultUiMaterial();
    return figure;
}

Figure* loadWorldSkeleton(const std::string& name, Node* parent, float scale) {
    FigureData* data = loadFigureData(name);
    // The size goes into the figure data, converted to units per pixel, and the node keeps scale
    // 1. Scaling the node as well would apply it twice.
    data->scale = BattleUtilsConvert::toUnitsPerPixel(scale);
    Figure* figure = standFigure(data, name, parent, 1);
    // This sets the world position, so the figure starts at the world origin wherever its parent
    // stands.
    figure->node->setPosition(Vec3(0));
    return figure;
}

Figure* loadWorldSkeletonFromResources(const std::string& name, const std::string& folder, Node* parent, float scale) {
    // Here the scale goes on the node, unlike in loadWorldSkeleton. Failures skip the logging of
    // loadFigureData.
    Figure* figure = standFigure(FigureData::parse(Resources::read(folder + "/" + name).value()), name, parent, scale);
    figure->node->setPosition(Vec3(0));
    return figure;
}

// Takes away the whole node, not just the component, so the figure must not be used afterwards.
void remove(Figure* figure) {
    // Its parent may be lent out again before the frame ends.
    figure->node->setActive(false);
    figure->node->destroy();
}

} // namespace SkeletalAnimationLoader

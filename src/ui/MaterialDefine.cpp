/*
 * Hands out three interface materials held by one singleton. Callers get plain pointers, while the
 * singleton keeps the references.
 */
#include "ui/MaterialDefine.h"

#include "engine/draw/Material.h"
#include "foundation/Singleton.h"

namespace {

// The three are created together, so asking for one makes the others too. Being const, they stay
// the same objects for every caller.
struct SharedMaterials : Singleton<SharedMaterials> {
    const Ref<Material> plain = create<Material>(Shading::Normal, "Custom/CustomerDefaultShader");
    const Ref<Material> gray = create<Material>(Shading::Gray, "Custom/CustomerGrayShader");
    const Ref<Material> highlight = create<Material>(Shading::Highlight, "Custom/CustomerHighLightShader");
};

} // namespace

Material* MaterialDefine::UIDefaultMaterial() {
    return SharedMaterials::Instance()->plain;
}

Material* MaterialDefine::UIGrayMaterial() {
    return SharedMaterials::Instance()->gray;
}

Material* MaterialDefine::UIHighLightMaterial() {
    return SharedMaterials::Instance()->highlight;
}

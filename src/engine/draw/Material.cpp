/*
 * Keeps a shading together with named floats, vectors and textures, and reads its shading from
 * text. The getters go through `propertyOr`, so a missing name yields a fallback. The picture's
 * scale and offset share one entry among the vectors, which the texture methods split and
 * reassemble.
 */
#include "engine/draw/Material.h"

#include "engine/draw/Sprite.h"

#include <stdexcept>

namespace {
constexpr Vec4 PlainMapping{1, 1, 0, 0};

template <class Property>
Property propertyOr(const std::map<std::string, Property>& properties, const std::string& name, Property fallback) {
    // Looks up with `find`, since indexing would insert a missing name and cannot be used on a
    // const map.
    const auto found = properties.find(name);
    return found == properties.end() ? fallback : found->second;
}
} // namespace

Material::Material(Shading shading, std::string name) : shading(shading), name(std::move(name)) {}

// Defined here, where `Sprite` is a complete type; the header only declares it.
Material::~Material() = default;

Ref<Material> Material::copy() const {
    // The copy has its own maps, so setting a property on it leaves this material alone.
    return create<Material>(*this);
}

float Material::getFloat(const std::string& property, float fallback) const {
    return propertyOr(floats, property, fallback);
}

void Material::setFloat(const std::string& property, float value) {
    floats[property] = value;
}

Vec4 Material::getVector(const std::string& property, Vec4 fallback) const {
    return propertyOr(vectors, property, fallback);
}

void Material::setVector(const std::string& property, Vec4 value) {
    vectors[property] = value;
}

Sprite* Material::getTexture(const std::string& property) const {
    // An unset name gives an empty reference, and so a null pointer.
    return propertyOr(textures, property, {});
}

void Material::setTexture(const std::string& property, Sprite* sprite) {
    textures[property] = sprite;
}

Vec2 Material::textureOffset() const {
    const Vec4 mapping = getVector(PictureMapping, PlainMapping);
    return {mapping.z, mapping.w};
}

void Material::setTextureOffset(Vec2 offset) {
    // Writes the current scale back with the new offset; on a material without a mapping that
    // scale is 1.
    setVector(PictureMapping, Vec4(textureScale(), offset));
}

Vec2 Material::textureScale() const {
    // The conversion keeps x and y, which hold the scale.
    return getVector(PictureMapping, PlainMapping);
}

void parseField(std::string_view text, Shading& value) {
    static const std::map<std::string_view, Shading> shadings{{"normal", Shading::Normal},
                                                              {"gray", Shading::Gray},
                                                              {"highlight", Shading::Highlight},
                                                              {"additive", Shading::Additive},
                                                              {"silhouette", Shading::Silhouette}};
    const auto found = shadings.find(text);
    // Throws before assigning, so `value` keeps its old content on an unknown name.
    if (found == shadings.end())
        throw std::invalid_argument("\"" + std::string(text) + "\" is not a material");
    value = found->second;
}

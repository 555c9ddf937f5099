#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"

#include <map>
#include <string>

class Sprite;

/// How a picture's colours reach the screen.
enum class Shading {
    Normal,
    Gray,
    Highlight,  ///< visibly brighter
    Additive,   ///< adds light and hides nothing
    Silhouette, ///< the picture's shape in the flat tint colour
};

/// A shading, with the settings that go with it. Graphics share a material; whoever wants to change one copies it.
class Material : public Object {
public:
    /// The vector (scale x, scale y, offset x, offset y) by which an image's picture repeats and scrolls.
    static constexpr auto PictureMapping = "_MainTex_ST";

    explicit Material(Shading shading = Shading::Normal, std::string name = {});
    ~Material() override;

    Ref<Material> copy() const;

    /// Named values for the graphic that wears the material, such as a figure's outline width.
    float getFloat(const std::string& property, float fallback = 0) const;
    void setFloat(const std::string& property, float value);
    Vec4 getVector(const std::string& property, Vec4 fallback = {}) const;
    void setVector(const std::string& property, Vec4 value);
    Sprite* getTexture(const std::string& property) const;
    void setTexture(const std::string& property, Sprite* sprite);

    /// In whole pictures. The picture wraps round.
    Vec2 textureOffset() const;
    void setTextureOffset(Vec2 offset);
    Vec2 textureScale() const;

    Shading shading;
    std::string name;

private:
    std::map<std::string, float> floats;
    std::map<std::string, Vec4> vectors;
    std::map<std::string, Ref<Sprite>> textures;
};

/// In a template a material is its shading: "normal", "gray", "highlight", "additive" or "silhouette".
void parseField(std::string_view text, Shading& value);

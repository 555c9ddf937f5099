#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <vector>

class Image;
class Material;

/// Slides an image's picture sideways for ever.
class ScrollUV : public Component {
public:
    /// The material to start from; the image's own when there is none.
    Ref<Material> scrollMaterial;
    Ref<Image> img;
    /// Picture widths a second.
    float scrollSpeed = 0.1f;

    void describe(Fields& fields) override;

protected:
    void onStart() override;

private:
    void onUpdate(float dt) override;
};

/// Lets an animation drive an image's material: whatever it writes into the property block reaches
/// the image's own copy of its material after the frame's updates.
class ImageAnim : public Component {
public:
    enum class PropertyType { Color = 0, Vector = 1, Float = 2, Range = 3, Texture = 4 };
    struct Data {
        std::string name;
        PropertyType type = PropertyType::Color;

        void describe(Fields& fields);
    };

    std::vector<Data> Property;

    void describe(Fields& fields) override;
    /// The values that an animation writes, colours as vectors. Nothing is copied until it is asked for.
    Material* propertyBlock();

protected:
    void awake() override;

private:
    void onLateUpdate(float dt) override;
    void copyProperty(const Data& property);

    Ref<Image> m_Image;
    Ref<Material> m_ImageMat, m_MaterialPropertyBlock;
};

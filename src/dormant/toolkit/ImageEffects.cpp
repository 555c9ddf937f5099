/*
 * Animates images through their materials. Both components first give the image a material of its
 * own, so that their changes do not show on others that use the original. `ScrollUV` then shifts
 * the texture offset on each update, while `ImageAnim` waits for the late update to carry over
 * what was written into its property block.
 */
#include "dormant/toolkit/ImageEffects.h"

#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"

namespace {

// A null material yields a new one, so callers can use the result unchecked.
Ref<Material> privateCopyOf(const Material* material) {
    return material ? material->copy() : create<Material>();
}

} // namespace

void ScrollUV::describe(Fields& fields) {
    Component::describe(fields);
    fields("img", img);
    fields.optional("scrollSpeed", scrollSpeed);
}

void ScrollUV::onStart() {
    img->material = privateCopyOf(scrollMaterial ? scrollMaterial : img->material);
    // Scrolling starts from zero, whatever offset the source material had.
    img->material->setTextureOffset({0, 0});
}

void ScrollUV::onUpdate(float dt) {
    // Only x moves: at a speed of 0.1, half a second adds 0.05.
    img->material->setTextureOffset(img->material->textureOffset() + Vec2(dt * scrollSpeed, 0));
}

void ImageAnim::Data::describe(Fields& fields) {
    using enum PropertyType;
    fields("name", name);
    fields.choice("type", type,
                  {{"Color", Color}, {"Vector", Vector}, {"Float", Float}, {"Range", Range}, {"Texture", Texture}});
}

void ImageAnim::describe(Fields& fields) {
    Component::describe(fields);
    fields.optional("Property", Property);
}

void ImageAnim::awake() {
    m_Image = node->getComponent<Image>();
    // The image and `m_ImageMat` share the same copy, so what is written through the one shows on
    // the other.
    m_Image->material = m_ImageMat = privateCopyOf(m_Image->material);
}

// Asking for the block also switches the copying on, since `onLateUpdate` does nothing while it is
// null. From then on each entry of `Property` is copied every time.
Material* ImageAnim::propertyBlock() {
    if (!m_MaterialPropertyBlock)
        m_MaterialPropertyBlock = create<Material>();
    return m_MaterialPropertyBlock;
}

void ImageAnim::onLateUpdate(float) {
    if (m_MaterialPropertyBlock)
        for (const Data& property : Property)
            copyProperty(property);
}

void ImageAnim::copyProperty(const Data& property) {
    const Material& block = *m_MaterialPropertyBlock;
    switch (property.type) {
    // Goes to the image's own colour, not its material; the vector's x, y, z and w become the four
    // channels in that order.
    case PropertyType::Color: {
        const auto colour = block.getVector(property.name);
        m_Image->color = {colour.x, colour.y, colour.z, colour.w};
        break;
    }
    case PropertyType::Vector:
        m_ImageMat->setVector(property.name, block.getVector(property.name));
        break;
    case PropertyType::Float:
    case PropertyType::Range:
        m_ImageMat->setFloat(property.name, block.getFloat(property.name));
        break;
    // Copies the vector stored beside the texture, not the texture itself: for "_MainTex" that is
    // "_MainTex_ST".
    case PropertyType::Texture:
        m_ImageMat->setVector(property.name + "_ST", block.getVector(property.name + "_ST"));
        break;
    }
}

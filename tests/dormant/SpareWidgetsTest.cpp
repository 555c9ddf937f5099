/*
 * These tests check a size fitter's upper limit and the way animated values get from two
 * components to an image.
 */
#include "dormant/toolkit/ImageEffects.h"
#include "engine/draw/Image.h"
#include "support/GameTest.h"

using SpareWidgets = EngineTest;

TEST_F(SpareWidgets, AFitterStopsAtItsLimit) {
    const Node* row = show(R"(<row><CustomContentSizeFitter width="true"/><node size="800 10"/></row>)");
    EXPECT_EQ(row->size().x, 500);
}

TEST_F(SpareWidgets, AnimatedValuesReachTheImagesOwnMaterial) {
    const Node* root = show(R"(<image><ScrollUV img="."/></image>)");
    wait(5);
    // Five seconds give an offset of 0.5, or 0.1 per second; the tolerance allows for frame
    // timing.
    EXPECT_NEAR(root->getComponent<Image>()->material->textureOffset().x, 0.5f, 0.01f);

    root = show(
        R"(<image><ImageAnim><Property name="tone" type="Color"/><Property name="glow" type="Range"/></ImageAnim></image>)");
    Material* block = root->getComponent<ImageAnim>()->propertyBlock();
    block->setVector("tone", {1, 0, 0, 1});
    block->setFloat("glow", 3);
    // Values set on the block reach the image with the next frame: the Color property becomes the
    // image's own colour, the Range property goes to its material.
    step();
    EXPECT_EQ(root->getComponent<Image>()->color, Color::rgb(0xFF0000));
    EXPECT_EQ(root->getComponent<Image>()->material->getFloat("glow"), 3);
}

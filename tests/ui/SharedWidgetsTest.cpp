/*
 * Checks the typing dialog, the removal of unused template parts and the lighting of a button. The
 * dialog's update is called directly with chosen times, so its typing does not depend on frames.
 */
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "support/GameTest.h"
#include "ui/CommonDialogNode.h"

using SharedWidgetsTest = EngineTest;

TEST_F(SharedWidgetsTest, ADialogTypesByCharactersAndKeepsRoomForTheRest) {
    auto* dialog = show(R"(<node><CommonDialogNode/><text name="text"/></node>)")->getComponent<CommonDialogNode>();
    dialog->start(false);
    dialog->refresh("a三b");
    dialog->update(0.02f);
    // The part not yet typed is already in the text with an alpha of 00, so it takes up its room
    // unseen.
    EXPECT_EQ(dialog->text->text, "a<color=#FFFFFF00>三b</color>");
    dialog->update(0.02f);
    EXPECT_EQ(dialog->text->text, "a<color=#FFFFFF00>三b</color>") << "a wide character takes longer";
    // Together with the 0.02 above, 0.08 seconds cover the wide character and the b.
    dialog->update(0.04f);
    dialog->update(0.02f);
    EXPECT_EQ(dialog->text->text, "a三b");
    EXPECT_FALSE(dialog->isTyping());

    dialog->refresh("cut short");
    dialog->update(0.02f);
    dialog->refresh("");
    EXPECT_EQ(dialog->text->text, "");
    EXPECT_FALSE(dialog->isTyping());
}

TEST_F(SharedWidgetsTest, UnusedPartsAreGoneBeforeAnyStarts) {
    Node* root = show(
        R"(<node><hotspot name="sample" unused="true"><hotspot name="inner"/></hotspot><hotspot name="kept"/></node>)");
    CustomUIComponent::startAll(root);
    EXPECT_EQ(root->find("sample"), nullptr);
    EXPECT_NE(root->find("kept"), nullptr);
}

TEST_F(SharedWidgetsTest, AButtonLightsUnderThePointerUntilItStops) {
    Node* button = show(R"(<button name="go"/>)");
    const Image* face = button->find("face")->getComponent<Image>();
    driver->hover("go");
    EXPECT_NE(face->material, nullptr);
    // The pointer is still over the button, so the light goes out because of the stop alone.
    CustomUIComponent::stopAll(button);
    EXPECT_EQ(face->material, nullptr);
}

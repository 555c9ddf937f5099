/*
 * Checks keys, gamepads, closing the window, opening addresses, startup errors and the choice of
 * language. Input is injected first, then step() runs a frame, and Devices shows the outcome. The
 * tests on plain TEST need no running game and build a Font or an Application themselves where
 * they want one to fail.
 */
#include "engine/draw/Font.h"
#include "engine/io/Paths.h"
#include "support/GameTest.h"

namespace {

using PlatformTest = EngineTest;

TEST_F(PlatformTest, AKeyIsPressedForOneFrameAndHeldUntilItComesUp) {
    const int code = Devices::keyCode("w");
    InputInjector::key(code, true);
    step();
    EXPECT_TRUE(Devices::key(code).pressed);
    InputInjector::key(code, true); // the keyboard's own repeat
    step();
    EXPECT_TRUE(Devices::key(code).held);
    // A second key-down without a release between them must not count as a new press.
    EXPECT_FALSE(Devices::key(code).pressed);
}

TEST_F(PlatformTest, AGamepadComesAndGoesWhileTheGameRuns) {
    auto& pad = driver->gamepad();
    ASSERT_FALSE(Devices::gamepads().empty());
    // Other pads may be connected to the machine, so the end of the test compares with this count
    // and not with zero.
    const std::size_t plugged = Devices::gamepads().size();
    pad.setButton(PadButton::East, true);
    pad.setAxis(PadAxis::LeftY, 1);
    pad.setAxis(PadAxis::RightTrigger, 0.5f);
    step();
    const Gamepad& seen = Devices::gamepads().back();
    EXPECT_TRUE(seen.button(PadButton::East).pressed);
    EXPECT_NEAR(seen.leftStick().y, 1, 0.01f);
    EXPECT_NEAR(seen.axis(PadAxis::RightTrigger), 0.5f, 0.01f);
    EXPECT_NEAR(seen.axis(PadAxis::LeftTrigger), 0, 0.01f);

    driver->unplugGamepad();
    EXPECT_EQ(Devices::gamepads().size(), plugged - 1);
}

TEST_F(PlatformTest, ClosingTheWindowEndsTheLoop) {
    // The request comes before run(), which has to notice it and return, or the test would hang.
    InputInjector::closeWindow();
    driver->application().run();
    EXPECT_TRUE(Application::quitRequested());
}

TEST_F(PlatformTest, OnlyWebAddressesAreOpened) {
    EXPECT_TRUE(Application::openUrl("https://example.org/a?b=c&d"));
    // Besides other schemes, this covers text that a command line would take for an option, and
    // web addresses with a space or a line break.
    for (const char* url : {"", "file:///etc/passwd", "--help", "javascript:x", "https://a b", "https://a\n"})
        EXPECT_FALSE(Application::openUrl(url)) << url;
}

TEST(Platform, AMissingFontOrDataFolderIsNamed) {
    using testing::HasSubstr, testing::ThrowsMessage;
    EXPECT_THAT([] { Font font("/nowhere/main.ttf"); },
                ThrowsMessage<std::runtime_error>(HasSubstr("/nowhere/main.ttf")));

    const auto shipped = Paths::gameData();
    Paths::setGameData("/nowhere");
    EXPECT_THAT([] { Application application({.visible = false, .title = ""}); },
                ThrowsMessage<std::runtime_error>(HasSubstr("/nowhere")));
    // The folder is shared by the whole process, so later tests need it back. The check above is
    // an EXPECT, so a mismatch there does not skip this line.
    Paths::setGameData(shipped);
}

TEST(Platform, LocalesChooseTheirLanguage) {
    // The region decides between the two Chinese scripts, while Austria still gets German. A
    // language without an entry gives Unknown.
    EXPECT_EQ(languageOfLocale("zh", "TW"), SystemLanguage::ChineseTraditional);
    EXPECT_EQ(languageOfLocale("zh", "CN"), SystemLanguage::ChineseSimplified);
    EXPECT_EQ(languageOfLocale("de", "AT"), SystemLanguage::German);
    EXPECT_EQ(languageOfLocale("pt", "BR"), SystemLanguage::Unknown);
}

} // namespace

/*
 * Gives a test its own driver, built in SetUp and shut down in TearDown, with helpers that pass
 * their work on to it. The game itself is booted on top of that, after the engine's own SetUp.
 */
#include "support/GameTest.h"

#include "engine/scene/Template.h"
#include "playtest/Script.h"

void EngineTest::SetUp() {
    driver.emplace(options);
}

void EngineTest::TearDown() {
    // GoogleTest still calls TearDown when SetUp failed, and then there may be no driver.
    if (!driver)
        return;
    driver->shutDown();
    // Checked after the shutdown, so that errors logged during it count too, and before the reset
    // destroys the log.
    EXPECT_THAT(driver->log.errors, testing::IsEmpty()) << "Errors were logged";
    driver.reset();
}

std::filesystem::path EngineTest::fixturePath(const std::string& name) {
    return std::filesystem::path(TRIFOLD_SOURCE_DIR) / "tests" / "fixtures" / name;
}

void EngineTest::waitUntil(const std::function<bool()>& condition, float patience) {
    driver->waitUntil("the test's condition", condition, patience);
}

bool EngineTest::takeError(std::string_view text) {
    const auto holdsText = [text](const std::string& error) { return error.find(text) != std::string::npos; };
    return std::erase_if(driver->log.errors, holdsText) > 0;
}

Node* EngineTest::show(std::string_view xml) {
    // Made on the first call and shared by later ones.
    if (!bareCanvas)
        bareCanvas = driver->makeCanvas();
    Node* root = Template::fromText(xml)->instantiate(bareCanvas);
    step();
    return root;
}

void GameTest::SetUp() {
    EngineTest::SetUp();
    driver->boot();
}

void GameTest::relaunch() {
    driver->relaunch();
}

void GameTest::play(std::string_view script) {
    playScript(*driver, script);
}

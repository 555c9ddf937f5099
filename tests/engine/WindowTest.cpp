/*
 * Runs the game in a real window on a private Xvfb server and works it with real X pointer events,
 * simulated touches and a simulated gamepad. SetUp starts the server, points DISPLAY at it, opens
 * the engine, builds the test scene and records the name of each clicked button in clicked. Real
 * input arrives through the X server at its own pace, so the tests wait for its effect and do not
 * count frames. The last test opens an Application without a usable display and expects an error.
 */
#include "engine/draw/Camera.h"
#include "engine/input/InputActionMap.h"
#include "engine/input/UIInputModule.h"
#include "engine/input/VirtualMouse.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "playtest/TestScene.h"
#include "support/GameTest.h"

#include <csignal>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

/// Starts a program from the search path. It ends with this process, even if that crashes.
pid_t startProgram(std::vector<std::string> words) {
    // These pointers lead into words, which is taken by value and so lives until the exec. A null
    // pointer must end the array for execvp.
    std::vector<char*> arguments;
    for (std::string& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);
    const pid_t process = fork();
    if (process == 0) {
        // This is set in the child before the exec and stays in force for the new program.
        prctl(PR_SET_PDEATHSIG, SIGTERM);
        execvp(arguments[0], arguments.data());
        // Reached only if execvp fails. Plain exit would run the parent's exit handlers and flush
        // its copied buffers a second time. The failure status is what xdotool() then reports.
        _exit(EXIT_FAILURE);
    }
    return process;
}

/// Points DISPLAY somewhere else for its life, so that no test touches the developer's own desktop.
class DisplayVariable {
public:
    explicit DisplayVariable(const std::string& display) {
        for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER", "XDG_RUNTIME_DIR"}) {
            // A variable that was not set is not saved, so the destructor leaves it unset.
            if (const char* value = std::getenv(name))
                saved.emplace_back(name, value);
            unsetenv(name);
        }
        setenv("DISPLAY", display.c_str(), 1);
    }
    ~DisplayVariable() {
        // DISPLAY may have been unset before, in which case the loop below would not remove the
        // value given here.
        unsetenv("DISPLAY");
        for (const auto& [name, value] : saved)
            setenv(name.c_str(), value.c_str(), 1);
    }

private:
    std::vector<std::pair<std::string, std::string>> saved;
};

/// The test scene in a real window, on an X server of the test's own.
class WindowTest : public EngineTest {
protected:
    void SetUp() override {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        // Xvfb picks a free display number and writes it with a newline to the descriptor it is
        // given, here the write end of the pipe that the child inherits.
        server =
            startProgram({"Xvfb", "-displayfd", std::to_string(ends[1]), "-noreset", "-screen", "0", "1280x720x24"});
        // While this process held its own write end open, the read below would never see the end
        // of the pipe, and a server that failed to start would hang the test.
        close(ends[1]);
        std::string number;
        for (char digit = 0; read(ends[0], &digit, 1) == 1 && digit != '\n';)
            number += digit;
        close(ends[0]);
        ASSERT_FALSE(number.empty()) << "Xvfb did not start";
        // Must come before EngineTest::SetUp, which opens the window on whatever DISPLAY names
        // then.
        display.emplace(":" + number);

        options = {.width = 1280, .height = 720, .window = true};
        EngineTest::SetUp();
        scene = buildTestScene(driver->makeCanvas());
        for (Button* button : scene->getComponentsInChildren<Button>())
            button->onClick.add(button, [this, button] { clicked.push_back(button->node->name); });
        step(2);
    }

    void TearDown() override {
        // The engine closes its window while the server still runs. Only then is the server ended,
        // and waitpid keeps it from staying behind as a zombie.
        EngineTest::TearDown();
        if (server > 0) {
            kill(server, SIGTERM);
            waitpid(server, nullptr, 0);
        }
    }

    static void xdotool(std::vector<std::string> words) {
        words.insert(words.begin(), "xdotool");
        // If waitpid fails, status stays -1 and the assertion fails too.
        int status = -1;
        waitpid(startProgram(std::move(words)), &status, 0);
        ASSERT_EQ(status, 0) << "xdotool failed";
    }

    /// Moves the X server's own pointer onto a node and presses one of its buttons.
    void realMouse(const std::string& name, int button, const std::string& deed = "click") {
        const Vec2 point = Camera::main()->screenRect(scene->find(name)).center();
        const auto [x, y] = Display::current().screenToWindow(point);
        xdotool({"mousemove", std::to_string(x), std::to_string(y), deed, std::to_string(button)});
    }

    pid_t server = -1;
    std::optional<DisplayVariable> display;
    Node* scene = nullptr;
    std::vector<std::string> clicked;
};

TEST_F(WindowTest, TheTestSceneIsWorkedByMouseTouchAndGamepad) {
    constexpr int LeftButton = 1, WheelDown = 5;
    const auto* list = scene->find("list")->getComponent<ScrollView>();
    EXPECT_LE(driver->application().draw(), 30);

    realMouse("tile25", LeftButton);
    waitUntil([&] { return !clicked.empty(); });
    realMouse("row3", WheelDown);
    waitUntil([&] { return list->verticalNormalizedPosition() < 0.99f; });

    driver->tap("tile1");
    const float beforeSwipe = list->verticalNormalizedPosition();
    const Vec2 row = driver->locate("row5");
    // The swipe lifts the content by 120, which scrolls down. The normalized position is about 1
    // at the top and falls towards the end of the list.
    driver->drag(row, row + Vec2(0, 120), true);
    EXPECT_LT(list->verticalNormalizedPosition(), beforeSwipe - 0.1f);

    Node::make("pointer", scene)->addComponent<VirtualMouse>();
    scene->addComponent<UIInputModule>();
    const auto actions = create<InputActionMap>("Pad", "action Press button\nbind Press <Gamepad>/buttonSouth");
    // The pad's button goes to whatever lies under the virtual pointer, so the click on tile4
    // depends on the stick having moved it there first.
    actions->findAction("Press")->performed.add(unowned([] {
        PointerData data;
        if (const Node* target = EventSystem::clickTargetAt(Devices::pointerPosition()))
            target->getComponent<Button>()->OnPointerClick(data);
    }));
    actions->enable();
    Devices::setPointerPosition(driver->locate("tile1"));
    driver->gamepad().setAxis(PadAxis::RightX, 0.6f);
    waitUntil([&] { return EventSystem::clickTargetAt(Devices::pointerPosition()) == scene->find("tile4"); });
    // The stick is let go as soon as the pointer reaches tile4, before the press, or it would
    // drift on.
    driver->gamepad().setAxis(PadAxis::RightX, 0);
    driver->pad("A");

    EXPECT_THAT(clicked, testing::ElementsAre("tile25", "tile1", "tile4"));

    Screen::setResolution(1024, 600, false);
    step(2);
    EXPECT_EQ(driver->application().screenshot().width, 1024);
}

TEST_F(WindowTest, LosingTheFocusLetsGoOfAPressWithoutClicking) {
    realMouse("tile25", 1, "mousedown");
    waitUntil([] { return Devices::mouse().left.held; });
    xdotool({"search", "--maxdepth", "0", "--name", "", "windowfocus"});
    // The platform waits in real time to be sure that the focus has gone.
    for (int tries = 0; tries < 500 && Devices::mouse().left.held; ++tries) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        step();
    }
    EXPECT_FALSE(Devices::mouse().left.held);
    EXPECT_THAT(clicked, testing::IsEmpty());
}

TEST(Window, WithoutADisplayTheGameSaysSo) {
    const DisplayVariable nowhere("");
    EXPECT_THAT([] { Application application({.title = "", .width = 640, .height = 480}); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("display")));
}

} // namespace

/*
 * Poses bone figures from JSON and checks where their parts end up, which data is refused and how
 * much of the screen an outline covers. The first tests use a small arm whose hand position can be
 * worked out by hand, moving it with play and advance. The later ones read the figures shipped
 * with the game, to check that they idle without a jump and grow with a wider outline.
 */
#include "engine/figure/Figure.h"
#include "engine/io/Bundle.h"
#include "engine/io/Paths.h"
#include "support/GameTest.h"

namespace {

/// A hand that reaches 10 beyond the end of an arm 100 long.
constexpr auto WavingArm = R"({
  "bones": [{"name": "shoulder", "x": 0, "y": 50}, {"name": "wrist", "parent": "shoulder", "x": 100, "y": 0}],
  "slots": [{"name": "hand", "bone": "wrist", "rect": [10, 0, 5, 5]}],
  "animations": [
    {"name": "raise", "duration": 2, "tracks": [{"bone": "shoulder", "property": "rotation", "keys": [[0, 0], [2, 180]]}]},
    {"name": "reach", "duration": 0, "tracks": [{"bone": "wrist", "property": "x", "keys": [[0, 20.5]]}]}]})";

MATCHER_P2(IsAt, x, y, "") {
    *result_listener << "is at " << arg.x << " " << arg.y;
    return glm::distance(arg, Vec2(x, y)) < 0.01f;
}

class FigureTest : public EngineTest {
protected:
    FigureTest() {
        options.width = 960;
        options.height = 540;
    }

    Figure* stand(std::string_view text) {
        auto* figure = show("<node/>")->addComponent<Figure>();
        figure->setData(FigureData::parse(text));
        return figure;
    }

    // The first corner of the first slot, which at rest lies at 0 + 100 + 10 across and 50 up.
    static Vec2 hand(const Figure* figure) { return figure->corners(figure->data()->slots.front())[0]; }

    static std::shared_ptr<Bundle> shippedFigures() {
        return Bundle::open(Paths::streamingAssets() / "mods/native/assetsBundles/figures");
    }

    // Counts the pixels whose red channel differs from the empty picture. That picture must have
    // been taken at the same size and without the figure; parts as red as the backdrop do not
    // count.
    int pixelsCovered(const Pixels& empty) {
        const Pixels picture = driver->application().screenshot();
        int covered = 0;
        for (int y = 0; y < picture.height; ++y)
            for (int x = 0; x < picture.width; ++x)
                covered += picture.at(x, y).r != empty.at(x, y).r;
        return covered;
    }
};

TEST_F(FigureTest, PartsFollowTheirBonesAndTheMirror) {
    Figure* figure = stand(WavingArm);
    EXPECT_THAT(hand(figure), IsAt(110, 50));
    figure->play("raise", false);
    // One of two seconds turns the shoulder by 90 degrees, so the reach of 110 points straight up
    // from 50 to 160.
    figure->advance(1);
    EXPECT_THAT(hand(figure), IsAt(0, 160));
    // The third argument lets reach run beside raise instead of replacing it: the arm stays
    // upright while the wrist moves out by 20.5.
    figure->play("reach", true, 1);
    EXPECT_THAT(hand(figure), IsAt(0, 180.5f));
    // Raise goes on to 180 degrees, which puts the hand at -130.5; mirroring changes the sign of x
    // and leaves y alone.
    figure->advance(1);
    figure->mirrored = true;
    EXPECT_THAT(hand(figure), IsAt(130.5f, 50));
}

TEST_F(FigureTest, ALoopComesRoundAndASinglePlayHoldsItsEnd) {
    Figure* figure = stand(WavingArm);
    EXPECT_EQ(figure->play("raise", true)->duration, 2);
    // A lap lasts 2 seconds, so 1001 seconds end in the middle of one, at 90 degrees.
    figure->advance(1001);
    EXPECT_THAT(hand(figure), IsAt(0, 160));
    // An unknown name returns null and leaves the running pose as it was.
    EXPECT_EQ(figure->play("dance", true), nullptr);
    EXPECT_THAT(hand(figure), IsAt(0, 160));

    figure->play("raise", false);
    // Speeds time up so that five steps run past the 2 seconds. The arm then holds at 180 degrees,
    // with the hand at 0 - 110.
    figure->timeScale = 100;
    step(5);
    EXPECT_THAT(hand(figure), IsAt(-110, 50));
}

TEST_F(FigureTest, DamagedDataIsRefused) {
    // In turn: text that breaks off, a bone that is its own parent, a rect with two numbers, a
    // sprite that does not exist and a track without keys. Parsing itself must throw, before a
    // figure uses the data.
    for (const char* text : {
             "{",
             R"({"bones": [{"name": "a", "parent": "a", "x": 0, "y": 0}]})",
             R"({"bones": [{"name": "a", "x": 0, "y": 0}], "slots": [{"name": "s", "bone": "a", "rect": [0, 0]}]})",
             R"({"bones": [{"name": "a", "x": 0, "y": 0}],
                 "slots": [{"name": "s", "bone": "a", "rect": [0, 0, 1, 1], "sprite": "nowhere"}]})",
             R"({"bones": [{"name": "a", "x": 0, "y": 0}], "animations": [
                 {"name": "hold", "duration": 1, "tracks": [{"bone": "a", "property": "x", "keys": []}]}]})",
         })
        EXPECT_THROW(FigureData::parse(text), std::runtime_error) << text;
}

TEST_F(FigureTest, EveryShippedFigureIdlesInASeamlessLoop) {
    const auto bundle = shippedFigures();
    int figures = 0;
    for (const auto& file : bundle->fileNames()) {
        if (!file.ends_with("_SkeletonData.asset"))
            continue;
        // Counted so that the test fails when no file name matches, instead of passing with
        // nothing checked.
        ++figures;
        const auto data = FigureData::parse(*bundle->read(file));
        const auto* hold = data->findAnimation("hold");
        ASSERT_NE(hold, nullptr) << file;
        // A loop jumps from its end straight to its start, so each track needs nearly the same
        // value at both.
        for (const auto& track : hold->tracks)
            EXPECT_NEAR(track.valueAt(0), track.valueAt(hold->duration), 0.15f) << file;
    }
    EXPECT_GT(figures, 0);
}

TEST_F(FigureTest, AWiderOutlineCoversMore) {
    show(R"(<node anchor="fill"><Image color="#FFFFFF"/></node>)");
    // Taken before the figure stands there, so any difference later comes from the figure.
    const Pixels empty = driver->application().screenshot();
    Figure* figure = stand(*shippedFigures()->read("hero_SkeletonData.asset"));
    int covered = pixelsCovered(empty);
    EXPECT_GT(covered, 0);

    figure->material = create<Material>();
    for (const float width : {Figure::StandardOutline, 2 * Figure::StandardOutline}) {
        figure->material->setFloat(Figure::OutlineWidth, width);
        // The new count is taken before the old one is handed over, so each width is compared with
        // the one before it, and the first with the plain figure.
        const int before = std::exchange(covered, pixelsCovered(empty));
        EXPECT_GT(covered, before);
    }
}

} // namespace

/*
 * Renders small scenes and compares single pixels of a screenshot with the colours they should
 * have. Most tests paint their own sprites, show nodes on a black backdrop and then read colours
 * at canvas positions. The colours come from the last screenshot taken, so a test that changes the
 * scene has to look again before it reads. Other tests cover pointer hits on clear pixels, canvas
 * sizes, errors in the log and the growth of the glyph atlas.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SpriteLibrary.h"
#include "engine/draw/Text.h"
#include "engine/draw/TextureCache.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/pointer/EventSystem.h"
#include "support/GameTest.h"

namespace {

constexpr Rgba8 Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255}, Black{0, 0, 0, 255},
    White{255, 255, 255, 255};

// Allows 6 steps of difference per channel for blending and rounding, and ignores alpha. The plus
// signs print the channels as numbers instead of characters.
MATCHER_P(LooksLike, expected, "") {
    *result_listener << "is " << +arg.r << " " << +arg.g << " " << +arg.b;
    return std::abs(arg.r - expected.r) <= 6 && std::abs(arg.g - expected.g) <= 6 && std::abs(arg.b - expected.b) <= 6;
}

class DrawingTest : public EngineTest {
protected:
    // The canvas is 3840 by 2160 units at this shape of screen, so one pixel covers 4 units. The
    // constructor runs before SetUp.
    DrawingTest() {
        options.width = 960;
        options.height = 540;
    }

    /// A square sprite of `side` units and as many pixels.
    static void paint(const std::string& name, int side, Sprite::Border border,
                      const std::function<Rgba8(int x, int y)>& colorAt) {
        Pixels pixels(side, side);
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x)
                pixels.at(x, y) = colorAt(x, y);
        // One file serves all sprites: its bytes are read back at once and kept by the sprite's
        // loader, so the next call may overwrite it. Row 0 of the pixels is the top edge of the
        // sprite.
        const auto file = Paths::persistentData() / "painted.png";
        ASSERT_TRUE(pixels.savePng(file));
        SpriteLibrary::add(create<Sprite>(name, Vec2(side), border, [bytes = *Files::read(file)] { return bytes; }));
    }

    // Ends with a screenshot, so a test can read colours straight away.
    Node* showOnBlack(const std::string& nodes) {
        Node* root = show(R"(<node anchor="fill"><Image color="#000000" raycast="false"/>)" + nodes + "</node>");
        look();
        return root;
    }

    void look() { picture = driver->application().screenshot(); }

    // World and screen heights grow upwards while picture rows count down from the top, hence the
    // flip.
    Rgba8 at(float worldX, float worldY) const {
        const Vec2 point = Camera::main()->worldToScreen(Vec2(worldX, worldY));
        return picture.at(static_cast<int>(point.x), picture.height - 1 - static_cast<int>(point.y));
    }

    // The last screenshot; it stays as it was until look() is called again.
    Pixels picture;
};

TEST_F(DrawingTest, SortingOrderBeatsTreeOrderAndGroupsAndMasksReachDown) {
    showOnBlack(R"(
        <node size="400"><Canvas sortingOrder="5"/><Image color="#FF0000"/></node>
        <node size="800"><Image color="#00FF00"/></node>
        <node pos="1000 0" size="400"><CanvasGroup alpha="0.5"/><RectMask/>
          <node size="800" angle="30"><CanvasGroup alpha="0.5"/><Image/></node>
        </node>
        <node pos="-1000 0" active="false"><Image/></node>)");
    // The red node comes first in the tree, yet its canvas order puts it above the green one.
    EXPECT_THAT(at(0, 0), LooksLike(Red));
    EXPECT_THAT(at(300, 300), LooksLike(Green));
    // The two group alphas multiply to 0.25, and a quarter of white is 64. The next point, at
    // 1220, still lies within the turned image but beyond the mask's edge at 1200.
    EXPECT_THAT(at(1180, 180), LooksLike(Rgba8{64, 64, 64}));
    EXPECT_THAT(at(1220, 0), LooksLike(Black));
    EXPECT_THAT(at(-1000, 0), LooksLike(Black));
}

TEST_F(DrawingTest, OnlyWhatIsReallyCoveredIsLeftOut) {
    // The backdrop is red at the top left and bottom right and green in the other two quarters. A
    // clear notch takes the top left 30% of the blue sprite, 180 units at size 600. Each cover
    // fails in its own way to hide its full rectangle, so the backdrop would go missing if it were
    // dropped beneath the whole of it.
    paint("quarters", 200, {}, [](int x, int y) { return (x < 100) == (y < 100) ? Red : Green; });
    paint("notched", 200, {}, [](int x, int y) { return x < 60 && y < 60 ? Rgba8{} : Blue; });
    showOnBlack(R"(
        <node size="3600 2000"><Image sprite="quarters"/></node>
        <node pos="-1400 500" size="600"><Image sprite="notched"/></node>
        <node pos="-600 500" size="600" scale="-1 1"><Image sprite="notched"/></node>
        <node pos="600 500" size="600"><Image sprite="notched" fillAmount="0.5"/></node>
        <node pos="1400 500" size="600"><CanvasGroup alpha="0.5"/><Image sprite="notched"/></node>
        <node pos="-1400 -500" size="300"><RectMask/><node size="800"><Image sprite="notched"/></node></node>
        <node pos="-600 -500" size="600"><Image sprite="notched" material="additive"/></node>
        <node pos="600 -500" size="600" angle="45"><Image color="#0000FF"/></node>
        <node pos="1400 -500" size="600"><Image color="#0000FF"/><node size="300"><Image/></node></node>)");

    // Half of blue over green gives 0, 128, 128, and adding blue to green gives 0, 255, 255. The
    // point at 950, -850 is inside the bounding box of the turned square but outside the square
    // itself, so the red backdrop must show there.
    const std::tuple<float, float, Rgba8> expected[] = {
        {-1400, 500, Blue},         {-1650, 750, Red},           // the notch
        {-850, 750, Blue},          {-350, 750, Red},            // mirrored
        {550, 500, Blue},           {750, 500, Green},           // half filled
        {1400, 500, {0, 128, 128}}, {-600, -500, {0, 255, 255}}, // faded; additive
        {-1400, -500, Blue},        {-1200, -700, Green},        // masked
        {600, -500, Blue},          {950, -850, Red},            // turned
        {1400, -500, White},        {1400, -750, Blue},          // a cover hides nothing that comes after it
        {-100, 100, Red},           {100, 100, Green},           // what is left of the backdrop keeps its place
    };
    for (const auto& [x, y, color] : expected)
        EXPECT_THAT(at(x, y), LooksLike(color)) << x << " " << y;
}

TEST_F(DrawingTest, ImagesSliceTileFillAndScroll) {
    // A red rim of 40 pixels runs round a blue middle. Stretched without slicing, its left side
    // would be 333 units wide and -440 would be red.
    paint("frame", 120, {40, 40, 40, 40}, [](int x, int y) {
        return std::min({x, y, 119 - x, 119 - y}) < 40 ? Red : Blue;
    });
    paint("halves", 200, {}, [](int x, int) { return x < 100 ? Red : Green; });
    Node* root = showOnBlack(R"(
        <node pos="0 700" size="1000 400"><Image sprite="frame"/></node>
        <node pos="0 200" size="800 200"><Image sprite="halves" type="tiled"/></node>
        <node pos="0 -200" size="800 200"><Image sprite="halves" fillAmount="0.75"/></node>
        <node name="scrolled" pos="0 -600" size="800 200"><Image sprite="halves" material="normal"/></node>
        <node pos="1000 0" size="400"><Image fill="radial" fillAmount="0.25"/></node>)");
    // Whole turns of the offset drop out and 0.25 remains. At x = 300 the image is read at 0.875 +
    // 0.25 = 1.125, which wraps round to 0.125, in the red half.
    root->find("scrolled")->getComponent<Image>()->material->setTextureOffset({10.25f, 0});
    look();

    // The fill of 0.75 ends at x = 200 with red still meeting green at 0. Had the picture been
    // squeezed into that width, they would meet at -100 and -20 would be green. The radial quarter
    // fills the upper right.
    const std::tuple<float, float, Rgba8> expected[] = {
        {-480, 700, Red},   {-440, 700, Blue},   {440, 845, Blue},   {440, 880, Red},   // the rim keeps its width
        {-350, 200, Red},   {-250, 200, Green},  {250, 200, Red},    {350, 200, Green}, // four tiles
        {-20, -200, Red},   {180, -200, Green},  {220, -200, Black},                    // cut off, not squeezed
        {-300, -600, Red},  {-100, -600, Green}, {300, -600, Red},                      // wrapped round
        {1150, 150, White}, {1150, -150, Black}, {850, 150, Black}};
    for (const auto& [x, y, color] : expected)
        EXPECT_THAT(at(x, y), LooksLike(color)) << "at " << x << ", " << y;
}

TEST_F(DrawingTest, MaterialsBrightenGrayAndAddLight) {
    paint("brick", 16, {}, [](int, int) { return Rgba8{160, 40, 40, 255}; });
    showOnBlack(R"(
        <node pos="-400 0"><Image sprite="brick" material="highlight"/></node>
        <node><Image sprite="brick" material="gray"/></node>
        <node pos="400 0"><Image color="#0000FF"/><node><Image sprite="brick" material="additive"/></node></node>)");
    // Gray weighs the channels by brightness: 0.299 * 160 + 0.587 * 40 + 0.114 * 40 is about 76.
    // Added light stops at 255, so blue stays full while red and green gain 160 and 40.
    EXPECT_GT(at(-400, 0).r, 185);
    EXPECT_THAT(at(0, 0), LooksLike(Rgba8{76, 76, 76}));
    EXPECT_THAT(at(400, 0), LooksLike(Rgba8{160, 40, 255}));
}

TEST_F(DrawingTest, ShrunkSpritesNeitherShimmerNorShowADarkFringe) {
    // At 213 units the 512 pixels of the board shrink to about 53 on screen, so each screen pixel
    // must average many squares to mid gray. Picking single squares would give black or white.
    paint("checks", 512, {}, [](int x, int y) { return (x + y) % 2 == 0 ? White : Black; });
    // The clear pixels are black underneath. On a white ground the edge of the dot must stay
    // white, which fails if that black bleeds in when the sprite is scaled.
    paint("dot", 64, {}, [](int x, int y) { return std::hypot(x - 32, y - 32) < 24 ? White : Rgba8{}; });
    showOnBlack(R"(
        <node pos="-600 0" size="213"><Image sprite="checks"/></node>
        <node size="600"><Image/><node size="500" angle="10"><Image sprite="dot"/></node></node>)");
    for (float x = -90; x < 90; x += 4) {
        EXPECT_THAT(at(x - 600, x), LooksLike(Rgba8{128, 128, 128}));
        EXPECT_THAT(at(x * 3, 0), LooksLike(White));
    }
}

TEST_F(DrawingTest, ClearPartsOfAPictureCanLetThePointerThrough) {
    // Only the top left quarter is opaque. The other quarters lie within the node but let the
    // pointer through, and there is nothing behind them to hit.
    paint("corner", 64, {}, [](int x, int y) { return x < 32 && y < 32 ? White : Rgba8{}; });
    Node* image = show(R"(<node size="400"><Image sprite="corner" alphaHitThreshold="0.1"/></node>)");
    const auto hit = [](Vec2 world) { return EventSystem::raycast(Camera::main()->worldToScreen(world)); };
    EXPECT_EQ(hit({-100, 100}), image);
    EXPECT_EQ(hit({-100, -100}), nullptr);
    EXPECT_EQ(hit({100, 100}), nullptr);
}

TEST_F(DrawingTest, TextIsInkedInItsTagsColoursWithAnOutlineAndHidesItsClearPart) {
    // The tags are escaped so that they reach the text instead of being read as nodes. At this
    // font size the three blocks stand at about -400, 0 and 400; the last has an alpha of 0.
    showOnBlack(R"(<node size="1200 600"><Text fontSize="400" outline="40" outlineColor="#0000FF" color="#00FF00"
        text="■&lt;color=#FF0000&gt;■&lt;/color&gt;&lt;color=#FFFFFF00&gt;■&lt;/color&gt;"/></node>)");
    EXPECT_THAT(at(-400, 0), LooksLike(Green));
    EXPECT_THAT(at(0, 0), LooksLike(Red));
    float y = 0;
    // Walks up one pixel at a time until the red block ends. Going 12 units further clears the
    // blended edge and lands inside the outline, which is 40 wide.
    while (at(0, y).r > 0)
        y += 4;
    EXPECT_THAT(at(0, y + 12), LooksLike(Blue));
    // A clear letter must not leave its outline behind either, so both heights are black here.
    EXPECT_THAT(at(400, 0), LooksLike(Black));
    EXPECT_THAT(at(400, y + 12), LooksLike(Black));
}

TEST_F(DrawingTest, AFullAtlasStartsAfreshWithoutLosingAnythingOnScreen) {
    paint("marker", 32, {}, [](int, int) { return Red; });
    // The label is black on black, so its glyphs fill the atlas while the marker alone is visible.
    Node* root = showOnBlack(R"(<node name="label" anchor="fill"><Text shrink="false" valign="top" color="#000000"
        text="三合远征棋子"/></node><node><Image sprite="marker"/></node>)");
    // Forty sizes bring new large glyphs each time. The marker has to keep its colour even when
    // the atlas starts again in the middle of this.
    for (int size = 1000; size < 1400; size += 10) {
        root->find("label")->getComponent<Text>()->fontSize = static_cast<float>(size);
        look();
        ASSERT_THAT(at(0, 0), LooksLike(Red)) << size;
    }
    // One more frame without new glyphs lets drawing settle before the limit of 2 is checked.
    look();
    EXPECT_LE(driver->application().draw(), 2);
}

TEST_F(DrawingTest, TheCanvasShowsAllOfTheReferenceSizeOnEveryScreen) {
    Node* root = show(R"(<node anchor="fill"/>)");
    // The smaller of the two scales wins, so at least 3840 by 2160 units always fit. A 1024 by 768
    // screen keeps the width and grows to 2880 high; a 2520 by 1080 screen keeps the height and
    // grows to 5040 wide.
    const std::tuple<int, int, Vec2> screens[] = {
        {1280, 720, {3840, 2160}}, {1024, 768, {3840, 2880}}, {2520, 1080, {5040, 2160}}};
    for (const auto& [width, height, units] : screens) {
        Screen::setResolution(width, height, false);
        step();
        EXPECT_LT(glm::distance(root->size(), units), 0.1f);
        EXPECT_LT(glm::distance(Camera::main()->screenRect(root).max(), Vec2(width, height)), 0.1f);
    }
}

TEST_F(DrawingTest, MissingAndDamagedPicturesAreNamedInTheLog) {
    SpriteLibrary::add(create<Sprite>("torn", Vec2(8), Sprite::Border{}, [] { return "not a picture"; }));
    showOnBlack(R"(<node><Image sprite="torn"/></node><node><Image sprite="noSuchSprite"/></node>)");
    EXPECT_TRUE(takeError("torn"));
    EXPECT_TRUE(takeError("noSuchSprite"));
    // Bytes that are no picture give an empty result instead of an exception.
    EXPECT_FALSE(Sprite::fromBytes("avatar", "<html>"));
}

TEST_F(DrawingTest, GlyphsInEverNewSizesDoNotGrowTheAtlasWithoutEnd) {
    TextureCache& textures = Display::current().renderer().textures();
    // Sixty sizes of eight characters would need some 66 million pixels as full squares, while the
    // limit below is about 17 million. The atlas therefore has to reuse space between frames.
    for (int pixelSize = 400; pixelSize > 340; --pixelSize) {
        textures.beginFrame();
        for (const char32_t character : std::u32string_view(U"三合远征棋盘战斗"))
            textures.glyph(character, pixelSize, 0);
    }
    const Texture* atlas = textures.white().texture;
    EXPECT_LE(atlas->width * atlas->height, 4096 * 4096);
}

} // namespace

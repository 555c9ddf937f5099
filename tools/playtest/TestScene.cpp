/*
 * Builds a fixed scene from a template and then adds what the template leaves open.
 * `buildTestScene` instantiates the XML under the canvas, gives the tiles varied sprites, and
 * turns the empty node "figure" into an animated one with the first figure that `anyFigure` finds
 * in the bundles. The names in the template tie the two halves together, so renaming "tile$n",
 * "icon" or "figure" means changing the code below too.
 */
#include "playtest/TestScene.h"

#include "engine/draw/Image.h"
#include "engine/draw/SpriteLibrary.h"
#include "engine/figure/Figure.h"
#include "engine/io/Bundle.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/scene/Template.h"

namespace {

// In a repeated node, $n stands for its number, from 1. The 49 tiles fill seven rows of seven,
// each 7 * 180 + 6 * 6 = 1296 wide within the panel's 1390. The 20 rows of the list come to 20 *
// 150 + 19 * 16 = 3304, far more than the 1080 that its margins leave, so it has something to
// scroll. The colour tags inside the long text are escaped because they stand in an XML attribute.
constexpr auto TestSceneTemplate = R"xml(
<node anchor="fill">
  <node anchor="fill" margin="0 760 0 0"><Image sprite="battlemidbg1" type="cover"/></node>
  <node anchor="fill-top" size="0 760">
    <Image sprite="battleupbg1" type="tiled-x"/>
    <node name="figure" anchor="bottom" pos="-600 150" size="0" scale="1.44"/>
    <node anchor="fill"><Image sprite="battleupfg1" type="tiled-x"/></node>
  </node>
  <node anchor="bottom" pos="0 6" size="1390">
    <Image sprite="panelWood"/>
    <GridLayoutGroup cell="180 180" spacing="6 6" columns="7" align="center"/>
    <node name="tile$n" repeat="49" size="180">
      <Button/>
      <Image sprite="cardLevel1"/>
      <node name="icon" size="140"><Image sprite="coinIcon"/></node>
      <node anchor="bottom-left" size="96 56">
        <Image sprite="badgeAtk"/>
        <node anchor="fill"><Text text="$n" fontSize="44" outline="5"/></node>
      </node>
      <node anchor="top-right" size="56">
        <Image sprite="badgeRound"/>
        <node anchor="fill"><Text text="3" fontSize="44" outline="5"/></node>
      </node>
    </node>
  </node>
  <node anchor="bottom-left" pos="80 120" size="1060 1200">
    <Image sprite="panel"/>
    <node anchor="fill" margin="70">
      <Text align="left" valign="top" fontSize="56" color="#2B1D16"
            text="三个相邻的相同棋子会&lt;color=#B5402F&gt;合成&lt;/color&gt;为一个更高等级的棋子。&#10;三個相鄰的相同棋子會&lt;color=#B5402F&gt;合成&lt;/color&gt;為一個更高等級的棋子。&#10;Three matching pieces side by side &lt;color=#B5402F&gt;merge&lt;/color&gt; into one of the next level.&#10;隣り合う同じ駒が3つそろうと、ひとつ上のレベルの駒に&lt;color=#B5402F&gt;合成&lt;/color&gt;されます。&#10;Drei gleiche Figuren nebeneinander &lt;color=#B5402F&gt;verschmelzen&lt;/color&gt; zu einer der nächstgrößeren Stufe."/>
    </node>
  </node>
  <node name="list" anchor="bottom-right" pos="-80 120" size="1060 1200">
    <ScrollView/>
    <Image sprite="panel"/>
    <node anchor="fill" margin="60">
      <RectMask/>
      <node name="content" anchor="fill-top">
        <VerticalLayoutGroup spacing="16" stretch="true"/>
        <SizeFitter height="true"/>
        <node name="row$n" repeat="20" size="900 150">
          <Button/>
          <Image sprite="buttonGreen"/>
          <node anchor="fill"><Text text="Row $n" fontSize="64" color="#FBF1DA" outline="7"/></node>
        </node>
      </node>
    </node>
  </node>
</node>)xml";

constexpr const char* TileIcons[] = {"atkIcon",  "healthIcon", "shieldIcon", "foodIcon",
                                     "coinIcon", "giftIcon",   "chipIcon"};
constexpr int TileLevels = 6;

// Takes the first skeleton file in the first bundle that has one, so the figure depends on the
// order in which the folder and the bundle list their files. Names that do not open as a bundle
// are passed over.
Ref<FigureData> anyFigure() {
    const auto folder = Paths::streamingAssets() / "mods" / "native" / "assetsBundles";
    for (const std::string& bundleName : Files::namesIn(folder))
        if (const auto bundle = Bundle::open(folder / bundleName))
            for (const std::string& file : bundle->fileNames())
                if (file.ends_with("_SkeletonData.asset"))
                    return FigureData::parse(bundle->read(file).value_or(""));
    throw std::runtime_error("No bundle in " + folder.string() + " holds a figure");
}

} // namespace

Node* buildTestScene(Node* canvas) {
    Node* root = Template::fromText(TestSceneTemplate, "test scene")->instantiate(canvas);
    std::size_t index = 0;
    // The repeated tiles are the only child nodes of the grid, so their parent's children are
    // exactly the tiles.
    for (Node* tile : root->find("tile1")->parent()->children()) {
        // Levels go 1 to 6 and start again, so the seventh tile has level 1 once more.
        tile->getComponent<Image>()->sprite = SpriteLibrary::find("cardLevel" + std::to_string(1 + index % TileLevels));
        // Worked out from left to right as (index * 3 / 2) % 7, which gives 0, 1, 3, 4, 6, 0 for
        // the first six tiles. The step is 1 or 2, so no tile has the icon of the one before it.
        tile->find("icon")->getComponent<Image>()->sprite =
            SpriteLibrary::find(TileIcons[index * 3 / 2 % std::size(TileIcons)]);
        ++index;
    }
    auto* figure = root->find("figure")->addComponent<Figure>();
    // The data comes before `play`, which names an animation that the figure's data has to supply.
    figure->setData(anyFigure());
    // A material of its own, so that the outline set here belongs to this figure alone.
    figure->material = create<Material>();
    figure->material->setFloat(Figure::OutlineWidth, Figure::StandardOutline);
    figure->play("hold", /*loop=*/true);
    return root;
}

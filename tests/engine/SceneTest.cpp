/*
 * Checks the node tree, the hooks of components, scene loading and the templates that build nodes
 * from XML. Probe records its hooks and offers fields for templates to fill, and SceneTest
 * registers it and serves template files from a map in memory. Template::fromText() reads the
 * markup, instantiate() makes the nodes and fills the fields that describe() names, and
 * Scene::step() lets a frame pass. Scene and Template keep their state between tests, so
 * TearDown() resets both.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"

#include <gmock/gmock.h>

namespace {
/// Has one field of each kind, and writes down the hooks that it gets.
class Probe : public Component {
public:
    struct Entry {
        int id = 0;
        Handle<Node> node;

        // Lets a template fill a list element by the same field names as a component.
        void describe(Fields& fields) {
            fields("id", id);
            fields("node", node);
        }
    };

    void describe(Fields& fields) override {
        Component::describe(fields);
        // The one required field: a template that leaves it out is refused, while the optional
        // ones below keep their initial values.
        fields("count", count);
        fields.optional("text", text);
        fields.optional("label", label);
        fields.optional("stars", stars);
        fields.optional("entries", entries);
        fields.optional("cell", cell);
    }

    int count = 0;
    std::string text;
    Ref<Node> label;
    Refs<Node> stars;
    std::vector<Entry> entries;
    Ref<Template> cell;
    std::string hooks;

private:
    void awake() override { hooks += "awake "; }
    void onStart() override { hooks += "start "; }
    void onUpdate(float) override { hooks += "update "; }
    void onLateUpdate(float) override { hooks += "late "; }
    void onDestroy() override { hooks += "destroy"; }
};

class SceneTest : public testing::Test {
protected:
    void SetUp() override {
        Template::configure(
            [this](const std::string& path) {
                // No value means that there is no such file, which the template code reports with
                // the path it looked for.
                return files.contains(path) ? std::optional(files[path]) : std::nullopt;
            },
            {ComponentTable::row<Probe>("Probe")});
    }

    void TearDown() override {
        // The loader from SetUp() captures this fixture, so it must be replaced before the fixture
        // goes away.
        Template::configure([](const std::string&) { return std::nullopt; }, {});
        Scene::clear();
    }

    // A file under Prefabs/Kit can be used as a tag, so the last entry provides <card>. Its title
    // goes into the text of the Probe, and children written inside <card> land in the slot named
    // body.
    std::map<std::string, std::string> files{
        {"Prefabs/styles", R"(<styles><big size="300" scale="2"/></styles>)"},
        {"Prefabs/Scenes/Next", "<node/>"},
        {"Prefabs/Kit/card", R"(<node size="50"><param name="title" default=""/><Probe count="1" text="$title"/>
                                <node name="body" slot="true"/><node name="mark" if="$title"/></node>)"},
    };
};
} // namespace

TEST_F(SceneTest, ReparentingKeepsANodeWhereItIsOnScreen) {
    Node* panel = Node::make("panel");
    panel->setLocalPosition(Vec2(100, 0));
    panel->setLocalScale({2, 2, 0});
    panel->setAngle(90);
    Node* tile = Node::make("tile", panel);
    tile->setLocalPosition(Vec2(10, 0));
    // The offset of 10 is doubled by the panel's scale and turned from x to y by its 90 degrees,
    // which gives (100, 20) in the world.
    EXPECT_NEAR(tile->position().y, 20, 1e-3);

    // The new parent has neither the scale nor the angle, so the tile must take both over to look
    // the same.
    tile->setParent(Node::make("layer"));
    EXPECT_NEAR(glm::distance(Vec2(tile->position()), Vec2(100, 20)), 0, 1e-3);
    EXPECT_EQ(tile->worldScale(), Vec2(2));
    EXPECT_EQ(tile->worldAngle(), 90);
}

TEST_F(SceneTest, AStretchedNodeFollowsItsParentsSize) {
    Node* root =
        Template::fromText(
            R"(<node size="400 200"><node name="bar" anchor="fill-top" size="0 50" margin="10 0 30 0"/></node>)")
            ->instantiate(nullptr);
    // The root spans -200 to 200, and margins of 10 on the left and 30 on the right leave -190 to
    // 170, a width of 360. The bar hangs from the top edge at 100, so its lower edge is at 50.
    EXPECT_EQ(root->find("bar")->worldBounds(), (Rect{-190, 50, 360, 50}));
    root->setSize({600, 100});
    EXPECT_EQ(root->find("bar")->worldBounds(), (Rect{-290, 0, 560, 50}));
}

TEST_F(SceneTest, ADestroyedNodeRunsUntilTheFrameEndsAndItsComponentsStayReadable) {
    Node* parent = Node::make("parent");
    const Ref<Probe> probe = Node::make("child", parent)->addComponent<Probe>();
    // Marks the parent and, with it, the child. The first step still runs the usual hooks before
    // the destruction, and the second must add nothing.
    parent->destroy();
    Scene::step(0.1f);
    Scene::step(0.1f);
    EXPECT_EQ(probe->hooks, "awake start update late destroy");
    // The Ref keeps the component, and its node can still be read through it.
    EXPECT_EQ(probe->node->name, "child");
    EXPECT_TRUE(Scene::roots().empty());
}

TEST_F(SceneTest, LoadingASceneKeepsOnlyTheSurvivorsAndTheirRoutines) {
    int resumed = 0;
    for (const bool survives : {true, false}) {
        Node* root = Node::make(survives ? "kept" : "lost");
        root->survivesSceneLoad = survives;
        // The routine returns true and so wants to go on. What stops it is the loss of its node.
        root->addComponent<Probe>()->startRoutine([&resumed] { return ++resumed > 0; });
    }
    Scene::load("Next");
    Scene::step(0.1f);
    Scene::step(0.1f);
    // Two routines that ran equally long would give an even number. The odd one shows that the
    // survivor's went on after the other had stopped.
    EXPECT_EQ(resumed, 3);
    ASSERT_EQ(Scene::roots().size(), 2U);
    // The root of the loaded file has no name of its own and takes the last part of its path.
    EXPECT_EQ(Scene::roots()[0]->name + " " + Scene::roots()[1]->name, "kept Next");
}

TEST_F(SceneTest, ATemplateBindsNodesListsRecordsAndInnerTemplates) {
    // The Probe stands before the nodes it refers to, so references can be bound only once the
    // whole tree exists. Fields without an attribute find the node or template of their own name,
    // even an inactive one.
    auto* probe = Template::fromText(R"(<node>
        <Probe count="3"><entries repeat="2" id="$n" node="star$i"/></Probe>
        <node name="label" active="false"/>
        <node name="stars"><node name="star$i" repeat="3"/></node>
        <template name="cell"><card title="Wolf" style="big" count="7"><node name="icon"/></card></template>
    </node>)")
                      ->instantiate<Probe>(nullptr);
    EXPECT_EQ(probe->label->name, "label");
    ASSERT_EQ(probe->stars.size(), 3U);
    ASSERT_EQ(probe->entries.size(), 2U);
    // $n counts from 1, so the second record has the id 2.
    EXPECT_EQ(probe->entries[1].id, 2);
    EXPECT_EQ(probe->entries[1].node.get(), probe->stars[1].get());

    auto* cell = probe->cell->instantiate<Probe>(probe->node);
    // What the use of <card> says wins over the file: count 7 replaces 1, and the style's size of
    // 300 replaces 50. The title is not empty, so the node mark is made as well.
    EXPECT_EQ(cell->count, 7);
    EXPECT_EQ(cell->text, "Wolf");
    EXPECT_EQ(cell->node->size(), Vec2(300));
    EXPECT_TRUE(cell->node->find("body/icon"));
    EXPECT_TRUE(cell->node->find("mark"));
}

TEST_F(SceneTest, AMalformedTemplateNamesTheFileTheLineAndTheFieldAndLeavesNothing) {
    const std::pair<const char*, const char*> cases[] = {
        {"<Probe/>", "<Probe>: count: the template does not provide it"},
        {"<Probe count='many'/>", "<Probe>: count: \"many\" is not a whole number"},
        {"<Probe count='1' cuont='2'/>", "<Probe>: cuont: there is no such field"},
        {"<Probe count='1' label='nobody'/>", "<Probe>: label: there is no node nobody"},
        {"<card count='x'/>", "<Probe>: count:"},
        {"<Prob/>", "<Prob>: there is no such component"},
        {"<crad/>", "<crad>: there is no template Prefabs/Kit/crad"},
        {"<node anchor='middle'/>", "<node>: anchor:"},
        {"<node size=3/>", "Error parsing element attribute"},
    };
    for (const auto& [line, problem] : cases) {
        // The faulty element sits on the second line, which is where the expected "Bad.xml:2:"
        // comes from. For <card> too, the place of use is reported.
        const std::string xml = std::string("<node>\n") + line + "\n</node>";
        EXPECT_THAT([&] { Template::fromText(xml, "Bad.xml")->instantiate(nullptr); },
                    testing::ThrowsMessage<TemplateError>(testing::HasSubstr(std::string("Bad.xml:2: ") + problem)));
        // The outer node is well formed, yet it must not remain as a root after the failure.
        EXPECT_TRUE(Scene::roots().empty());
    }
}

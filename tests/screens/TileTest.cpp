/*
 * Binds card tiles, shop cells and effect nodes to test data, then changes the data or lets time
 * pass, and reads back sprites, texts, colours, bounds and child counts. TileTest supplies a layer
 * and a tile that is already bound, and cells are popped from the game straight onto such a layer.
 * Most tests change the piece or the hero after binding and refresh nothing themselves, so they
 * check that the view follows its data until it is unbound. The page-splitting test at the end
 * works on plain text and needs no run.
 */
#include "RunTest.h"
#include "data/SystemData.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/LayoutGroup.h"
#include "pieces/CardConfigRoot.h"
#include "playtest/Inspection.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/GameCtrl.h"
#include "screens/popups/PreviewSelectCardUI.h"
#include "screens/widgets/CardActNode.h"
#include "screens/widgets/EntryDescription.h"
#include "screens/widgets/ResourceCostNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "screens/widgets/ShopGoods.h"
#include "screens/widgets/SimpleCardNode.h"
#include "ui/StackNodes.h"

namespace {

class TileTest : public RunTest {
protected:
    Node* layer() { return show(R"(<node anchor="fill"/>)"); }

    // The tile is bound on return, so a test that wants another entry in it must call stopByData()
    // before startByData().
    CardNode* tileOf(ISelectCardData* entry) {
        CardNode* tile = game()->popCardNode(layer());
        tile->startByData(entry);
        return tile;
    }
};

TEST_F(TileTest, FollowsItsPieceOnlyWhileBound) {
    const auto sword = Staging::piece(Sword);
    CardNode* tile = tileOf(sword);
    const std::string firstAttack = tile->atkNode->label->text;
    EXPECT_TRUE(tile->atkNode->node->activeSelf());
    EXPECT_FALSE(tile->defenceNode->node->activeSelf());
    EXPECT_FALSE(tile->roundNode->node->activeSelf());

    // The piece goes from level 1 to 2 and the background sprite carries the level in its name.
    // Nothing tells the tile to refresh, so it has to hear of the change from the piece.
    sword->shiftLevel(1);
    EXPECT_EQ(tile->bg->sprite->name, "cardLevel2");
    EXPECT_NE(tile->atkNode->label->text, firstAttack);

    // The piece now reaches level 3, but an unbound tile must keep the picture of level 2.
    tile->stopByData();
    sword->shiftLevel(1);
    EXPECT_EQ(tile->bg->sprite->name, "cardLevel2");
}

TEST_F(TileTest, WritesTheLevelForColourWeakPlayersWhateverItShowedBefore) {
    CardNode* tile = tileOf(Staging::piece(Sword, 3));
    const auto rebind = [tile](ISelectCardData* entry) {
        tile->stopByData();
        tile->startByData(entry);
    };
    // A label that is inactive and one that is fully transparent both count as hidden and read as
    // an empty text.
    const auto label = [tile] {
        return tile->levelLabel->node->activeSelf() && tile->levelLabel->color.a > 0 ? tile->levelLabel->text : "";
    };
    EXPECT_EQ(label(), "");
    // The tile stays bound here, so switching the setting has to reach tiles that are already on
    // screen.
    GameCtrl::instance->systemData->setIsColorWeakness(true);
    EXPECT_EQ(label(), "Lv.3");
    // A gift writes no level, so the "Lv.3" of the piece before it must not linger, and the relic
    // that follows must bring the label back.
    rebind(create<GiftSelectCardData>());
    EXPECT_EQ(label(), "");
    rebind(Staging::relic(101));
    EXPECT_EQ(label(), "Lv.1");
    rebind(Staging::piece(Sword, 2));
    EXPECT_EQ(label(), "Lv.2");
}

TEST_F(TileTest, MakesOneAttachedTileAFrameUpToTheCaps) {
    const auto host = Staging::piece(Sword);
    const auto rider = Staging::piece(Bow);
    // The rider is attached first, so front() is its tile later on. The host ends with 30
    // attachments and the rider with 29, both beyond what is drawn.
    host->addAttachCardData(rider);
    for (int i = 0; i < 29; ++i) {
        host->addAttachCardData(Staging::piece(Shield));
        rider->addAttachCardData(Staging::piece(Shield));
    }
    const Ref<CardNode> tile = tileOf(host);
    // Three frames give three tiles. Forty more would be enough for all 30, so the count of 25
    // comes from the cap; the tiles nested in the rider stop at 5.
    step(3);
    EXPECT_EQ(tile->attachedTiles().size(), 3u);
    step(40);
    EXPECT_EQ(tile->attachedTiles().size(), 25u);
    EXPECT_EQ(tile->attachedTiles().front()->attachedTiles().size(), 5u);
    tile->stopByData();
    EXPECT_TRUE(tile->attachNodeTr->children().empty());
}

TEST_F(TileTest, SpreadsAtMostTenMarksOverItsWidth) {
    const auto piece = Staging::piece(Sword);
    CardNode* tile = tileOf(piece);
    // Eleven marks are added but ten tiles appear. Removing one mark takes a tile away and no
    // other fills its place.
    for (int i = 0; i < 11; ++i)
        piece->addTempMarkAffixesData(Staging::mark(1));
    EXPECT_EQ(tile->markTiles().size(), 10u);
    piece->removeTempMarkAffixesData(piece->tempMarkDataList.front());
    EXPECT_EQ(tile->markTiles().size(), 9u);
    // Nine tiles of 256 have eight gaps between them, so the width is 2304 plus eight spacings.
    EXPECT_FLOAT_EQ(9 * 256 + 8 * tile->markLayoutGroup->spacing(), tile->markTr->size().x);
}

TEST_F(TileTest, TheWrittenLevelCoversNoMarkAndNoBadge) {
    GameCtrl::instance->systemData->setIsColorWeakness(true);
    const auto piece = Staging::piece(Sword);
    piece->addMarkAffixesData(Staging::mark(1));
    CardNode* tile = tileOf(piece);
    std::vector<const Node*> others{tile->markTr, tile->atkCountLabel->node};
    // A Sword leaves some badges hidden by itself, so each badge is given a value to check the
    // level against a fuller tile.
    for (CardActNode* badge : {tile->atkNode, tile->defenceNode, tile->cureNode, tile->valueNode, tile->roundNode}) {
        badge->refreshView(12, 1, true);
        others.push_back(badge->node);
    }
    step();
    const Rect level = tile->levelLabel->node->worldBounds();
    for (const Node* other : others)
        EXPECT_TRUE(level.intersection(other->worldBounds()).isEmpty()) << other->name;
}

TEST_F(TileTest, ThePreviewExplainsThePiecesMarkers) {
    const auto piece = Staging::piece(Sword);
    // Both flags are set before the tile is bound, so that it shows both markers from the start.
    piece->config->playerEdite = true;
    piece->config->_selectOnlyOne = true;
    CardNode* tile = tileOf(piece);
    EXPECT_TRUE(tile->selectOnlyOneNode->activeSelf() && tile->playerEditNode->activeSelf());

    open<PreviewSelectCardUI, PreviewSelectCardUIData>(piece.get(), 900.f, 300.f, nullptr);
    // Each explanation is closed before the next round, which has to find the other marker in the
    // preview again.
    for (const auto& [marker, text] :
         {std::pair("1", "该棋子只能选择一次"), {"2", "该内容由玩家提供，将随机出现在冒险中^_^"}}) {
        play(fmt::format("wait 1\n click selectDataPageNode/CardNode#{}\n wait 1\n expect {}", marker, text));
        BaseUI* explanation = Driver::window("PreviewSelectCardUI");
        EXPECT_THAT(inspect(explanation->node, options.language), testing::IsEmpty());
        explanation->closeUI();
    }
}

TEST_F(TileTest, APriceFollowsThePurse) {
    VerticalSelectCardNode* cell = game()->popVerticalSelectCardNode(layer());
    const Text& price = *cell->coinNode->countLabel;
    // Empties the purse whatever the run began with, so the price starts out too dear.
    hero()->costCoin(hero()->coinCount());
    // Half of 125 is 62.5, which is written as 62, and 62 coins are then enough to pay. The colour
    // must change with the purse, without a new binding.
    cell->startByCardData(hero(), create<CureSelectCardData>(), {.cost = 125, .discount = 0.5f, .showCost = true});
    EXPECT_EQ(price.text, "62");
    EXPECT_EQ(price.color, ResourceCostNode::shortColor);
    hero()->addCoin(62);
    EXPECT_EQ(price.color, ResourceCostNode::discountColor);

    cell->stopByCardData();
    // No cost is passed this time, so the price of 150 comes from the entry. The purse holds 62 +
    // 88 = 150, exactly enough.
    cell->startByCardData(hero(), create<CureSelectCardData>(), {.showCost = true});
    hero()->addCoin(88);
    EXPECT_EQ(price.text, "150");
    EXPECT_EQ(price.color, ResourceCostNode::enoughColor);
}

TEST_F(TileTest, ACardPointsOutOwnedPiecesOfTheSameKindAndLevel) {
    for (const int level : {3, 3, 4})
        hero()->addCard(Staging::piece(Bow, level));
    // At level 2 the offer matches none of the owned Bows. Raised to 3 it matches two, and the Bow
    // of level 4 does not count.
    const auto offered = Staging::piece(Bow, 2);
    VerticalSelectCardNode* cell = game()->popVerticalSelectCardNode(layer());
    cell->startByCardData(hero(), offered);
    EXPECT_FALSE(cell->remindTipNode->node->activeSelf());
    offered->shiftLevel(1);
    EXPECT_TRUE(cell->remindTipNode->node->activeSelf());
    EXPECT_EQ(cell->getSameCardCount(), 2);
}

class GermanCardTest : public TileTest {
protected:
    // Set in the constructor because the test framework runs SetUp() after it, and the language
    // has to be chosen by then.
    GermanCardTest() { options.language = SystemLanguage::German; }
};

TEST_F(GermanCardTest, EveryShippedDescriptionFitsReadably) {
    constexpr float SmallestReadable = 40;
    Refs<ISelectCardData> entries;
    for (const auto& [id, type] : game()->mainData->cardConfigRoot()->configs)
        entries.emplace_back(Staging::piece(id, CardData::BaseMaxLevel));
    for (const auto& [id, type] : game()->mainData->relicConfigRoot()->configs)
        entries.emplace_back(Staging::relic(id));

    // One cell serves all entries, so each is unbound before the next. The layout is rebuilt by
    // hand because no frame passes before the sizes are read.
    VerticalSelectCardNode* cell = game()->popVerticalSelectCardNode(layer());
    for (ISelectCardData* entry : entries) {
        cell->startByCardData(nullptr, entry);
        Layout::rebuild(cell->node);
        EXPECT_GE(cell->descLabel->shownFontSize(), SmallestReadable) << cell->descLabel->plainText();
        EXPECT_FALSE(cell->nameLabel->overflows() || cell->otherDescLabel->overflows()) << cell->nameLabel->text;
        cell->stopByCardData();
    }
}

TEST_F(TileTest, CriticalDamageReadsTheSameOutOfAFight) {
    const auto piece = Staging::piece(Sword);
    piece->addCriticalDamage(0.5f);
    // Passing null leaves out any fight. The added 0.5 reads as 50 points on top of 200%.
    EXPECT_THAT(EntryDescription::withBonuses(*piece, nullptr), testing::HasSubstr("250%"));
}

TEST_F(TileTest, ABuffIconOutlivesItsDelayAndAlwaysCallsBack) {
    Template* icon = Template::load("Prefabs/Card/CardUnitBuffStackNode");
    int calls = 0;
    const auto pop = [&] {
        auto* effect = game()->addStackNode<CardUnitBuffStackNode>(icon, layer(), {});
        return effect->show(nullptr, Vec2(100), {}, {.maxScale = 1.3f, .timeScale = 2}, unowned([&calls] { ++calls; }));
    };
    // The returned time is not that of the callback, which comes between 1.1 and 1.2 seconds after
    // the start.
    EXPECT_FLOAT_EQ(pop(), 1.6666666f);
    wait(1.1f);
    EXPECT_EQ(calls, 0);
    wait(0.1f);
    EXPECT_EQ(calls, 1);
    pop();
    // Clearing the nodes cuts the second icon short, yet its callback must still run, or whoever
    // waits for it would wait forever.
    game()->clearStackNode();
    EXPECT_EQ(calls, 2);
}

TEST_F(TileTest, EffectNodesEndByThemselvesEachTimeTheyAreLent) {
    const Ref<Node> parent = layer();
    for (const char* path : {"Card/deathActionNode", "Particle/cardhit", "Normal/CriticalRemindNode"}) {
        // The second round catches an effect that plays once but does not start afresh when its
        // node is lent again. It must be there after 0.2 seconds and gone after 1.1.
        for (int lending = 0; lending < 2; ++lending) {
            game()->addStackNode(Template::load(std::string("Prefabs/") + path), parent, {});
            wait(0.2f);
            EXPECT_EQ(parent->children().size(), 1u) << path;
            wait(0.9f);
            EXPECT_TRUE(parent->children().empty()) << path;
        }
    }
}

TEST(EntryDescriptionTest, LongTextsAreCutIntoPagesOfEqualHeight) {
    const auto pagesOf = [](int lines) {
        std::string text = "1";
        for (int line = 2; line <= lines; ++line)
            text += "\n" + std::to_string(line);
        return EntryDescription::splitIntoPages(text);
    };
    EXPECT_EQ(pagesOf(8).size(), 1u);
    // Twenty lines on four pages need five lines each, so the height of a page is not fixed at the
    // four lines seen with nine.
    EXPECT_EQ(pagesOf(20).size(), 4u);
    // The last page is filled up with lines of a single space, which keeps it as tall as the
    // others.
    EXPECT_THAT(pagesOf(9), testing::ElementsAre("1\n2\n3\n4", "5\n6\n7\n8", "9\n \n \n "));
}

} // namespace

/*
 * These tests look up bundled assets, then run sounds, particles and a camera shake for measured
 * times and check the state before and after each turning point. SetUp loads the asset bundles
 * first, because the lookups and the clip's sound draw on them.
 */
#include "dormant/toolkit/AnimationHelpers.h"
#include "dormant/toolkit/CameraShake.h"
#include "dormant/toolkit/ResourceLoad.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/audio/AudioClip.h"
#include "support/GameTest.h"
#include "ui/AudioManager.h"

class SceneHelpersTest : public EngineTest {
protected:
    void SetUp() override {
        EngineTest::SetUp();
        CacheManager::Instance()->loadAssetBundleMod();
    }
};

TEST_F(SceneHelpersTest, AnAssetIsFoundByItsFileNameAndItsKind) {
    const Sprite* coin = CacheManager::loadSpriteByAssetBundle("coinIcon");
    const AudioClip* click = CacheManager::loadAudioClipByAssetBundle("click");
    ASSERT_TRUE(coin && click);
    // ResourceLoad takes the name with its extension and must return the very object that
    // CacheManager finds by the bare name.
    EXPECT_EQ(ResourceLoad::loadTextureByAssetBundle("coinIcon.png"), coin);
    EXPECT_EQ(ResourceLoad::loadAudioClipByAssetBundle("click.ogg"), click);

    EXPECT_FALSE(ResourceLoad::loadTextureByAssetBundle("nothing.png"));
    // The same sound was found as "click.ogg"; without the extension there is no match.
    EXPECT_FALSE(ResourceLoad::loadAudioClipByAssetBundle("click"));
    EXPECT_FALSE(ResourceLoad::loadAnimatorByAssetBundle("nothing.xml"));
}

TEST_F(SceneHelpersTest, AClipPlaysItsSoundAtItsNodeAsItPassesIt) {
    const Node* node = show(R"(<node pos="40 0"><AniSoundHandle/><Animation default="Land">
                                 <clip name="Land" length="1"><sound at=".5" name="click"/></clip>
                               </Animation></node>)");
    // Asks afresh on each call. At 0.4 s the mark at .5 still lies ahead; at 1.4 s it has been
    // passed once, so one voice is expected.
    const auto voices = [] { return AudioManager::Instance()->spawnObjs.get("click"); };
    wait(0.4f);
    EXPECT_TRUE(voices().empty());
    wait(1);
    ASSERT_EQ(voices().size(), 1u);
    EXPECT_EQ(voices().front()->position, node->position());
    EXPECT_EQ(voices().front()->volumeRate, 1);
}

TEST_F(SceneHelpersTest, AnEffectPlaysUntilItsLastParticleHasGone) {
    auto* effect = show(R"(<node><VFXNode/><ParticleSystem sprite="circle" burst="3" lifetime=".5"/></node>)")
                       ->getComponent<VFXNode>();
    // Particles live for .5 s: they are still there at 0.3 s and gone at 0.7 s. A node without a
    // particle system does not count as playing.
    wait(0.3f);
    EXPECT_TRUE(effect->isPlaying());
    wait(0.4f);
    EXPECT_FALSE(effect->isPlaying());
    EXPECT_FALSE(show("<node><VFXNode/></node>")->getComponent<VFXNode>()->isPlaying());
}

TEST_F(SceneHelpersTest, AShakeStartedOverEndsWhereTheFirstBegan) {
    auto* shaker = show(R"(<node pos="100 50"><CameraShake mShakeStrength="8"/></node>)")->getComponent<CameraShake>();
    const Vec3 rest = shaker->node->position();
    shaker->Shake();
    wait(0.6f);
    // Starts while the first shake still has the node displaced. Taking that place as the new rest
    // position would leave the node off its mark at the end.
    shaker->Shake();
    for (int frame = 0; frame < 55; ++frame) {
        step();
        const Vec3 offset = glm::abs(shaker->node->position() - rest);
        ASSERT_THAT(std::max(offset.x, offset.y), testing::AllOf(testing::Gt(0), testing::Le(8)));
    }
    wait(0.2f);
    EXPECT_FALSE(shaker->isShake);
    EXPECT_EQ(shaker->node->position(), rest);
}

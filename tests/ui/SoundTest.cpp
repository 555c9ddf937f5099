/*
 * Checks how sounds share voices, how muting and music behave, what happens when the audio card
 * goes away, and the arithmetic of the crowd and the limiter. The audio tests open a dummy card
 * after the engine is up and close it before the engine goes down. The last two need neither
 * engine nor card and work on plain numbers.
 */
#include "data/CacheManager.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/Crowd.h"
#include "engine/audio/Limiter.h"
#include "engine/io/Preferences.h"
#include "support/GameTest.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"

#include <thread>

class SoundTest : public EngineTest {
protected:
    void SetUp() override {
        EngineTest::SetUp();
        CacheManager::Instance()->loadAssetBundleMod();
        // A card that plays in real time to nobody.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        // SDL chooses its driver when audio starts, so the variable has to be set by now. A
        // failure here is fatal and skips the test's body.
        ASSERT_TRUE(AudioDevice::open());
    }
    void TearDown() override {
        // One test closes the card itself, so closing has to bear being called twice.
        AudioDevice::close();
        EngineTest::TearDown();
    }

    static AudioManager& audio() { return *AudioManager::Instance(); }
};

TEST_F(SoundTest, TheNineteenthCopyOfASoundTakesTheVoiceOfTheFirst) {
    const AudioSource* first = audio().PlaySound(nullptr, AudioClips::BuffEft);
    // Copies 2 to 18 get other voices than the first. The nineteenth takes over the first one's,
    // and the list stays at 18.
    for (int copy = 2; copy <= 18; ++copy)
        EXPECT_NE(audio().PlaySound(nullptr, AudioClips::BuffEft), first);
    EXPECT_EQ(audio().PlaySound(nullptr, AudioClips::BuffEft), first);
    EXPECT_EQ(audio().spawnObjs[AudioClips::BuffEft].size(), 18);
    EXPECT_EQ(audio().PlaySound(nullptr, "noSuchSound"), nullptr);
}

TEST_F(SoundTest, AVoiceThatHasFinishedServesTheNextSound) {
    const AudioSource* voice = audio().PlaySound(nullptr, AudioClips::Click);
    // The dummy card plays on in real time without any frames, so waiting needs no step. The
    // update afterwards lets the manager notice that the voice is free, even for a different clip.
    while (voice->isPlaying())
        std::this_thread::yield();
    audio().update(0);
    EXPECT_EQ(audio().PlaySound(nullptr, AudioClips::BuffEft), voice);
}

TEST_F(SoundTest, MutingSilencesEverythingAndKeepsTheVolumes) {
    audio().Play("bgm_main");
    EXPECT_TRUE(audio().bgSound->isPlaying());
    audio().setIsMult(true);
    const AudioSource* effect = audio().PlaySound(nullptr, AudioClips::BuffEft, 0.5f);
    EXPECT_EQ(effect->volume(), 0);
    EXPECT_EQ(audio().bgSound->volume(), 0);
    Preferences::forget();
    EXPECT_TRUE(audio().isMult());

    audio().setIsMult(false);
    // Accepts 0.45 to 0.5 for the 0.5 asked for, so an effect may play up to a tenth quieter. The
    // sound started while muted must still know its own volume.
    EXPECT_NEAR(effect->volume(), 0.475f, 0.025f);
    EXPECT_EQ(audio().bgSound->volume(), 0.35f);
}

TEST_F(SoundTest, TheTrackThatIsOnPlaysOnAndAnotherTakesOver) {
    audio().Play("bgm_main");
    // Silence tells a track that was left alone from one that was started again.
    audio().bgSound->stop();
    audio().Play("bgm_main");
    EXPECT_FALSE(audio().bgSound->isPlaying());
    audio().Play(AudioClips::BuffEft);
    EXPECT_TRUE(audio().bgSound->isPlaying());
}

TEST_F(SoundTest, TheMusicComesBackWithTheCard) {
    audio().Play("bgm_main");
    audio().PlaySound(nullptr, AudioClips::BuffEft);
    AudioDevice::lose();
    EXPECT_FALSE(audio().bgSound->isPlaying());
    waitUntil([] { return audio().bgSound->isPlaying(); });
    EXPECT_TRUE(audio().PlaySound(nullptr, AudioClips::BuffEft)->isPlaying());

    // The music is stopped while the card is away, so the returning card must not start it again.
    AudioDevice::lose();
    audio().Stop();
    waitUntil(AudioDevice::isOpen);
    EXPECT_FALSE(audio().bgSound->isPlaying());
}

TEST_F(SoundTest, WithoutACardTheGameIsSilent) {
    AudioDevice::close();
    audio().Play("bgm_main");
    EXPECT_FALSE(audio().bgSound->isPlaying());
    // A voice is still handed out without a card, it just does not play.
    EXPECT_FALSE(audio().PlaySound(nullptr, AudioClips::Click)->isPlaying());
}

TEST(Crowd, CopiesThatStartTogetherShareTheirVolume) {
    Crowd crowd;
    float sum = 0;
    for (std::uint64_t ticket = 1; ticket <= 9; ++ticket)
        sum += crowd.join(ticket, 1000 + ticket);
    // Nine copies add up to the volume of three, the square root of their number.
    EXPECT_FLOAT_EQ(sum, 3);
    crowd.leave(1);
    // The first copy joined alone. With it gone, the tenth gets about 1 and brings the crowd back
    // to nine.
    EXPECT_NEAR(crowd.join(10, 1010), 1, 1e-5f);
    // Starting 90 after the tenth, this copy no longer counts as together with the others and gets
    // full volume.
    EXPECT_EQ(crowd.join(11, 1100), 1);
}

TEST(Limiter, ALoudMixIsTurnedDownWithItsShapeKeptAndAQuietOneIsLeftAlone) {
    const auto tone = [](float height) {
        std::vector<float> samples(2 * 20000);
        // Left and right samples alternate, and i / 2 gives both the same point of the wave.
        for (std::size_t i = 0; i < samples.size(); ++i)
            samples[i] = height * std::sin(static_cast<float>(i / 2) / 10);
        return samples;
    };
    Limiter limiter;
    std::vector<float> loud = tone(6);
    limiter.process(loud);
    const std::vector<float> atCeiling = tone(Limiter::Ceiling);
    EXPECT_THAT(loud, testing::Each(testing::FloatNear(0, Limiter::Ceiling + 1e-5f)));
    // The shape is compared with a tone at the ceiling, leaving out 200 samples at either end.
    EXPECT_THAT(
        std::vector(loud.begin() + 200, loud.end() - 200),
        testing::Pointwise(testing::FloatNear(0.03f), std::vector(atCeiling.begin() + 200, atCeiling.end() - 200)));

    std::vector<float> silence = tone(0), quiet = tone(0.5f);
    // Silence in between gives the limiter time to recover, so the quiet tone has to come out
    // exactly as it went in.
    limiter.process(silence);
    limiter.process(quiet);
    EXPECT_EQ(quiet, tone(0.5f));
}

/*
 * Opens the sound card through SDL_mixer, with a limiter on the finished mix, and recovers when
 * the card goes. The state moves from Closed to Open, to Lost in `lose`, and back to Open when a
 * search in `update` succeeds. `update` must be called regularly with the time passed, or a lost
 * card is not looked for.
 */
#include "engine/audio/AudioDevice.h"

#include "engine/audio/Limiter.h"
#include "engine/core/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace {

constexpr int SampleRate = 44100;
constexpr int SpeakerCount = 2;
constexpr int BufferFrames = 1024;
constexpr int VoiceCount = 96;
constexpr float SecondsBetweenSearches = 2;

enum class CardState { Closed, Open, Lost };

CardState cardState = CardState::Closed;
float secondsToSearch = 0;

/// Runs on the mixer's thread, to which the limiter belongs.
void limitMix(void*, Uint8* mix, int bytes) {
    // Static because the limiter's gain must carry over from one buffer to the next.
    static thread_local Limiter limiter;
    limiter.process({reinterpret_cast<float*>(mix), static_cast<std::size_t>(bytes) / sizeof(float)});
}

bool openCard() {
    // The format is not the card's to choose, so that sounds decoded for one card also suit the next.
    // Floats let a loud sum reach the limiter unclipped.
    if (Mix_OpenAudioDevice(SampleRate, AUDIO_F32SYS, SpeakerCount, BufferFrames, nullptr, 0) != 0)
        return false;
    // Needed after each opening, as SDL_mixer starts with only eight channels.
    Mix_AllocateChannels(VoiceCount);
    Mix_SetPostMix(limitMix, nullptr);
    cardState = CardState::Open;
    return true;
}

void closeCard() {
    Mix_HaltMusic();
    Mix_HaltChannel(-1);
    Mix_CloseAudio();
}

} // namespace

Event<> AudioDevice::onRegainAction;

bool AudioDevice::open() {
    // A lost card is left to `update`; calling this meanwhile returns false without a search.
    if (cardState != CardState::Closed)
        return isOpen();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        Log::info("No sound: {}", SDL_GetError());
        return false;
    }
    if (!openCard()) {
        Log::info("No sound: {}", Mix_GetError());
        // Undoes the initialisation, and the state stays Closed, so a later call can try again.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    return true;
}

void AudioDevice::close() {
    if (cardState == CardState::Closed)
        return;
    // After a loss the mixer has already been closed by `lose`.
    if (isOpen())
        closeCard();
    cardState = CardState::Closed;
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool AudioDevice::isOpen() {
    return cardState == CardState::Open;
}

void AudioDevice::lose() {
    if (!isOpen())
        return;
    Log::info("The sound card has gone");
    closeCard();
    cardState = CardState::Lost;
    secondsToSearch = SecondsBetweenSearches;
}

void AudioDevice::update(float seconds) {
    if (cardState != CardState::Lost)
        return;
    secondsToSearch -= seconds;
    if (secondsToSearch > 0)
        return;
    // Reset before trying, so a failed search waits another two seconds.
    secondsToSearch = SecondsBetweenSearches;
    // The state is already Open when the event is raised, so its handlers can play at once.
    if (openCard())
        onRegainAction();
}

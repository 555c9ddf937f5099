#include "engine/audio/AudioDevice.h"

#include "engine/core/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace {

constexpr int SampleRate = 44100;
constexpr int SpeakerCount = 2;
constexpr int BufferFrames = 1024;
constexpr int VoiceCount = 96;

bool cardIsOpen = false;

} // namespace

bool AudioDevice::open() {
    if (cardIsOpen)
        return true;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        Log::info("No sound: {}", SDL_GetError());
        return false;
    }
    if (Mix_OpenAudio(SampleRate, MIX_DEFAULT_FORMAT, SpeakerCount, BufferFrames) != 0) {
        Log::info("No sound: {}", Mix_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    Mix_AllocateChannels(VoiceCount);
    cardIsOpen = true;
    return true;
}

void AudioDevice::close() {
    if (!cardIsOpen)
        return;
    cardIsOpen = false;
    Mix_HaltMusic();
    Mix_HaltChannel(-1);
    Mix_CloseAudio();
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool AudioDevice::isOpen() {
    return cardIsOpen;
}

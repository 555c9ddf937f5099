/*
 * Plays clips on SDL_mixer's channels, or on its one music track when looping. A clip is decoded
 * on first use and shared by its sources. Each successful start claims a channel with a new
 * ticket, by which `isPlaying` tells whether the channel is still this source's; `stop` and
 * `setVolume` rely on that before touching the mixer.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/Crowd.h"
#include "engine/core/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <map>

struct AudioClip::Decoded {
    std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> sound{nullptr, &Mix_FreeChunk};
    std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)> tune{nullptr, &Mix_FreeMusic};
    Crowd crowd;
};

AudioClip::AudioClip(std::string name, std::string bytes)
    : name(std::move(name)), bytes(std::move(bytes)), decoded(std::make_unique<Decoded>()) {}

// Members go in reverse order, so the decoded tune is freed before the bytes it streams from.
AudioClip::~AudioClip() = default;

namespace {

// No sound channel has this number, so the music gets its own entry among the tickets.
constexpr int MusicChannel = -1;

std::map<int, std::uint64_t> channelTickets;

/// Gives the channel to a new playback and returns its ticket.
std::uint64_t claimChannel(int channel) {
    // Counting starts at 1, which leaves 0 to mean no playback.
    static std::uint64_t lastTicket = 0;
    return channelTickets[channel] = ++lastTicket;
}

int mixerVolume(float volume) {
    return static_cast<int>(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME));
}

SDL_RWops* openBytes(const std::string& bytes) {
    // SDL reads from these bytes without copying them, so they must outlive the stream.
    return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
}

} // namespace

AudioSource::~AudioSource() {
    stop();
}

void AudioSource::setClip(AudioClip* value) {
    // Must come before the change, because `stop` takes the ticket out of the old clip's crowd.
    stop();
    _clip = value;
}

void AudioSource::setVolume(float value) {
    // Clamping would let NaN through to the rounding.
    _volume = std::isnan(value) ? 0 : value;
    if (!isPlaying())
        return;
    if (channel == MusicChannel)
        Mix_VolumeMusic(mixerVolume(_volume));
    else
        Mix_Volume(channel, mixerVolume(_volume * crowdShare));
}

void AudioSource::play() {
    stop();
    // Registered even when there is no card to play on, so music starts over once a lost card is
    // regained. Sounds are not resumed.
    if (loop)
        AudioDevice::onRegainAction.add(this, &AudioSource::play);
    if (!_clip || !AudioDevice::isOpen())
        return;
    if (loop)
        playTune();
    else
        playSound();
}

void AudioSource::playTune() {
    auto& tune = _clip->decoded->tune;
    if (!tune)
        tune.reset(Mix_LoadMUS_RW(openBytes(_clip->bytes), SDL_TRUE));
    Mix_VolumeMusic(mixerVolume(_volume));
    if (!tune || Mix_PlayMusic(tune.get(), -1) != 0) {
        Log::warning("Cannot play the tune {}: {}", _clip->name, Mix_GetError());
        return;
    }
    channel = MusicChannel;
    ticket = claimChannel(channel);
}

void AudioSource::playSound() {
    auto& sound = _clip->decoded->sound;
    if (!sound)
        sound.reset(Mix_LoadWAV_RW(openBytes(_clip->bytes), SDL_TRUE));
    if (!sound) {
        Log::warning("Cannot play the sound {}: {}", _clip->name, Mix_GetError());
        return;
    }
    // With every voice busy one more sound would not be heard anyway.
    const int freeChannel = Mix_GroupAvailable(-1);
    if (freeChannel < 0)
        return;
    channel = freeChannel;
    ticket = claimChannel(channel);
    crowdShare = _clip->decoded->crowd.join(ticket, SDL_GetTicks64());
    Mix_Volume(channel, mixerVolume(_volume * crowdShare));
    Mix_PlayChannel(channel, sound.get(), 0);
}

void AudioSource::stop() {
    AudioDevice::onRegainAction.removeAll(this);
    if (isPlaying()) {
        if (channel == MusicChannel)
            Mix_HaltMusic();
        else
            Mix_HaltChannel(channel);
    }
    // Done even if the sound has ended by itself; a ticket that is not in the crowd changes
    // nothing.
    if (_clip)
        _clip->decoded->crowd.leave(ticket);
    ticket = 0;
}

bool AudioSource::isPlaying() const {
    // If this source had channel 3 with ticket 7 and another has since claimed it with ticket 8,
    // this one counts as finished and cannot halt the other.
    if (ticket == 0 || !AudioDevice::isOpen() || channelTickets[channel] != ticket)
        return false;
    return (channel == MusicChannel ? Mix_PlayingMusic() : Mix_Playing(channel)) != 0;
}

#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/core/Object.h"

#include <cstdint>

/// One voice that plays one clip at a time. A looping source is the music, of which the card plays
/// a single track; any number of other sources sound at once.
class AudioSource : public Object {
public:
    ~AudioSource() override;

    AudioClip* clip() const { return _clip; }
    /// Stops what is playing.
    void setClip(AudioClip* value);

    float volume() const { return _volume; }
    void setVolume(float value);

    /// Plays the clip from its start.
    void play();
    void stop();
    bool isPlaying() const;

    bool loop = false;

private:
    void playTune();
    void playSound();

    Ref<AudioClip> _clip;
    float _volume = 1;
    float crowdShare = 1;
    int channel = 0;
    /// Names this playback; a channel that has since been given to another source carries another.
    std::uint64_t ticket = 0;
};

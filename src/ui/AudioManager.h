#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"
#include "foundation/Singleton.h"

#include <string>
#include <vector>

class Node;

namespace ZentuFrameWork {

/// One pooled voice. Each play is a touch quieter at random, so that repeats do not sound mechanical.
class AudioSpawnObject : public Object {
public:
    const Ref<AudioSource> audioSource = create<AudioSource>();
    /// Where the sound happened. The mix itself is not positional.
    Vec3 position;
    float volume = 0;
    float volumeRate = 1;

    void playAudio(AudioClip* clip, float volume, Vec3 position);
    void stopAudio();
    void refreshVolume(float volume);
    void refreshVolueRate(float rate);
    bool isOver() const { return !audioSource->isPlaying(); }
    float finalVolume() const { return volume * volumeRate; }
};

/// All sound: one music track, one interface sound and a pool of effect voices, with the player's
/// volume settings, which are stored and applied as soon as they change.
class AudioManager : public Singleton<AudioManager> {
public:
    /// A clip gives up its oldest voice once it has more than this many.
    static constexpr int maxSoundCount = 17;

    const Ref<AudioSource> bgSound = create<AudioSource>();
    const Ref<AudioSource> FXsound = create<AudioSource>();
    /// The live voices by clip name, oldest first.
    OrderedMap<std::string, Refs<AudioSpawnObject>> spawnObjs;

    /// Switches the music; the track that is already on plays on.
    void Play(const std::string& clipName);
    void Stop(); // Dormant.
    /// The interface sound, which cuts off the one before it.
    void PlaySound(const std::string& clipName);
    void PlaySound(AudioClip* clip);
    /// An effect sound; null when there is no such clip.
    AudioSource* PlaySound(const Node* node, const std::string& clipName, float volumeRate = 1);
    AudioSource* PlaySound(const Node* node, const std::vector<std::string>& clipNames);

    /// Takes finished voices back into the pool.
    void update(float dt);

    /// Whether all sound is muted.
    bool isMult() const;
    void setIsMult(bool muted);
    /// With a capital, the volumes as the player set them, muted or not.
    float MusicValue() const;
    void setMusicValue(float value);
    float SoundValue() const;
    void setSoundValue(float value);
    /// The volumes as heard: 0 while muted.
    float musicValue() const { return isMult() ? 0 : MusicValue(); }
    float soundValue() const { return isMult() ? 0 : SoundValue(); }

    /// Turns a crowd of voices down so that together they are no louder than `maxSoundCount`.
    static void refreshAudioSpawnVolume(const Refs<AudioSpawnObject>& voices); // Dormant.

private:
    void refreshSoundVolumes();

    Refs<AudioSpawnObject> cacheObjs;
};

} // namespace ZentuFrameWork

using ZentuFrameWork::AudioManager;
using ZentuFrameWork::AudioSpawnObject;

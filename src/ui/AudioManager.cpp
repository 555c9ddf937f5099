/*
 * Plays music and interface sounds on one fixed source each, and effects on voices that move
 * between `spawnObjs`, while they sound, and the pool `cacheObjs`. A play takes a voice from the
 * pool or makes one, and `update` brings the finished ones back. Volumes live in the preferences
 * and are read again for each play, so a setter stores first and then pushes the new level to the
 * sources already in use.
 */
#include "ui/AudioManager.h"

#include "data/CacheManager.h"
#include "engine/io/Preferences.h"
#include "engine/scene/Node.h"
#include "foundation/FloatConvert.h"
#include "foundation/ListConvert.h"

namespace {

constexpr auto MutePreference = "isMult";
constexpr auto MusicPreference = "musicValue";
constexpr auto SoundPreference = "soundValue";
constexpr float DefaultMusicVolume = 0.35f;
constexpr float DefaultSoundVolume = 1;
constexpr float VolumeSpread = 0.1f;

AudioClip* loadClip(const std::string& name) {
    return CacheManager::loadAudioClipByAssetBundle(name);
}

} // namespace

void AudioSpawnObject::playAudio(AudioClip* clip, float fullVolume, Vec3 where) {
    position = where;
    audioSource->setClip(clip);
    refreshVolume(fullVolume);
    audioSource->play();
}

void AudioSpawnObject::stopAudio() {
    audioSource->stop();
}

void AudioSpawnObject::refreshVolume(float fullVolume) {
    // A draw of 0.04 at a full volume of 0.5 gives 0.96 * 0.5 = 0.48. Each call draws anew, so
    // changing the sound setting also varies the live voices a little.
    volume = (1 - FloatConvert::toCCRandom01(VolumeSpread)) * fullVolume;
    audioSource->setVolume(finalVolume());
}

void AudioSpawnObject::refreshVolueRate(float rate) {
    volumeRate = rate;
    audioSource->setVolume(finalVolume());
}

void AudioManager::Play(const std::string& clipName) {
    AudioClip* track = loadClip(clipName);
    // Tracks are compared by name. A clip that fails to load does not match, so the source ends up
    // without a clip.
    if (track && bgSound->clip() && bgSound->clip()->name == track->name)
        return;
    bgSound->setClip(track);
    bgSound->loop = true;
    bgSound->setVolume(musicValue());
    bgSound->play();
}

void AudioManager::Stop() {
    // Without its clip the same track can be asked for again.
    bgSound->setClip(nullptr);
}

void AudioManager::PlaySound(const std::string& clipName) {
    PlaySound(loadClip(clipName));
}

void AudioManager::PlaySound(AudioClip* clip) {
    if (!clip)
        return;
    FXsound->setClip(clip);
    FXsound->setVolume(soundValue());
    FXsound->play();
}

AudioSource* AudioManager::PlaySound(const Node* node, const std::string& clipName, float volumeRate) {
    AudioClip* clip = loadClip(clipName);
    if (!clip)
        return nullptr;
    Refs<AudioSpawnObject>& voices = spawnObjs[clipName];
    // With 18 voices live the oldest goes to the pool and the new one makes 18 again; with 17
    // nothing is taken.
    if (countOf(voices) > maxSoundCount) {
        voices.front()->stopAudio();
        cacheObjs.push_back(ListConvert::pop(voices, 0));
    }
    const Ref<AudioSpawnObject> voice = cacheObjs.empty() ? create<AudioSpawnObject>() : ListConvert::pop(cacheObjs);
    // The rate comes first because `playAudio` multiplies it in, and a pooled voice still has the
    // rate of its last use.
    voice->refreshVolueRate(volumeRate);
    voice->playAudio(clip, soundValue(), node ? node->position() : Vec3{});
    voices.push_back(voice);
    // The source stays with the voice, so once this sound is over it may be playing another.
    return voice->audioSource;
}

AudioSource* AudioManager::PlaySound(const Node* node, const std::vector<std::string>& clipNames) {
    return clipNames.empty() ? nullptr : PlaySound(node, ListConvert::getRandomOne(clipNames));
}

void AudioManager::update(float) {
    for (auto& [clipName, voices] : spawnObjs) {
        std::erase_if(voices, [this](const Ref<AudioSpawnObject>& voice) {
            if (!voice->isOver())
                return false;
            cacheObjs.push_back(voice);
            return true;
        });
    }
}

bool AudioManager::isMult() const {
    return Preferences::getInt(MutePreference) == 1;
}

// Muting leaves the stored volumes alone, so unmuting brings them back.
void AudioManager::setIsMult(bool muted) {
    Preferences::setInt(MutePreference, muted ? 1 : 0);
    Preferences::save();
    refreshSoundVolumes();
    bgSound->setVolume(musicValue());
}

float AudioManager::MusicValue() const {
    return Preferences::getFloat(MusicPreference, DefaultMusicVolume);
}

void AudioManager::setMusicValue(float value) {
    Preferences::setFloat(MusicPreference, value);
    Preferences::save();
    bgSound->setVolume(musicValue());
}

float AudioManager::SoundValue() const {
    return Preferences::getFloat(SoundPreference, DefaultSoundVolume);
}

void AudioManager::setSoundValue(float value) {
    Preferences::setFloat(SoundPreference, value);
    Preferences::save();
    refreshSoundVolumes();
}

void AudioManager::refreshSoundVolumes() {
    FXsound->setVolume(soundValue());
    for (const auto& [clipName, voices] : spawnObjs)
        for (AudioSpawnObject* voice : voices)
            voice->refreshVolume(soundValue());
}

void AudioManager::refreshAudioSpawnVolume(const Refs<AudioSpawnObject>& voices) {
    // 34 voices get 17 / 34 = 0.5 each, while 10 get the cap of 1. Without the cast the division
    // would be in whole numbers and give 0 for the 34.
    for (AudioSpawnObject* voice : voices)
        voice->refreshVolueRate(std::min(1.f, maxSoundCount / static_cast<float>(voices.size())));
}

/*
 * Passes requests to play and stop on to Sounds, and reads or changes delays and the music's
 * volume in the SoundLibrary. Such settings go through ItemNamed, which gives null without audio
 * or for an unknown item; setters then do nothing and getters answer a fixed value. The music's
 * volume belongs to one item, apart from the global volume.
 */
#include "foundation/sound/SoundPlayer.h"

#include "engine/sound/SoundItem.h"

namespace {

constexpr auto menuMusic = "menu_music";
constexpr float volumeWithoutAudio = 0.5f;

SoundItem* ItemNamed(const std::string& name) {
    return Sounds::Available() ? The<SoundLibrary>().Find(name) : nullptr;
}

} // namespace

Sound SoundPlayer::PlaySound(const std::string& sound) {
    return The<Sounds>().Play(sound);
}

Sound SoundPlayer::PlaySound(const std::string& sound, const Ref<Node>& transform) {
    return The<Sounds>().Play(sound, {.on = transform});
}

Sound SoundPlayer::PlaySound(const std::string& sound, Vec3 position) {
    return The<Sounds>().Play(sound, {.at = position});
}

Sound SoundPlayer::PlaySound(const std::string& sound, float delay) {
    return The<Sounds>().Play(sound, {.delay = delay});
}

// When the name is already playing, the caller gets an empty Sound, not a hold on the one that
// plays.
Sound SoundPlayer::PlayOneNumberSound(const std::string& sound, const Ref<Node>& transform) {
    return IsSoundPlaying(sound) ? Sound() : PlaySound(sound, transform);
}

void SoundPlayer::StopSound(const std::string& sound) {
    The<Sounds>().Stop(sound);
}

void SoundPlayer::StopAll() {
    The<Sounds>().StopAll();
}

bool SoundPlayer::IsSoundPlaying(const std::string& sound) {
    return The<Sounds>().IsPlaying(sound);
}

void SoundPlayer::SetDelayToItem(const std::string& item, float delay) {
    if (auto* found = ItemNamed(item))
        found->delay = delay;
}

void SoundPlayer::SetDelayToSubItems(const std::string& item, float delay) {
    // The item's own delay stays as it was.
    if (auto* found = ItemNamed(item))
        for (auto& subItem : found->subItems)
            subItem.delay = delay;
}

float SoundPlayer::GetDelayToItem(const std::string& item) {
    const auto* found = ItemNamed(item);
    return found ? found->delay : 0;
}

float SoundPlayer::SoundsVolume() {
    return Sounds::Available() ? The<Sounds>().GlobalVolume() : volumeWithoutAudio;
}

void SoundPlayer::SetSoundsVolume(float volume) {
    if (Sounds::Available())
        The<Sounds>().SetGlobalVolume(volume);
}

float SoundPlayer::MusicVolume() {
    const auto* music = ItemNamed(menuMusic);
    return music ? music->volume : volumeWithoutAudio;
}

void SoundPlayer::SetMusicVolume(float volume) {
    auto* music = ItemNamed(menuMusic);
    if (!music)
        return;
    // Set before the restart, so that the new playback begins with the changed item. The music
    // starts even if it was not playing before.
    music->volume = volume;
    The<Sounds>().Stop(menuMusic, 0);
    PlaySound(menuMusic);
}

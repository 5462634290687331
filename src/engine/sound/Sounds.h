#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/Globals.h"
#include "engine/core/Owned.h"
#include "engine/core/Random.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundLibrary.h"

/// Plays the items of `data/sounds` by name: `The<Sounds>().Play("click")`. Sounds keep real time, so they go
/// on while the game is paused, and unheard while its window is minimised. A name that no item has is
/// ignored.
class Sounds : public Tracked {
public:
    Sounds();
    ~Sounds() override;

    /// False in an engine that was given no audio device; nothing plays there.
    static bool Available();

    Sound Play(const std::string& name, SoundOptions options = {});
    /// Takes the name exactly as it is given.
    bool IsPlaying(const std::string& name) const;
    /// Without a time each fades as its item says.
    void Stop(const std::string& name, std::optional<float> fadeSeconds = {});
    void StopAll(std::optional<float> fadeSeconds = {});

    /// All volumes are kept within 0…1.
    float GlobalVolume() const { return globalVolume; }
    void SetGlobalVolume(float volume) { globalVolume = Math::Clamp01(volume); }
    float CategoryVolume(const std::string& category) const;
    void SetCategoryVolume(const std::string& category, float volume);

private:
    friend class AudioListener;

    void Update();
    void Advance(PlayingSound& sound, float seconds) const;
    std::vector<PlayingSound*> PlaysOf(const SoundItem* item) const;
    SoundSubItem& NextSubItem(SoundItem& item);
    const Node* Listener() const;

    OwnedList<PlayingSound> playing; ///< The oldest first.
    std::vector<Ref<Node>> listeners;
    float globalVolume = 1;
    bool minimized = false;
    std::map<std::string, float> categoryVolumes;
    Random dice{1}; ///< Its own, so that a sound more or less never changes how the game goes on.
};

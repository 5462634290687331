#pragma once

#include "engine/core/Event.h"
#include "engine/core/Owned.h"
#include "engine/scene/OwnNode.h"

#include <map>

class AudioController;

/// Brings one audio controller to the `SoundManager`.
class SoundEntity : public Tracked {
public:
    std::string ControllerName;
    Event<const Ref<Node>&> Initialize;
    Event<SoundEntity&> Remove;

    void Init(const Ref<Node>& controller);
    void Destroy() { Remove.Raise(*this); }
};

/// Keeps one copy of each audio controller alive across scenes, and switches all sound sources at once.
class SoundManager : public Tracked {
public:
    SoundManager();

    Ref<SoundEntity> GetSoundEntity();
    void AddController(const Ref<Node>& pattern);
    void EnableAllSoundsSource();
    void DisableAllSoundSource();
    void Destroy();

private:
    std::map<std::string, Ref<AudioController>> controllers;
    OwnedList<SoundEntity> entities;
    OwnNode master;
};

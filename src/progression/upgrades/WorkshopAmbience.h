#pragma once

#include "foundation/sound/SoundPlayer.h"

/// The hammering and creaking behind an upgrade page. It ends with its holder.
class WorkshopAmbience {
public:
    WorkshopAmbience() = default;
    WorkshopAmbience(const WorkshopAmbience&) = delete;
    ~WorkshopAmbience() { SetPlaying(false); }

    void SetPlaying(bool on) {
        Switch(work, "ambientWork", on);
        Switch(wood, "ambientLargeWoodShip", on);
    }

private:
    static void Switch(Sound& loop, const char* name, bool on) {
        if (!on)
            loop.Stop();
        else if (!loop.IsPlaying())
            loop = SoundPlayer::PlaySound(name);
    }

    Sound work, wood;
};

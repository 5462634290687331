/*
 * Squashes the targets on a tap and plays a sound. With the default strength of 0.12 the punch is
 * 0.072 in width and -0.12 in height.
 */
#include "settlement/buildings/TapBounce.h"

#include "engine/scene/Node.h"
#include "engine/tweens/Tween.h"
#include "foundation/sound/SoundPlayer.h"
#include "progression/production/WorldTap.h"

COMPONENT(TapBounce, targets, strength, sound)

void TapBounce::Awake() {
    GetNode().GetOrAdd<WorldTap>()->onTap.Add(*this, [this] {
        for (const auto& target : targets)
            Tween::PunchScale(target, Vec3(0.6f, -1, 0.6f) * strength, 0.35f, 8, 0.6f);
        SoundPlayer::PlaySound(sound);
    });
}

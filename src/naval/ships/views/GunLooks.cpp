/*
 * Ties the looks of guns and shells to the nodes that the rules move: barrels replay their clip on
 * fire, looks copy a heading, and a shell makes one splash each time it is enabled.
 */
#include "naval/ships/views/GunLooks.h"

#include "battle/troops/weapons/Cannonball.h"
#include "engine/animation/Stepped.h"

namespace Tessaron {

COMPONENT(GunRecoil, barrels)
COMPONENT(TurnsLooks, looks)
COMPONENT(ShellSplash, spout, shoreAt)

void GunRecoil::Fire() const {
    for (const auto& barrel : barrels)
        if (barrel && barrel->IsLive())
            barrel->Restart(barrel->DefaultClip());
    onFire.Raise();
}

void TurnsLooks::LateUpdate() {
    if (!AnythingIsDrawn())
        return;
    for (const auto& look : looks) {
        // The heading is taken into the parent's space, and its height dropped there, so the look
        // keeps its parent's tilt.
        const Vec3 facing = look->Parent()->InverseTransformDirection(GetNode().Forward());
        look->SetLocalRotation(Math::LookRotation({facing.x, 0, facing.z}));
    }
}

void ShellSplash::Awake() {
    Answer(Cannonball::missMessage, [this] { Splash(); });
}

void ShellSplash::LateUpdate() {
    if (GetNode().Position().y < 0)
        Splash();
}

void ShellSplash::Splash() {
    const Vec3 at = GetNode().Position();
    // The flag is set even if no spout follows.
    if (std::exchange(hasSplashed, true) || !spout || std::abs(at.z) > shoreAt)
        return;
    if (!effect)
        effect = spout->CreateEffectOnCopy();
    effect->Execute({at.x, 0, at.z}, Math::noTurn);
}

} // namespace Tessaron

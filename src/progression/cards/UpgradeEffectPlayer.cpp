/*
 * Moves one effect node onto a target, plays its clip there and hides the node again after a wait.
 */
#include "progression/cards/UpgradeEffectPlayer.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"

REGISTER_COMPONENT(UpgradeEffectPlayer);

void UpgradeEffectPlayer::Play(const Ref<Node>& target) {
    if (!target)
        return;
    GetNode().SetParent(target, Keep::Local);
    GetNode().SetOffset(Math::zero);
    GetNode().SetActive(true);
    // Scales the target itself, and with it the effect, which is its child by now.
    Tween::PunchScale(target, Vec3(0.25f), 0.35f, 6);

    const auto anim = GetNode().Get<ClipPlayer>();
    anim->Restart("effectUpgrade");
    Run(HideAfter(anim->ClipLength(anim->DefaultClip())));
}

Routine UpgradeEffectPlayer::HideAfter(float seconds) {
    co_await GameSeconds(seconds);
    GetNode().SetActive(false);
}

/*
 * Holds the steps that missiles share around their own flight: LayOn the muzzle, LeaveFrom it on
 * firing, and PutAway at the end.
 */
#include "battle/troops/weapons/Missile.h"

void Missile::PutAway() {
    moveTask.reset();
    render.Hide();
    render.SetParent({});
    // Raised last, because for a missile without a pool the listener set in SourceMissile::Create
    // drops its owner's entry; no member may be used after this.
    onRelease.Raise();
}

void Missile::LayOn(const Ref<Node>& muzzle) {
    render.SetState(muzzle->Position(), muzzle->Position() + muzzle->Forward());
    render.TakeColorsOf(*muzzle);
    render.SetParent(muzzle);
}

Vec3 Missile::LeaveFrom(Vec3 pos, Vec3 directionPoint) {
    render.SetParent({});
    render.SetState(pos, directionPoint);
    return render.Transform()->Forward();
}

Vec3 Missile::Bent(Vec3 heading, Vec3 gravity, float seconds) {
    // A frame of 0.05 s turns the heading by at most 1 degree.
    constexpr float degreesASecond = 20;
    return Math::RotateTowards(Math::Normalized(heading), gravity, glm::radians(degreesASecond) * seconds, 2);
}

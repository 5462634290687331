/*
 * Carries out a whole shot within StartForce: the jet is placed, lit, and its blow dealt at once,
 * with no flight to follow. The timer goingOut is also the state that IsActive reports, so a new
 * shot puts off the end of a burning jet instead of lighting it again.
 */
#include "battle/troops/weapons/Flame.h"

#include "battle/troops/weapons/StrikeTarget.h"

void Flame::Setup(const FlameData& given, const Ref<Node>& muzzle) {
    data = given;
    render.SetState(muzzle->Position(), muzzle->Position() + muzzle->Forward());
    render.SetParent(muzzle);
    render.Hide();
}

void Flame::StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float, Vec3,
                       const std::optional<DamagePerk>& damagePerk) {
    render.SetParent({});
    render.SetState(pos, directionPoint);
    // This must be asked before the timer is restarted below, or the jet would seem to burn
    // already and would not be shown.
    if (!IsActive())
        render.Show();
    // Shots 0.1 s apart keep restarting the 0.2 s, so the jet goes out only after the last of
    // them.
    goingOut.Cancel();
    goingOut = Timer::In(*this, burnsOnSeconds, [this] { render.Hide(); });

    // The direction comes from the node, so SetState must have turned it towards directionPoint by
    // now.
    const Ray ray{pos, Transform()->Forward()};
    const auto target = StrikeTarget::Along(ray, data.maxDistanceFly, LayerMask::Of("Default"), idSource,
                                            StrikeTarget::Nameless::Spared);
    if (target)
        target->Strike({.idEntityDamager = idSource,
                        .mass = data.damage,
                        .direction = ray.direction,
                        .materialObject1 = data.material},
                       damagePerk);
}

void Flame::PutAway() {
    // A timer left running could hide the flame after its next user had lit it.
    goingOut.Cancel();
    render.Hide();
    render.SetParent({});
    onRelease.Raise();
}

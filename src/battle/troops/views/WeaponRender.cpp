/*
 * Hands a shot or a turn on to what the weapon has to show: a muzzle effect where both a trunk and
 * settings were found, and the warrior's own clip or turn where there is a figure.
 */
#include "battle/troops/views/WeaponRender.h"

COMPONENT(WeaponRenderSettings, dieEffect, effectFire, cannonModels)

WeaponRender::WeaponRender(const Ref<Node>& modelInstance)
    : node(modelInstance), settings(node->Get<WeaponRenderSettings>()),
      renderWarrior(node->Parent()->GetInChildren<WarriorRender>()), trunk(Trunk::Find(node)) {
    if (renderWarrior)
        renderWarrior->VaryIdle();
}

void WeaponRender::Fire(int speedReloadRank) {
    if (trunk && settings)
        trunk->Fire(settings->effectFire);
    if (renderWarrior)
        renderWarrior->PlayAttack(speedReloadRank);
}

void WeaponRender::LookAt(Vec3 point) const {
    if (renderWarrior)
        renderWarrior->LookAt(point);
}

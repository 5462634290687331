/*
 * Joins a cannon and its crew on one gun model, with a view that starts at the crew's node. Either
 * half may be absent when its node is not found, so the calls pass on only to what exists. The
 * crew fires by itself once activated, while Fire shoots the cannon directly.
 */
#include "battle/troops/guns/ShipCannon.h"

#include "battle/troops/sight/ViewRayArea.h"
#include "platform/Console.h"

COMPONENT(ViewDistanceMult, amount)

namespace {

Owned<IViewArea> RayAheadOf(const Ref<Node>& lookout, const ViewRayAreaData& data) {
    const auto farther = lookout->Get<ViewDistanceMult>();
    // A multiplier on the lookout stretches the view: a distance of 4 with an amount of 1.5
    // reaches 6.
    const float reach = data.maxDistance * (farther ? farther->amount : 1);
    return Make<ViewRayArea>(data, ViewPoint{lookout, Math::forward * reach});
}

} // namespace

// The lambda refers to `data`, which is sound because the other constructor calls it at once and
// does not keep it.
ShipCannon::ShipCannon(int idSource, const Ref<Node>& rootModel, const ShipCannonData& data)
    : ShipCannon(idSource, rootModel, data.enemy, data.cannonData, data.crewData,
                 [&](const Ref<Node>& lookout) { return RayAheadOf(lookout, data.viewData); }) {}

ShipCannon::ShipCannon(int idSource, const Ref<Node>& rootModel, const EnemyData& enemy,
                       const CannonData& cannonData, const CrewCannonData& crewData,
                       const ViewMaker& makeView)
    : enemyParts(enemy.parts) {
    const auto weapon = rootModel->Find("RootWeapon");
    if (!weapon) {
        Console::Warning("Dont found RootWeapon");
        // Without a weapon there is no crew either; without a crew the cannon remains and can
        // still be fired from outside.
        return;
    }
    cannon = Make<Cannon>(idSource, weapon, cannonData);

    const auto lookout = rootModel->Find("Crew");
    if (!lookout) {
        Console::Warning("Dont found Crew");
        return;
    }
    crew = Make<CrewCannon>(crewData, cannon, makeView(lookout));
}

ShipCannon::List ShipCannon::AllOn(int idSource, const Node& model, const ShipCannonData& data) {
    List guns;
    for (const auto& node : model.Descendants())
        if (node->name == data.nameCannonObject)
            guns.push_back(Make<ShipCannon>(idSource, node, data));
    return guns;
}

void ShipCannon::Activate(const OwnerFilter& enemies, Side) {
    if (crew)
        crew->Activate(enemies, enemyParts);
    // Charges the cannon at once, since a reload that was dropped by Restart will not do it.
    if (cannon)
        cannon->SetupShell();
}

void ShipCannon::Deactivate() {
    if (crew)
        crew->Deactivate();
}

// Bypasses the crew, so this shot uses up the charge without starting a reload.
void ShipCannon::Fire(Vec3 targetPos) {
    if (cannon)
        cannon->Fire(targetPos);
}

void ShipCannon::AddPerk(const PerkData& perkData) {
    if (cannon)
        cannon->AddPerk(perkData);
}

void ShipCannon::Restart() {
    if (crew)
        crew->Restart();
}

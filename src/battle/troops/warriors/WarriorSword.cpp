/*
 * Joins a figure to its weapon, view and controller and passes orders on to them. Without a
 * "RootWeapon" arms stays empty: such a warrior ignores orders to fight, but can still fall.
 */
#include "battle/troops/warriors/WarriorSword.h"

#include "platform/Console.h"

WarriorSword::WarriorSword(int idSource, const Ref<Node>& rootModel, const Ref<Node>& troopModel,
                           const WarriorSwordData& data)
    : data(data), rootModel(rootModel) {
    if (const auto hand = rootModel->Find("RootWeapon"))
        arms.emplace(idSource, hand, troopModel, data);
    else
        Console::Warning("Dont found RootWeapon");
}

void WarriorSword::Activate(const OwnerFilter& enemies, Side) {
    if (!arms)
        return;
    arms->controller.Activate(enemies, data.enemy.parts);
    // A reload paused by Deactivate waits for the next shot, which itself needs a charge, so the
    // charge is given here.
    arms->weapon.SetupShell();
}

void WarriorSword::Deactivate() {
    if (arms)
        arms->controller.Deactivate();
}

void WarriorSword::Fire(Vec3 targetPos) {
    if (arms)
        arms->weapon.Fire(targetPos);
}

void WarriorSword::AddPerk(const PerkData& perkData) {
    if (arms)
        arms->weapon.AddPerk(perkData);
}

void WarriorSword::Die(Vec3 posHit, const ImpactData& impactData) {
    isAlive = false;
    if (const auto figure = rootModel ? rootModel->GetInChildren<WarriorRender>() : nullptr)
        figure->PlayDie(posHit, impactData);
    Deactivate();
}

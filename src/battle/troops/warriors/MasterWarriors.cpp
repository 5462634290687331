/*
 * Makes a warrior of each figure whose name begins as the data says, and passes the troop's orders
 * on to them. Die turns the health that is left into the number who may stand.
 */
#include "battle/troops/warriors/MasterWarriors.h"

#include "battle/troops/warriors/GroupWarriorsController.h"

MasterWarriors::MasterWarriors(int idSource, const Ref<Node>& model, const WarriorSwordData& data) {
    const auto root = model->Parent() ? model->Parent() : model;
    for (const auto& figure : FindChildObjectsByName(root, data.nameCannonObject))
        warriors.push_back(Make<WarriorSword>(idSource, figure, model, data));
}

int MasterWarriors::CountAlive() const {
    return static_cast<int>(std::ranges::count_if(warriors, [](const auto& one) { return one->IsAlive(); }));
}

void MasterWarriors::Activate(const OwnerFilter& enemies, Side side) {
    for (const auto& warrior : warriors)
        if (warrior->IsAlive())
            warrior->Activate(enemies, side);
}

void MasterWarriors::Deactivate() {
    for (const auto& warrior : warriors)
        warrior->Deactivate();
}

void MasterWarriors::AddPerk(const PerkData& perkData) {
    for (const auto& warrior : warriors)
        warrior->AddPerk(perkData);
}

void MasterWarriors::Die(float amount01, Vec3 worldPositionLastHit, const ImpactData& impactData) {
    // False sorts before true, so the living come first whatever their distance. Each pass relies
    // on Die having marked the last one as fallen.
    const auto farness = [&](const Owned<WarriorSword>& warrior) {
        const auto& figure = warrior->RootModel();
        return std::pair(!warrior->IsAlive(),
                         figure ? Math::SqrLength(figure->Position() - worldPositionLastHit) : 0);
    };
    // Rounded down: of 9 men with 0.88 of the health left, 1.08 gives one fallen. Health that has
    // risen again makes the surplus negative, and nobody falls.
    const int fallen = Math::FloorToInt((1 - amount01) * static_cast<float>(Count()));
    for (int surplus = CountAlive() - std::max(Count() - fallen, 0); surplus > 0; --surplus)
        (*std::ranges::min_element(warriors, {}, farness))->Die(worldPositionLastHit, impactData);
}

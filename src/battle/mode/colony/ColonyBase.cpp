/*
 * Builds what the kinds of colony share: the houses under "Buildings", the people who come out of
 * them, and the list of what stands on which place. The side follows the houses, as BaseSide is
 * set anew when the manager's team changes side. A derived constructor calls Register last, once
 * its defences exist, so that nobody finds a half-built colony.
 */
#include "battle/mode/colony/ColonyBase.h"

#include "engine/core/Find.h"
#include "foundation/info/GameInfo.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

constexpr auto nameOfHouses = "Buildings";

} // namespace

ColonyBase::ColonyBase(Ref<Node> root, BuildingsManagerData houses, const SourcePeopleData& people,
                       const Plan& plan)
    : BaseSide(plan.side), BuildingPlaces(plan.houses), buildingMode(plan.buildingMode),
      id(GameInfo::GetUniqueID()), rootBaza(std::move(root)) {
    BuildingPlaces.insert(BuildingPlaces.end(), plan.defences.begin(), plan.defences.end());

    const auto buildings = rootBaza->Find(nameOfHouses);
    if (!buildings)
        throw Absent(fmt::format("The colony {} lacks its child {}.", rootBaza->name, nameOfHouses));
    houses.side = plan.side;
    BuildingsManager =
        Make<::BuildingsManager>(buildings, std::move(houses), plan.houses, !buildingMode, buildingMode);
    BuildingsManager->MyTeam.Side.Subscribe(*this, [this](Side side) { BaseSide.Force(side); });
    // Activate and Deactivate use this without a check, so neither may be called on a colony in
    // building mode.
    if (!buildingMode)
        SourcesPeople = Make<ColonySourcePeople>(buildings, people);
}

void ColonyBase::Register() {
    ObjectCollect::Registry(*this);
    ClaimParts(*rootBaza->Find(nameOfHouses), *this);
}

void ColonyBase::Activate() {
    isActive = true;
    SourcesPeople->StartSpawnGenerator(GetSide());
    ActivateDefences();
}

void ColonyBase::Deactivate() {
    isActive = false;
    SourcesPeople->StopSpawnGenerator();
    DeactivateDefences();
}

void ColonyBase::Surrender(Side conqueror, bool whole) {
    // BaseSide is not set here; it follows the team's side through the subscription made in the
    // constructor.
    BuildingsManager->Capitulation(conqueror, whole);
}

void ColonyBase::Note(int place, const std::string& nameKey) {
    // The place number is the key: a known place gets the new name, an unknown one is appended.
    if (auto* known = FindBy(BuildingPlaces, &BuildingPlace::numePlace, place))
        known->nameKey = nameKey;
    else
        BuildingPlaces.push_back({place, nameKey});
}

void ColonyBase::AddBuilding(int place, const std::string& nameKey) {
    Note(place, nameKey);
    BuildingsManager->AddBuilding(place, nameKey);
}

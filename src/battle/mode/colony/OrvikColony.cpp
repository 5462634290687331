/*
 * Adds walls to a colony. The constructor collects and hides the wall models, then Erect pairs a
 * numbered place with its model and its kind of wall and shows that model. The models are listed
 * apart from the walls, so AddWall can search them again after the old wall is gone. Fighting,
 * stopping and surrender are passed on to each wall.
 */
#include "battle/mode/colony/OrvikColony.h"

#include "battle/sides/buildings/PlaceForBuilding.h"
#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "platform/Console.h"

// The base is built first and reads its parts of given while that is still whole; afterwards given
// is moved into data.
OrvikColony::OrvikColony(Ref<Node> root, OrvikColonyData given, const OrvikColonySpawnData& spawnData)
    : ColonyBase(
          std::move(root), given.buildingsManagerData, given.sourcePeopleData,
          {spawnData.baseSide, spawnData.buildingMode, spawnData.buildingPlaces, spawnData.wallPlaces}),
      data(std::move(given)) {
    for (const auto& node : Render()->Descendants(Among::All))
        if (Strings::Contains(node->name, data.nameWallObject))
            wallModels.emplace_back(node)->SetActive(false);
    // A place number that is listed twice still gets no more than one wall.
    for (const auto& place : spawnData.wallPlaces)
        if (!WallAt(place.numePlace))
            Erect(place);

    Register();
}

int OrvikColony::StandingWalls() const {
    return static_cast<int>(std::ranges::count_if(walls, [](const auto& wall) { return !wall->IsDie(); }));
}

Ref<Wall> OrvikColony::WallAt(int place) const {
    const auto* wall = FindIf(walls, [&](const auto& each) { return each->NumPlace == place; });
    return wall ? Ref<Wall>(*wall) : nullptr;
}

Ref<Wall> OrvikColony::Erect(const BuildingPlace& place) {
    const auto* model = FindIf(wallModels, [&](const auto& node) {
        return node && PlaceForBuilding::Marks(*node, place.numePlace);
    });
    // This check and the next come before SetActive, so a failed call shows no model.
    if (!model)
        return {};
    const auto* kind = FindBy(data.wallsData, &WallData::id, place.nameKey);
    if (!kind) {
        Console::Error("There is no kind of wall \"{}\".", place.nameKey);
        return {};
    }
    (*model)->SetActive(true);
    return walls.emplace_back(Make<Wall>(ID(), *model, *kind, GetSide(), place.numePlace, buildingMode));
}

void OrvikColony::ActivateDefences() {
    for (const auto& wall : walls)
        wall->Activate(GetSide());
}

void OrvikColony::DeactivateDefences() {
    for (const auto& wall : walls)
        wall->Deactivate();
}

void OrvikColony::Surrender(Side conqueror, bool whole) {
    ColonyBase::Surrender(conqueror, whole);
    for (const auto& wall : walls)
        wall->Surrender();
}

void OrvikColony::AddWall(int place, const std::string& nameKey) {
    Note(place, nameKey);
    // Erased before Erect, or the new wall, which has the same number, would be erased too.
    std::erase_if(walls, [&](const auto& wall) { return wall->NumPlace == place; });
    if (const auto wall = Erect({place, nameKey}))
        wall->Show(false);
}

#include "battle/mode/colony/OrvikColony.h"

#include "battle/sides/buildings/PlaceForBuilding.h"
#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "foundation/impact/PartObject.h"
#include "foundation/info/GameInfo.h"
#include "foundation/registry/ObjectCollect.h"
#include "platform/Console.h"

OrvikColony::OrvikColony(Ref<Node> root, OrvikColonyData given, const OrvikColonySpawnData& spawnData)
    : BaseSide(spawnData.baseSide), BuildingPlaces(spawnData.buildingPlaces), id(GameInfo::GetUniqueID()),
      rootBaza(std::move(root)), data(std::move(given)), buildingMode(spawnData.buildingMode) {
    BuildingPlaces.insert(BuildingPlaces.end(), spawnData.wallPlaces.begin(), spawnData.wallPlaces.end());

    const auto buildings = rootBaza->Find("Buildings");
    data.buildingsManagerData.side = spawnData.baseSide;
    BuildingsManager = Make<::BuildingsManager>(buildings, data.buildingsManagerData,
                                                spawnData.buildingPlaces, !buildingMode, buildingMode);
    BuildingsManager->MyTeam.Side.Subscribe(*this, [this](Side side) { BaseSide.Force(side); });
    if (!buildingMode)
        SourcesPeople = Make<ColonySourcePeople>(buildings, data.sourcePeopleData);

    for (const auto& node : rootBaza->Descendants(Among::All))
        if (Strings::Contains(node->name, data.nameWallObject))
            wallModels.emplace_back(node)->SetActive(false);
    for (const auto& place : spawnData.wallPlaces)
        if (!WallAt(place.numePlace))
            Erect(place);

    ObjectCollect::Registry(*this);
    ClaimParts(*buildings, *this);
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
    if (!model)
        return {};
    const auto* kind = FindBy(data.wallsData, &WallData::id, place.nameKey);
    if (!kind) {
        Console::Error("There is no kind of wall \"{}\".", place.nameKey);
        return {};
    }
    (*model)->SetActive(true);
    return walls.emplace_back(Make<Wall>(id, *model, *kind, GetSide(), place.numePlace, buildingMode));
}

void OrvikColony::Activate() {
    isActive = true;
    SourcesPeople->StartSpawnGenerator(GetSide());
    for (const auto& wall : walls)
        wall->Activate(GetSide());
}

void OrvikColony::Deactivate() {
    isActive = false;
    SourcesPeople->StopSpawnGenerator();
    for (const auto& wall : walls)
        wall->Deactivate();
}

void OrvikColony::Destroy() {
    if (!rootBaza)
        return;
    ObjectCollect::Unregistry(*this);
    if (SourcesPeople)
        SourcesPeople->Destroy();
    BuildingsManager->Destroy();
    for (const auto& wall : walls)
        wall->Destroy();
    rootBaza.reset();
}

void OrvikColony::Note(int place, const std::string& nameKey) {
    if (auto* known = FindBy(BuildingPlaces, &BuildingPlace::numePlace, place))
        known->nameKey = nameKey;
    else
        BuildingPlaces.push_back({place, nameKey});
}

void OrvikColony::AddBuilding(int place, const std::string& nameKey) {
    Note(place, nameKey);
    BuildingsManager->AddBuilding(place, nameKey);
}

void OrvikColony::AddWall(int place, const std::string& nameKey) {
    Note(place, nameKey);
    if (const auto former = WallAt(place)) {
        former->Destroy();
        std::erase_if(walls, [&](const auto& wall) { return wall->NumPlace == place; });
    }
    if (const auto wall = Erect({place, nameKey}))
        wall->Show(false);
}

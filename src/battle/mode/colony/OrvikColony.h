#pragma once

#include "battle/mode/colony/OrvikColonyData.h"
#include "battle/sides/buildings/BuildingsManager.h"
#include "battle/sides/people/ColonySourcePeople.h"
#include "battle/sides/walls/Wall.h"

/// The houses and walls of one side. It passes to the enemy with its last house.
class OrvikColony : public Tracked, public ISide, public IDestroy, public IIntID {
public:
    /// Whose it is now.
    Reactive<Side> BaseSide;
    Owned<::BuildingsManager> BuildingsManager;
    /// Null for a colony that is only shown for building.
    Owned<ColonySourcePeople> SourcesPeople;
    std::vector<Owned<Wall>> walls;
    /// Those of the houses, then those of the walls.
    std::vector<BuildingPlace> BuildingPlaces;

    /// Takes over the root, which holds a child "Buildings" and the places of the walls. A wall for which it
    /// has no place is left out.
    OrvikColony(Ref<Node> rootBaza, OrvikColonyData data, const OrvikColonySpawnData& spawnData);

    Side GetSide() const override { return BaseSide.Get(); }
    int ID() const override { return id; }
    const Ref<Node>& Render() const { return rootBaza; }
    bool IsActive() const { return isActive; }
    /// After `Deactivate` none counts as standing.
    int StandingWalls() const;
    int FallenWalls() const { return static_cast<int>(walls.size()) - StandingWalls(); }

    /// People come out of its houses, and its walls fight.
    void Activate();
    void Deactivate();
    void Destroy() override;

    /// Both replace what stands on the place.
    void AddBuilding(int place, const std::string& nameKey);
    void AddWall(int place, const std::string& nameKey);

private:
    Ref<Wall> WallAt(int place) const;
    Ref<Wall> Erect(const BuildingPlace& place);
    void Note(int place, const std::string& nameKey);

    const int id;
    OwnNode rootBaza;
    OrvikColonyData data;
    bool buildingMode;
    std::vector<Ref<Node>> wallModels;
    bool isActive = false;
};

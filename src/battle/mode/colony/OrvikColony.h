#pragma once

#include "battle/mode/colony/ColonyBase.h"
#include "battle/mode/colony/OrvikColonyData.h"
#include "battle/sides/walls/Wall.h"

/// The houses and walls of one side.
class OrvikColony : public ColonyBase {
public:
    OwnedList<Wall> walls;

    /// Takes over the root, which holds a child "Buildings" and the places of the walls. A wall for which it
    /// has no place is left out.
    OrvikColony(Ref<Node> rootBaza, OrvikColonyData data, const OrvikColonySpawnData& spawnData);

    int StandingDefences() const override { return StandingWalls(); }
    /// After `Deactivate` none counts as standing.
    int StandingWalls() const;
    int FallenWalls() const { return static_cast<int>(walls.size()) - StandingWalls(); }

    void Surrender(Side conqueror, bool whole) override;

    /// Replaces what stands on the place.
    void AddWall(int place, const std::string& nameKey);

private:
    void ActivateDefences() override;
    void DeactivateDefences() override;
    Ref<Wall> WallAt(int place) const;
    Ref<Wall> Erect(const BuildingPlace& place);

    OrvikColonyData data;
    std::vector<Ref<Node>> wallModels;
};

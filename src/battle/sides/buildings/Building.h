#pragma once

#include "battle/sides/buildings/BuildingData.h"
#include "battle/sides/buildings/Team.h"
#include "engine/core/Owned.h"
#include "foundation/entity/Health.h"

class BuildingRender;
class Node;

/// A house of a colony. When strikes have used up its health it passes to the striker.
class Building : public Tracked {
public:
    ::Team Team;
    /// The side it was built for.
    const Side BaseSide;
    ::Health Health;
    const std::string NameKey;
    const int NumPlace;

    Building(Owned<BuildingRender> render, Side side, BuildingData buildingData, int numPlace);

    BuildingRender& Render() const { return *render; }
    Ref<Node> Transform() const;
    int GetExtendAmountPeople() const { return buildingData.extendPeopleGenerate; }

    /// From now on it shows its wounds, and its destruction whenever it is handed to another side than the
    /// present one.
    void Activate();
    void Deactivate();
    /// Answers 0 while it holds out. Else it passes to `side`, also once more, and the answer is the health
    /// it had less the amount.
    float Capture(Side side, float amount);
    /// It passes to `side` as it stands, if it still does.
    void Surrender(Side side);

private:
    Owned<BuildingRender> render;
    BuildingData buildingData;
    bool isActive = false;
};

using OrvikBuilding = Building;

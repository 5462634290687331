#pragma once

#include "engine/paint/WorldLabel.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/entity/AmountData.h"
#include "naval/meta/map/Processes.h"

namespace Tessaron {

/// One stretch of the island map.
class Location : public Component {
public:
    int countPoint = 0;
    Required<Node> zone; ///< As long, by its z scale, as the stretch.
    /// Without one, this location repeats.
    Ref<Location> next;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    const Location& Following() const { return next ? *next : *this; }
};

class LocationZone : public Component {
public:
    std::string tag;

    void Fields(FieldVisitor& v) override;
};

/// A place for an island.
class PointData : public Component {
public:
    int number = 0; ///< Given when the map is laid out.
};

struct DeadData {
    Ref<Node> render;
    Ref<EffectCompoundSettings> effect;

    FIELDS(render, effect)
};

/// The parts of an enemy island.
class IslandSettings : public Component {
public:
    DeadData dead;
    /// The islands take these models in turn, on `ground`.
    std::vector<ModelName> models;
    Ref<MeshRenderer> ground;

    void Fields(FieldVisitor& v) override;
};

/// The names on the marker of a fight.
class MapAttackSettings : public Component {
public:
    Required<WorldLabel> name1, name2;

    void Fields(FieldVisitor& v) override;
};

struct AttackData {
    float distance01 = 0.7f; ///< How far towards its target the attacker lunges.

    FIELDS(distance01)
};

/// What the island map is made of.
struct GlobalMapData {
    /// The water, the light and the fog. Everything else is put up below it.
    Ref<Node> sea;
    /// The first of the chain.
    Ref<Location> locations;
    Ref<Node> myIslandRender, enemyIslandRender, camera, attackPrefab;
    MoveProcess::MoveData moveisland;
    AttackData attackData;
    HealthData healthData;

    FIELDS(sea, locations, myIslandRender, enemyIslandRender, camera, attackPrefab, moveisland, attackData,
           healthData)
};

} // namespace Tessaron

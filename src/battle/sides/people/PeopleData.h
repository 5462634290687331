#pragma once

#include "battle/Side.h"
#include "engine/core/Event.h"
#include "engine/fields/Fields.h"
#include "foundation/spawn/SourceSpawnData.h"
#include "foundation/spawn/SpawnAreaCircle.h"

struct PeopleData {
    /// With all that a taken item carried, and its side.
    Event<float, Side> onTakeAmountResource;
    Vec3 position{0};
    Quat rotation = Math::noTurn;
    float amount = 0;
    /// Seconds that an item waits to be taken.
    double timeLife = 0;
    /// Seconds from the take until it is gone.
    float takeEffectDuration = 2;
    FIELDS(position, rotation, amount, timeLife, takeEffectDuration)
};

struct SourcePeopleData : SourceSpawnData {
    /// People, not items; what the buildings add to each item comes on top.
    float countResourceSpawnPerSecond = 1;
    bool poolingPeople = false;
    PeopleData peopleData;
    SpawnAreaCircleData spawnAreaCircle;
    FIELDS_AFTER(SourceSpawnData, countResourceSpawnPerSecond, poolingPeople, peopleData, spawnAreaCircle)
};

/*
 * Supplies the grain workshop with its record and with places picked from a fixed list. The record
 * is replaced first, since StartWork lays out sheaves by its count.
 */
#include "settlement/buildings/workshops/Field.h"

#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "screens/registry/GameRegister.h"

COMPONENT_AFTER(Field, PickupWorkshop, spawnPoints, state)

Field::Field()
    : PickupWorkshop({HeroPlace::Field, WaypointLayer::field, TutorialActions::AddWorkerField},
                     ResourceType::Grain) {}

void Field::SetState(std::shared_ptr<FieldState> newState) {
    state = std::move(newState);
    TakeUp(state->slots);
    StartWork();
}

std::optional<Vec3> Field::ChoosePlace() const {
    // Without spawn points no sheaf is laid and the count does not grow.
    if (spawnPoints.empty())
        return {};
    return The<Random>().Pick(spawnPoints)->Position();
}

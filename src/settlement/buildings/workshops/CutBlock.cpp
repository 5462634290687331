/*
 * Supplies the wood workshop with its record and with random places for logs. A new record must be
 * in place before TakeUp and StartWork, because workers, slots and the count are all read through
 * it.
 */
#include "settlement/buildings/workshops/CutBlock.h"

#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Node.h"
#include "screens/registry/GameRegister.h"

COMPONENT_AFTER(CutBlock, PickupWorkshop, spawnAreaCollider, state)

CutBlock::CutBlock()
    : PickupWorkshop({HeroPlace::Cutblock, WaypointLayer::cutBlock, TutorialActions::AddWorkerCublock},
                     ResourceType::Wood) {}

void CutBlock::SetState(std::shared_ptr<CutBlockState> newState) {
    state = std::move(newState);
    TakeUp(state->slots);
    StartWork();
}

std::optional<Vec3> CutBlock::ChoosePlace() const {
    if (!spawnAreaCollider)
        return {};
    const Bounds area = spawnAreaCollider->WorldBounds();
    // Only x and z vary, within the box around the collider.
    const float x = The<Random>().Range(area.Min().x, area.Max().x);
    const float z = The<Random>().Range(area.Min().z, area.Max().z);
    return Vec3(x, area.center.y, z);
}

/*
 * Drives the harpoons of a boarding ship and feeds its boarding crew. While active, a task steps
 * the harpoons each frame and passes the entity that they hold, if any, to the crew, which does
 * the fighting.
 */
#include "naval/ships/boarding/GroupHarpoonsComponent.h"

#include "naval/ships/boarding/BoardingCrewComponent.h"
#include "naval/weapons/harpoon/HarpoonCannonComponent.h"

namespace Tessaron {

GroupHarpoonsComponent::GroupHarpoonsComponent(const GroupEntitiesData& group, const HarpoonCannonData& data,
                                               int idSource, const Node& model)
    : GroupEntitiesComponent(group, model) {
    for (const auto& gun : Entities())
        harpoons.push_back(
            gun->Add<HarpoonCannonComponent>(data, idSource, gun->FindComp<TransformData>()->transform));
}

Ref<Entity> GroupHarpoonsComponent::Hooked() const {
    // With several catches, the first harpoon in the order of the model's nodes decides.
    for (const auto& harpoon : harpoons)
        if (auto hooked = harpoon->Hooked())
            return hooked;
    return {};
}

void GroupHarpoonsComponent::Restart() {
    for (const auto& harpoon : harpoons)
        harpoon->Restart();
}

void GroupHarpoonsComponent::Activate(Side side) {
    for (const auto& harpoon : harpoons)
        harpoon->Activate(side);
    boarding = StartTask(Board());
}

void GroupHarpoonsComponent::Deactivate() {
    for (const auto& harpoon : harpoons)
        harpoon->Deactivate();
    boarding.reset();
    // The task that steps the crew has stopped, so an empty target is passed here to end a fight
    // still under way.
    if (const auto crew = FindComp<BoardingCrewComponent>())
        crew->Update({});
}

Routine GroupHarpoonsComponent::Board() {
    // The crew is looked up once, as the task begins, and has to be on the ship by then; without
    // one the harpoons are not stepped.
    for (const auto crew = FindComp<BoardingCrewComponent>(); crew;) {
        // Harpoons go first, so that the crew learns what they hold in this frame.
        for (const auto& harpoon : harpoons)
            harpoon->Update();
        crew->Update(Hooked());
        co_await NextFrame();
    }
}

} // namespace Tessaron

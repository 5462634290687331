/*
 * Keeps a house's health and holder and turns damage into a change of hands. Capture and Surrender
 * write the side; while the house is active, its own subscription to that side plays the
 * destruction.
 */
#include "battle/sides/buildings/Building.h"

#include "battle/sides/buildings/BuildingRender.h"
#include "engine/core/Strings.h"
#include "foundation/registry/ObjectCollect.h"

Building::Building(Owned<BuildingRender> render, Side side, BuildingData data, int numPlace)
    : Team(side), BaseSide(side), Health(data.healthData), NameKey(Strings::ToLower(data.id)),
      NumPlace(numPlace), render(std::move(render)), buildingData(std::move(data)) {
    ObjectCollect::Registry(*this);
}

Ref<Node> Building::Transform() const {
    return render->Transform();
}

void Building::Activate() {
    // Without this a second call would add a second subscription and play the destruction twice.
    Deactivate();
    isActive = true;
    Team.Side.Subscribe(*this, [this, start = Team.Side.Get()](Side holder) {
        if (holder != start)
            render->Destruction(holder);
    });
}

void Building::Deactivate() {
    isActive = false;
    Team.Side.RemoveAllOf(*this);
}

float Building::Capture(Side side, float amount) {
    // Read before the decrease, because the answer may fall below zero: 150 health struck by 180
    // gives -30.
    const float before = Health.Amount.Get();
    Health.Decrease(amount);
    if (Health.Amount.Get() <= Health.Min.Get()) {
        Team.Side.Force(side);
        return before - amount;
    }
    if (isActive)
        render->Hurt(amount, Health.Amount01());
    return 0;
}

void Building::Surrender(Side side) {
    if (Health.Amount.Get() <= Health.Min.Get())
        return;
    // Ends the subscription before the side changes, so the house is recoloured and not shown as
    // destroyed.
    Deactivate();
    render->ChangeSide(side);
    Team.Side.Force(side);
}

/*
 * Joins a crew, a shot, a hook, a tow and a rope into one harpoon gun. `Fire` only arms the shot;
 * the work is done in `Update`, which checks the hook, shoots if no ship is held, tows and then
 * draws the rope. If the model lacks a node, the constructor returns early and these parts stay
 * null. Such a gun can't be activated, and `isActivate` keeps the other steps from touching them.
 */
#include "naval/weapons/harpoon/HarpoonCannonComponent.h"

#include "battle/troops/sight/ViewRayArea.h"
#include "naval/weapons/harpoon/HarpoonComponent.h"
#include "naval/weapons/harpoon/HarpoonFireComponent.h"
#include "naval/weapons/harpoon/HarpoonRenderComponent.h"
#include "naval/weapons/harpoon/PullComponent.h"
#include "platform/Console.h"

namespace Tessaron {

HarpoonCannonComponent::HarpoonCannonComponent(HarpoonCannonData given, int idSource, Ref<Node> rootModel)
    : data(std::move(given)), model(std::move(rootModel)) {
    const auto weapon = model->Find("RootWeapon"), lookout = model->Find("Crew");
    if (!weapon || !lookout) {
        Console::Warning("Dont found {}", weapon ? "Crew" : "RootWeapon");
        return;
    }
    render = Make<CannonRender>(weapon);
    render->SetModel({});
    const ViewPoint ray{lookout, Math::forward * data.viewData.maxDistance};
    crew = Make<CrewCannon>(data.crewData, this, Make<ViewRayArea>(data.viewData, ray));

    harpoon = harpoonEntity.Add<HarpoonComponent>(idSource);
    shot = harpoonEntity.Add<HarpoonFireComponent>(data.fireData);
    const auto look = model->Get<HarpoonRenderSettings>();
    // Without settings the data is empty, and the render component then draws nothing.
    harpoonRender =
        harpoonEntity.Add<HarpoonRenderComponent>(look ? look->harpoon : HarpoonRenderComponent::Data());
}

// The hooked ship may outlive this one.
HarpoonCannonComponent::~HarpoonCannonComponent() {
    if (tow)
        tow->Destroy();
}

Ref<Entity> HarpoonCannonComponent::Hooked() const {
    return harpoon ? harpoon->ConnectEntity() : nullptr;
}

bool HarpoonCannonComponent::IsLostConnect() const {
    return harpoon && harpoon->FixedPoint() &&
           glm::distance(model->Position(), harpoon->FixedPoint()->Position()) > data.pullData.maxDistance;
}

void HarpoonCannonComponent::Activate(Side given) {
    // The crew is tested first, so a gun without one never gets marked as active.
    if (!crew || std::exchange(isActivate, true))
        return;
    side = given;
    crew->Activate(OpponentsOf(side), data.enemy.parts);
}

void HarpoonCannonComponent::Fire(Vec3) {
    if (isActivate && !Hooked())
        shot->Arm();
}

void HarpoonCannonComponent::Update() {
    if (!isActivate)
        return;
    // This comes first, so that a ship that has sunk or gone too far is let go before it could be
    // towed again.
    harpoon->Update(side, IsLostConnect());
    if (!Hooked()) {
        shot->Update(*harpoon, *model);
        // Asked again because the shot may have just hooked a ship. A miss, or a hit on something
        // that is no ship, does not play the firing.
        if (Hooked())
            render->Fire();
    }
    Tow();
    harpoonRender->Update(model, harpoon->FixedPoint());
}

void HarpoonCannonComponent::Tow() {
    const auto hooked = Hooked();
    // The tow is added to the ship's own entity, where any harpoon can find it. A gun that finds
    // another's tow there adds none and leaves the pulling to that one.
    if (hooked && !hooked->IsComp<PullComponent>())
        tow = hooked->Add<PullComponent>(data.pullData);
    // This also runs when no ship is held: the null makes the tow destroy itself and free the
    // ship.
    if (tow)
        tow->Update(hooked ? hooked->FindComp<TransformData>() : nullptr, harpoon->FixedPoint(), model);
}

void HarpoonCannonComponent::Deactivate() {
    if (!std::exchange(isActivate, false))
        return;
    crew->Deactivate();
    shot->Disarm();
    // It has to end here, because `Update` does nothing once the gun is inactive.
    if (tow)
        tow->Destroy();
    harpoon->Release();
    harpoonRender->Update({}, {});
}

void HarpoonCannonComponent::Restart() {
    if (crew)
        crew->Restart();
}

} // namespace Tessaron

#pragma once

#include "battle/troops/guns/CannonRender.h"
#include "battle/troops/guns/CrewCannon.h"
#include "foundation/entity/ComponentEntity.h"
#include "naval/weapons/WeaponData.h"

namespace Tessaron {

class HarpoonComponent;
class HarpoonFireComponent;
class HarpoonRenderComponent;
class PullComponent;

/// A harpoon gun with its crew. It hooks the ship that lies before it, and tows that until the rope breaks,
/// the ship sinks or changes sides, or the gun is switched off.
class HarpoonCannonComponent final : public ComponentEntity, public ICannon {
public:
    /// A model without "RootWeapon" or "Crew" is warned of, and the gun does nothing.
    HarpoonCannonComponent(HarpoonCannonData data, int idSource, Ref<Node> rootModel);
    ~HarpoonCannonComponent() override;

    Ref<Entity> Hooked() const;
    bool IsLostConnect() const;

    void Activate(Side side);
    /// One frame's step.
    void Update();
    /// Lets go.
    void Deactivate();
    /// Drops a reload that is under way.
    void Restart();

    Ref<CannonRender> Render() const override { return render; }
    bool IsCharged() const override { return isActivate; }
    /// Its next step shoots straight ahead, wherever the target is, and not while it holds a ship.
    void Fire(Vec3 targetPos) override;
    void SetupShell() override {}
    void LoadShell() override {}
    void AddPerk(const PerkData&) override {}

private:
    void Tow();

    HarpoonCannonData data;
    Ref<Node> model;
    Side side = Side::None;
    bool isActivate = false;

    Owned<CannonRender> render;
    Owned<CrewCannon> crew;
    Entity harpoonEntity;
    Ref<HarpoonComponent> harpoon;
    Ref<HarpoonFireComponent> shot;
    Ref<HarpoonRenderComponent> harpoonRender;
    Ref<PullComponent> tow; ///< Only one harpoon at a time tows a ship.
};

} // namespace Tessaron

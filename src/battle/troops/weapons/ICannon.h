#pragma once

#include "battle/troops/damage/Perks.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class CannonRender;

/// A gun on a model. It fires when it is told to; aiming and reloading are the work of its crew.
class ICannon {
public:
    virtual Ref<CannonRender> Render() const = 0;
    virtual bool IsCharged() const = 0;
    virtual void Fire(Vec3 targetPos) = 0;
    /// Makes it charged.
    virtual void SetupShell() = 0;
    /// Lays a shell on the muzzle, where the gun shows one.
    virtual void LoadShell() = 0;
    virtual void AddPerk(const PerkData& data) = 0;

protected:
    ~ICannon() = default;
};

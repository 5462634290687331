#pragma once

#include "battle/troops/views/FlameRender.h"
#include "battle/troops/weapons/WeaponContracts.h"
#include "battle/troops/weapons/WeaponData.h"
#include "foundation/pool/IPoolObject.h"

/// A jet of flame. Each shot is a dose that lands at once on the first other unit ahead, and the jet burns on
/// while the doses keep coming.
class Flame final : public Tracked, public ICannonBullet, public IPoolObject {
public:
    static constexpr double burnsOnSeconds = 0.2;

    explicit Flame(Ref<Node> model) : render(std::move(model)) {}

    bool IsActive() const { return goingOut.IsInvoking(); }
    Ref<Node> Transform() const { return render.Transform(); }

    /// Puts it on a muzzle, unlit, with the numbers of the cannon that holds it from now on.
    void Setup(const FlameData& data, const Ref<Node>& muzzle);
    void StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float, Vec3,
                    const std::optional<DamagePerk>& damagePerk) override;
    /// Puts it out and releases it.
    void PutAway();
    void SetParent(const Ref<Node>& parent) override { render.SetParent(parent); }

private:
    FlameRender render;
    FlameData data;
    Timer goingOut;
};

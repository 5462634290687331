#pragma once

#include "battle/troops/guns/CannonRender.h"
#include "battle/troops/guns/GunData.h"
#include "battle/troops/weapons/ICannon.h"
#include "battle/troops/weapons/WeaponContracts.h"

/// A gun on a model, with a source of shells or of flame on each of its muzzles. Without a muzzle it never
/// fires.
class Cannon final : public Tracked, public ICannon {
public:
    /// `idSource` is the id of the unit that carries it, whose own parts it never strikes.
    Cannon(int idSource, const Ref<Node>& rootModel, const CannonData& data);

    Ref<CannonRender> Render() const override { return render; }
    bool IsCharged() const override { return charged; }
    void Fire(Vec3 targetPos) override;
    void SetupShell() override { charged = true; }
    void LoadShell() override;
    /// Only the first muzzle gets it.
    void AddPerk(const PerkData& data) override;

private:
    struct Barrel {
        Ref<Node> muzzle;
        Owned<ISourceWeapon> source;
    };

    Owned<CannonRender> render;
    std::vector<Barrel> barrels;
    Ref<ICannonBullet> bullet; ///< The shell that is seen lying ready.
    bool firesShells;
    bool viewShell;
    bool charged = true;
};

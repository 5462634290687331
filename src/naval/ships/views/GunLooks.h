#pragma once

#include "battle/troops/guns/CannonRender.h"
#include "engine/animation/ClipPlayer.h"

// The guns that the rules read stand still beside the look of a ship, which rocks. These tie the two
// together.
namespace Tessaron {

/// On a "RootWeapon": its recoil is the default clip of the barrels that are seen.
class GunRecoil final : public CannonFireTween {
public:
    std::vector<Ref<ClipPlayer>> barrels;
    Event<> onFire;

    void Fields(FieldVisitor& v) override;
    void Fire() const override;
};

/// Turns the looks about their vertical as this node is turned.
class TurnsLooks final : public Component {
public:
    std::vector<Ref<Node>> looks;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override;
};

/// On a shell: a spout rises where it misses or falls into the sea.
class ShellSplash final : public Component {
public:
    Ref<EffectCompoundSettings> spout;
    float shoreAt = 6.5f; ///< Farther from the middle of the sea, along z, there is land.

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override { hasSplashed = false; }
    void LateUpdate() override;

private:
    void Splash();

    Owned<IEffect> effect;
    bool hasSplashed = false;
};

} // namespace Tessaron

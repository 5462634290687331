#pragma once

#include "battle/troops/views/EffectSlot.h"
#include "engine/tweens/Tween.h"
#include "foundation/entity/ComponentEntity.h"

namespace Tessaron {

class EngineSteamRenderSettings : public Component {
public:
    /// What the engine moves.
    Ref<Node> root;
    Ref<EffectCompoundSettings> fanLeftEffect, fanRightEffect, engineWork;
    /// Has its full size only under way.
    Ref<Node> wake;

    void Fields(FieldVisitor& v) override;
};

/// Shows that a ship is under way: its smoke, its spray and its wake.
class EngineSteamRender final : public ComponentEntityOf<EngineSteamRender> {
public:
    /// The settings are on or below the model. It smokes from the start.
    explicit EngineSteamRender(const Ref<Node>& engineModel);

    const Ref<Node>& Transform() const { return settings->root; }

    void Enable() { Update(true); }
    void Disable() { Update(false); }
    void Update(bool isEnableEngine);

private:
    void PlayEffects(bool play);

    Ref<EngineSteamRenderSettings> settings;
    EffectSlot EngineWorkEffect, FanLeftEffect, FanRightEffect;
    std::optional<bool> underWay;
    Vec3 fullWake{1};
    Tween wakeChange;
};

} // namespace Tessaron

#pragma once

#include "battle/Side.h"
#include "battle/troops/guns/CannonRender.h"

class Animator;

namespace Tessaron {

class ColonyCannonRenderSettings : public Component {
public:
    Ref<EffectCompoundSettings> destroy;
    /// The tints of a preview and of a cannon that stands.
    Color previewMat, defultMat;
    /// Lists the models by their ids.
    Ref<CannonRenderSettings> baseCannonSettings;

    void Fields(FieldVisitor& v) override;
};

/// On an island: the settings of its cannons.
class BazaCannonsSettings : public Component {
public:
    std::vector<Ref<CannonRenderSettings>> cannonModels;

    void Fields(FieldVisitor& v) override;
};

/// What is seen of an island cannon.
class ColonyCannonRender final : public Tracked {
public:
    ColonyCannonRender(Ref<Node> model, bool preview);

    const Ref<Node>& Transform() const { return model; }

    /// An id that the models lack is logged.
    void SetModel(const std::string& id) const;
    void SetSide(Side side) const;
    void Show(bool preview) const;
    void Hide() const;
    void Health(float amount01) const;
    /// Calls back when the effect `destroy` is over; without that effect never.
    void Dead(std::function<void()> onDead);

private:
    Ref<Node> model;
    Ref<Animator> animator;
    Ref<ColonyCannonRenderSettings> settings;
    Owned<IEffect> effectDestroy;
    Timer onDelayDead;
};

} // namespace Tessaron

#pragma once

#include "battle/troops/guns/TurningModel.h"
#include "battle/troops/views/Trunk.h"

/// On the model of a cannon: its flash, and the variants among which the cannon's id chooses.
class CannonRenderSettings : public Component {
public:
    struct CannonModelData {
        std::string id;
        Ref<Node> go;
        Ref<EffectCompoundSettings> muzzleEffect;
        FIELDS(id, go, muzzleEffect)
    };

    Ref<EffectCompoundSettings> effectFire; ///< For a model without variants.
    std::vector<CannonModelData> cannonModels;

    void Fields(FieldVisitor& v) override;
};

/// The recoil of a cannon: the `TweenAnimation`s on this node.
class CannonFireTween : public Component {
public:
    virtual void Fire() const;
};

/// What is seen of a cannon. Its muzzles are the first nodes whose names contain "Muzzle" and "Muzzle1".
class CannonRender final : public TurningModel {
public:
    std::optional<Trunk> trunk1, trunk2;

    explicit CannonRender(const Ref<Node>& modelInstance);

    /// Shows the variant of that id. An id that the variants lack is logged, and the bare model stays.
    void SetModel(const std::string& id);
    /// Flash and recoil.
    void Fire();

private:
    void CreateTrunk(const Ref<Node>& currentModel);
    Ref<EffectCompoundSettings> CopyOf(const Ref<EffectCompoundSettings>& flash) const;

    Ref<CannonRenderSettings> settings;
    Ref<CannonFireTween> tweenFire;
    Ref<EffectCompoundSettings> flash1, flash2;
};

#pragma once

#include "battle/Side.h"
#include "engine/scene/OwnNode.h"
#include "engine/time/Timer.h"

class DamageTimeShaderEffect;
class EffectCompoundSettings;
class IEffect;
class WallRenderSettings;
class Wording;

/// Shows one kind of wall on a place, with its health on its face.
class WallRender : public Tracked {
public:
    /// `place` carries the `WallRenderSettings`.
    WallRender(const Ref<Node>& place, const std::string& idModel, bool preview = false);

    /// The model that stands there now.
    const Ref<Node>& Transform() const { return currentModel; }
    const std::string& ModelId() const { return currentIdModel; }

    /// A kind without a model is logged, and looks like the first.
    void SetModel(const std::string& id);
    void SetSide(Side next);
    void ShowSurrender(Side conqueror);
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    /// Every value but the first is shown as a hit.
    void Health(float currentAmount, float maxAmount);
    /// `onDead` follows when the wall has sunk into its dust.
    void Dead(std::function<void()> onDead);

private:
    void SetShown(bool shown);
    void ShowHit(float damage);
    void ShowGatheredDamage();

    Ref<WallRenderSettings> settings;
    Ref<Wording> textHealth;
    std::string currentIdModel;
    Side side = Side::First;
    OwnNode currentModel;
    Ref<DamageTimeShaderEffect> damageComponent;
    Ref<EffectCompoundSettings> destruction;
    Owned<IEffect> effectDestroy;
    Timer onDelayDead;
    float prevHealthAmount = -1;
    /// Hits that follow a number closely are added up for the next one, so that no two lie over each other.
    float gatheredDamage = 0;
    bool numberIsFresh = false;
    float sideOfNumber = 1;
};

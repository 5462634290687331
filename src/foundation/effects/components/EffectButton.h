#pragma once

#include "engine/input/PointerTargets.h"
#include "foundation/effects/EffectCompoundSettings.h"

namespace Effects {

/// Runs effects when the pointer comes over its collider and presses it. Data files write "Effects::Button".
class Button : public Component, public PressTarget, public HoverTarget {
public:
    Ref<EffectCompoundSettings> normal, over, press, disable;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void Start() override;

    void OnPointerDown(const PointerEvent&) override { pressEffect->Execute(); }
    void OnPointerEnter(const PointerEvent&) override { overEffect->Execute(); }
    void OnPointerExit(const PointerEvent&) override { overEffect->Stop(); }

private:
    Owned<IEffect> normalEffect, overEffect, pressEffect, disableEffect;
};

} // namespace Effects

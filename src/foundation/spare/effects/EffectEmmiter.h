#pragma once

#include "foundation/effects/EffectCompoundSettings.h"

/// Runs its effects whenever its node is switched on. Those of an earlier time play on to their end.
class EffectEmmiter : public Component {
public:
    bool start = false;
    std::vector<Ref<EffectCompoundSettings>> effectsRun;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;

private:
    OwnedList<IEffect> running;
};

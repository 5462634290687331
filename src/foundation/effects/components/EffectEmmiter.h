#pragma once

#include "foundation/effects/EffectCompoundSettings.h"

/// Runs its effects whenever its node is switched on.
class EffectEmmiter : public Component {
public:
    bool start = false;
    std::vector<Ref<EffectCompoundSettings>> effectsRun;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;

private:
    std::vector<Owned<IEffect>> running;
};

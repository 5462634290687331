#pragma once

#include "engine/scene/Component.h"

class Graphic;

/// Gives one alpha to all pictures and texts that were on, in and below its node, when it started.
class FadeInOutEffectForUIChild : public Component {
public:
    float progress01 = 1;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

private:
    void Apply();

    std::vector<Ref<Graphic>> graphics;
    float applied = 0;
};

#pragma once

#include "engine/scene/Component.h"

/// Lets the game rest once the player has touched nothing for a while, until he does again. For whatever goes
/// on without him to his loss. A run without a window never rests: nobody could touch it.
class RestsUntouched : public Component {
public:
    float seconds = 120;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void Update() override;

private:
    double touchedAt = 0;
};

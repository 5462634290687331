#pragma once

#include "engine/animation/ClipPlayer.h"

/// Lets the hand on its node point at somebody who has waited for long, one hand at a time.
class OverlookedHint : public Component {
public:
    float secondsUntilOverlooked = 4;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Point()); }

    /// For another hand that teaches. The waiting begins anew.
    void Rest();
    /// All that might point at the player's people.
    static void RestAll();

private:
    Routine Point();
};

#pragma once

#include "engine/scene/Component.h"

/// Sets the triggers of its node's `Animator` in turn, for ever: for figures that are only there to be looked
/// at.
class TriggerLoop : public Component {
public:
    std::vector<std::string> triggers;
    float interval = 0; ///< 0 sets only the first, once.
    float delay = 0;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(SetInTurn()); }
    void OnDisable() override { StopRoutines(); }

private:
    Routine SetInTurn();
};

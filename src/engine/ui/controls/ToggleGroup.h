#pragma once

#include "engine/scene/Node.h"

class Toggle;

/// Lets at most one of its toggles be on.
class ToggleGroup : public Component {
public:
    /// Whether the player may switch off the one that is on. Code always may.
    bool allowSwitchOff = false;

    void Fields(FieldVisitor& v) override;
    /// Null while none is on.
    Ref<Toggle> Chosen() const;

private:
    friend class Toggle;

    /// Gives up the one before.
    Ref<Toggle> Choose(Toggle& toggle);

    Ref<Toggle> chosen;
};

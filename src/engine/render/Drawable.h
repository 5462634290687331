#pragma once

#include "engine/scene/Component.h"

class DrawList;

/// A component that shows in the world while it is enabled.
class Drawable : public Component {
public:
    /// Runs only when a picture is drawn: no rule may depend on it, and it must not switch any node.
    virtual void Submit(DrawList& list) = 0;

    void OnEnable() override;
    void OnDisable() override;

private:
    size_t slot = 0;
};

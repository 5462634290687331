#pragma once

#include "engine/scene/Node.h"

/// Switches its own node, for buttons and the events of clips.
class ActivatorObject : public Component {
public:
    void Show() { GetNode().SetActive(true); }
    void Hide() { GetNode().SetActive(false); }
    void Toggle() { GetNode().SetActive(!GetNode().ActiveSelf()); }
};

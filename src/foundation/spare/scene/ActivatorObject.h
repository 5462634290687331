#pragma once

#include "engine/scene/Node.h"

/// Switches its own node, for buttons and the events of clips: it answers "Hide" and "Toggle".
/// No message reaches a node that is off, so only code can show it again.
class ActivatorObject : public Component {
public:
    void Awake() override;

    void Show() { GetNode().SetActive(true); }
    void Hide() { GetNode().SetActive(false); }
    void Toggle() { GetNode().SetActive(!GetNode().ActiveSelf()); }
};

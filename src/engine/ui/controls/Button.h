#pragma once

#include "engine/ui/controls/Control.h"

/// Acts when it is released.
class Button : public Control {
public:
    Event<> onClick;

private:
    void Act() override { onClick.Raise(); }
};

#pragma once

#include "engine/ui/controls/Button.h"

/// A click on its button is one on another control, too.
class PressesToo : public Component {
public:
    Required<Control> control;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};

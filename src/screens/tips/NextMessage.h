#pragma once

#include "app/dialogue/NextText.h"

/// The pages of a tip. They begin whenever the tip appears, and never by themselves.
class NextMessage : public NextText {
public:
    void Start() override {}
    void OnDisable() override { Stop(); }

protected:
    /// Not behind a window.
    bool CanBeRead() const override;
};

#pragma once

#include <optional>
#include <string>

#include "engine/core/Math.h"

/// Where the widgets stand that have no place of their own.
struct OverlayFlow {
    Vec2 place{0};
    /// Side by side as far as the screen reaches, instead of one under another.
    bool inRows = false;
};

/// One thing on the debug overlay in one frame. The overlay is 720 units wide; y runs down.
struct OverlayWidget {
    enum class Kind { Button, Toggle, Label, Gap, TextArea, ScrollView };

    Kind kind = Kind::Label;
    std::string text;
    Vec2 size{0};              ///< 0 leaves a side to the overlay.
    std::optional<Vec2> place; ///< Without one it goes under the widget before it.
    bool on = false;
    size_t inside = 0; ///< How many of the widgets after it belong to this scroll view.

    bool IsPressable() const { return kind == Kind::Button || kind == Kind::Toggle; }
};

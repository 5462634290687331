#pragma once

#include "engine/ui/controls/Toggle.h"

/// Marks the attention bubble of a tab.
class Marker : public Component {};

/// A toggle of the bottom menu, with the bubble that calls the player to its page.
class MenuTab {
public:
    explicit MenuTab(Ref<Toggle> toggle) : toggle(std::move(toggle)) {}

    const Ref<Toggle>& GetToggle() const { return toggle; }
    /// A bubble is heard only as it appears.
    void ShowMarker(bool show);
    bool IsMarked() const { return markerShown; }

private:
    Ref<Toggle> toggle;
    bool markerShown = false;
};

#pragma once

#include "engine/ui/controls/Button.h"

/// A button that leads from an upgrade page to an offer. Its parent is what is shown and hidden.
class OfferButton : public Tracked {
public:
    explicit OfferButton(Ref<Button> button) : button(std::move(button)) { Refresh(); }

    void Show(std::function<void()> onPress) {
        wanted = true;
        button->onClick.Replace(*this, std::move(onPress));
        Refresh();
    }
    void Hide() {
        wanted = false;
        button->onClick.RemoveAllOf(*this);
        Refresh();
    }
    /// Keeps the button away for a while, and remembers whether it is wanted.
    void Suspend(bool on) {
        suspended = on;
        Refresh();
    }

private:
    void Refresh() { button->GetNode().Parent()->SetActive(wanted && !suspended); }

    Ref<Button> button;
    bool wanted = false, suspended = false;
};

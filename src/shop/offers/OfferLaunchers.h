#pragma once

#include "foundation/ui/Screen.h"

/// A button of the base page that leads to an offer. It stands on the button's node, which must be active in
/// its template: `ShowButton` finds the launcher of each kind that woke last, and does nothing without one.
class OfferLauncher : public Component {
public:
    void Awake() override;
    virtual void Press() = 0;
};

/// Opens a panel on the base's canvas: the same one again until it is closed.
class OfferPanelLauncher : public OfferLauncher {
public:
    std::string resourcePath;

    void Fields(FieldVisitor& v) override;
    void Press() override;

protected:
    virtual Ref<Screen> PutUp() const { return Screen::PutUp(resourcePath, "CanvasBaza"); }

private:
    Ref<Screen> panel;
};

class OffersArmyLauncher : public OfferPanelLauncher {
public:
    OffersArmyLauncher() { resourcePath = "UI/OffersArmyUI"; }

    static void ShowButton(bool on);

protected:
    /// Its cross only hides it.
    Ref<Screen> PutUp() const override;
};

class OffersGateKeysLauncher : public OfferPanelLauncher {
public:
    OffersGateKeysLauncher() { resourcePath = "UI/OfferGateKeysUI"; }

    static void ShowButton(bool on);
};

class OffersGoldStandartLauncher : public OfferLauncher {
public:
    Event<> OnClick;

    /// A handler takes the place of that owner's earlier one; switching the button off drops it.
    static void ShowButton(bool on, const Tracked& owner, std::function<void()> handler = {});
    /// Switching the button off drops all handlers.
    static void ShowButton(bool on);

    void Press() override { ForwardClick(); }
    void ForwardClick() const { OnClick.Raise(); }
};

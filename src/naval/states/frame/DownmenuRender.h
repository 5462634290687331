#pragma once

#include "engine/ui/controls/Toggle.h"
#include "foundation/ui/Screen.h"
#include "screens/tabs/MenuTab.h"

class ScrollerScreens;

namespace Tessaron {

class DownmenuRenderSettings : public Component {
public:
    Required<Toggle> leaderboad, bazaUpgrade, shipUpgrader;

    void Fields(FieldVisitor& v) override;
    void OnDestroy() override;
};

/// The three tabs of the naval lobby. All start off.
class DownmenuRender : public ScreenOf<DownmenuRenderSettings> {
public:
    explicit DownmenuRender(const Ref<Node>& pattern);

    const Ref<Toggle>& OpenLeaderboad() const { return leaderboad.GetToggle(); }
    const Ref<Toggle>& OpenBaza() const { return baza.GetToggle(); }
    const Ref<Toggle>& OpenShipUpgrader() const { return ships.GetToggle(); }

    void MarkerOpenBaza(bool show) { baza.ShowMarker(show); }
    void MarkerOpenUpShip(bool show) { ships.ShowMarker(show); }

    /// Lets the tabs turn its pages, and switches the middle one on.
    void BindTo(ScrollerScreens& scroller) const;

private:
    MenuTab leaderboad{settings->leaderboad}, baza{settings->bazaUpgrade}, ships{settings->shipUpgrader};
};

} // namespace Tessaron

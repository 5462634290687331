#include "naval/states/frame/DownmenuRender.h"

#include "foundation/log/Log.h"
#include "screens/tabs/ScrollerScreens.h"

namespace Tessaron {

COMPONENT(DownmenuRenderSettings, leaderboad, bazaUpgrade, shipUpgrader)

DownmenuRender::DownmenuRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    SetSiblingIndex(9);
    Log::ShowScreen("mainload_opened");
}

void DownmenuRender::MarkerOpenUpShip(bool show) {
    if (root)
        ships.ShowMarker(show);
}

void DownmenuRender::BindTo(ScrollerScreens& scroller) const {
    scroller.BindTabs(*OpenShipUpgrader(), *OpenLeaderboad(), *OpenBaza());
}

void DownmenuRender::Destroy() {
    if (root)
        Log::HideScreen("mainload_closed");
    Screen::Destroy();
}

} // namespace Tessaron

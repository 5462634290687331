/*
 * Logs the tab bar's opening when it is made and its closing when its settings component is
 * destroyed, and hands its three toggles to the scroller that turns the pages.
 */
#include "naval/states/frame/DownmenuRender.h"

#include "foundation/log/Log.h"
#include "screens/tabs/ScrollerScreens.h"

namespace Tessaron {

COMPONENT(DownmenuRenderSettings, leaderboad, bazaUpgrade, shipUpgrader)

void DownmenuRenderSettings::OnDestroy() {
    Log::HideScreen("mainload_closed");
}

DownmenuRender::DownmenuRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    SetSiblingIndex(9);
    Log::ShowScreen("mainload_opened");
}

void DownmenuRender::BindTo(ScrollerScreens& scroller) const {
    scroller.BindTabs(*OpenShipUpgrader(), *OpenLeaderboad(), *OpenBaza());
}

} // namespace Tessaron

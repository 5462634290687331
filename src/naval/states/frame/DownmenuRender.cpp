#include "naval/states/frame/DownmenuRender.h"

#include "foundation/log/Log.h"
#include "screens/tabs/ScrollerScreens.h"

namespace Tessaron {

COMPONENT(DownmenuRenderSettings, leaderboad, bazaUpgrade, shipUpgrader)

DownmenuRender::DownmenuRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    SetSiblingIndex(9);
    Log::ShowScreen("mainload_opened");
}

DownmenuRender::~DownmenuRender() {
    Log::HideScreen("mainload_closed");
}

void DownmenuRender::BindTo(ScrollerScreens& scroller) const {
    scroller.BindTabs(*OpenShipUpgrader(), *OpenLeaderboad(), *OpenBaza());
}

} // namespace Tessaron

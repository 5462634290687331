#include "screens/tabs/DownMenuUI.h"

#include "foundation/log/Log.h"
#include "player/GameData.h"

COMPONENT(DownMenuUISettings, map, bazaUpgrade, unitUpgrader, shop, backpack)

DownMenuUI::DownMenuUI(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    SetSiblingIndex(9);
    Log::ShowScreen("mainload_opened");
    The<GameData>().Objects.Registry(*this);
}

void DownMenuUI::Destroy() {
    if (!root)
        return;
    Log::HideScreen("mainload_closed");
    The<GameData>().Objects.Unregistry(*this);
    Screen::Destroy();
}

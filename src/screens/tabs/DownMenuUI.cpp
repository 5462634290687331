/*
 * Enters the bottom tabs in the log of screens and in `GameData` as they are built, and logs their
 * end when the settings component is destroyed.
 */
#include "screens/tabs/DownMenuUI.h"

#include "foundation/log/Log.h"
#include "player/GameData.h"

COMPONENT(DownMenuUISettings, map, bazaUpgrade, unitUpgrader, shop, backpack, mapTitle, mapIcon)

void DownMenuUISettings::OnDestroy() {
    Log::HideScreen("mainload_closed");
}

DownMenuUI::DownMenuUI(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    SetSiblingIndex(9);
    Log::ShowScreen("mainload_opened");
    The<GameData>().Objects.Registry(*this);
}

void DownMenuUI::PutLeadersForMap() const {
    settings->mapTitle->SetKey("Leaders.Title");
    settings->mapIcon->sprite = "trophy";
}

bool DownMenuUI::HasLockedTab() const {
    // A tab is locked when it is not interactable. The shop's tab is left out, so its lock alone
    // does not count.
    return std::ranges::any_of(std::array{OpenMap(), OpenBaza(), OpenUnitUpgrader(), OpenBackpack()},
                               [](const auto& tab) { return !tab->interactable; });
}

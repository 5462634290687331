#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "foundation/ui/Screen.h"
#include "screens/tabs/MenuTab.h"

class DownMenuUISettings : public Component {
public:
    Required<Toggle> map, bazaUpgrade, unitUpgrader, shop, backpack;
    Required<Label> mapTitle;
    Required<Image> mapIcon;

    void Fields(FieldVisitor& v) override;
    void OnDestroy() override;
};

/// The tabs at the bottom of the lobby, registered in `GameData`. All start off.
class DownMenuUI : public ScreenOf<DownMenuUISettings> {
public:
    explicit DownMenuUI(const Ref<Node>& pattern);

    const Ref<Toggle>& OpenMap() const { return map.GetToggle(); }
    const Ref<Toggle>& OpenBaza() const { return baza.GetToggle(); }
    const Ref<Toggle>& OpenUnitUpgrader() const { return unitUpgrader.GetToggle(); }
    const Ref<Toggle>& OpenShop() const { return shop.GetToggle(); }
    const Ref<Toggle>& OpenBackpack() const { return backpack.GetToggle(); }

    /// Whether there are pages that the player has yet to earn.
    bool HasLockedTab() const;

    /// The map's tab then leads to the leaderboard, and is called so.
    void PutLeadersForMap() const;

    void MarkerOpenBaza(bool show) { baza.ShowMarker(show); }
    bool CallsToBaza() const { return baza.IsMarked(); }
    void MarkerOpenUnitUpgrader(bool show) { unitUpgrader.ShowMarker(show); }
    bool CallsToUnitUpgrader() const { return unitUpgrader.IsMarked(); }
    void MarkerOpenShop(bool show) { shop.ShowMarker(show); }
    void MarkerOpenBackpack(bool show) { backpack.ShowMarker(show); }

private:
    MenuTab map{settings->map}, baza{settings->bazaUpgrade}, unitUpgrader{settings->unitUpgrader},
        shop{settings->shop}, backpack{settings->backpack};
};

/*
 * Draws debug buttons that depend on the state the game is in. In the lobby, OnOverlay hands over
 * to OfferInLobby, which offers four choices while the settings are open; on the island there is a
 * single button that leads away.
 */
#include "app/user/User.h"
#include "debug/TestConfig.h"
#include "engine/overlay/DebugPanel.h"
#include "naval/debug/game/NavalStart.h"
#include "naval/meta/fleet/ShipShortInfo.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/StateLeaderboads.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/lobby/SeaVisit.h"
#include "naval/states/lobby/StateLobby.h"
#include "player/GameData.h"
#include "player/quests/StartBattle.h"
#include "screens/loading/LoadTipUI.h"

namespace Tessaron {

/// Buttons for what no screen of the naval game leads to. Those of the lobby come with its settings, so
/// that they cover no page.
class NavalShortcuts : public DebugPanel {
public:
    Required<NavalStart> start;

    void Fields(FieldVisitor& v) override;

    void OnOverlay(Overlay& overlay) override {
        // The choices reach into the tabs and the ship list of the visit, so they are held back
        // until it has loaded.
        if (const auto lobby = start->StateIfIn<StateLobby>();
            lobby && lobby->Visit() && !lobby->Visit()->IsLoading() && lobby->ShowsSettings())
            OfferInLobby(overlay, *lobby);
        else if (const auto island = start->StateIfIn<StateBazaUpgrade>(); island && overlay.Button("Back"))
            Launch(island->GoToLeaderboard());
    }

private:
    void OfferInLobby(Overlay& overlay, StateLobby& lobby) {
        // A press also closes the settings, and as OnOverlay asks for these, the buttons vanish
        // with them.
        const auto isChosen = [&](const char* caption) {
            const bool pressed = overlay.Button(caption);
            if (pressed)
                lobby.ShowSettings(false);
            return pressed;
        };
        if (isChosen("Race off")) {
            // Overrides the "true" that NavalStart installs, and comes before the restart so that
            // the lobby loads with it.
            InstallTestConfig({{"racetrack_bool", "false"}});
            return lobby.RestartLoadlobby();
        }
        if (isChosen("Ship list")) {
            // Each press switches the ship page on, while the list itself flips between shown and
            // hidden.
            lobby.Visit()->Tabs()->OpenShipUpgrader()->SetOn(true);
            const auto list = lobby.Visit()->ShipList()->Root();
            list->SetActive(!list->ActiveSelf());
        }
        if (isChosen("Turret fight"))
            The<GameData>().Messages.Add(Quests::StartBattle{ModeBattle::RotateTowerCannon});
        if (isChosen("Slim lobby")) {
            ShowLoadingTip(*start->GetGame(), start->GetGame()->User->Profile().Experience);
            start->GetGame()->StateControllerGame.SetState<StateLeaderboads>();
        }
    }
};

COMPONENT(NavalShortcuts, start)

} // namespace Tessaron

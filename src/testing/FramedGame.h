#pragma once

#include "debug/screens/LobbyFrame.h"
#include "testing/StagedGame.h"

/// A headless game with the lobby's bars, troop page and backpack, for the new player of a `LobbyFrame`.
class FramedGame : public StagedGame {
public:
    const Owned<LobbyFrame> frame = Make<LobbyFrame>();

    FramedGame() {
        const auto loading = StartTask(frame->Load());
        if (!Until([&] { return loading->Finished(); }))
            GiveUp("the lobby's frame did not load");
    }

    CommanderInfo& Me() const { return frame->Me(); }
    GroupUnitInfo::Unit& Militia() const { return *Me().Fleet.units.Find("troop1"); }
    UpgradeTroopRender& Page() const { return *frame->troopPage; }
    /// Builds the troop page from the record as it is now, and goes there.
    void OpenTroops() {
        frame->BuildTroopPage();
        Press("Troops");
        Seconds(0.5);
    }
};

#pragma once

#include "player/local/FakeServerAPI.h"

/// A player without a screen: fights, shops and builds on the local server, with half an hour or so between
/// fights, and starts again from the saved files half-way.
class Career : public Tracked {
public:
    /// Every so many fights it also shops, builds and upgrades.
    Routine Play(int fights, int fightsBetweenErrands);

    /// Null before the first step of `Play`.
    const IServerAPI::Profile& Profile() const { return profile; }

private:
    Routine StartServer();
    Routine Restart();
    Routine Fight();
    void GoShopping();
    void UpgradeTroops();
    void BuildWall();

    Owned<FakeServerAPI> server;
    IServerAPI::Profile profile;
};

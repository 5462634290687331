#pragma once

#include "debug/screens/LobbyFrame.h"

/// Puts up the forms, the versus screen, the leaderboards and the avatars on a bench. Each routine lasts
/// until its window is gone.
class FormWindows : public Tracked {
public:
    explicit FormWindows(Ref<LobbyFrame> frame) : frame(std::move(frame)) {}

    /// Prints how it ended. The curtain follows an attack.
    Routine Versus(bool withBonuses);
    Routine Curtain(Vec3 from);
    /// Prints the avatar that was chosen, and the gold that is left.
    Routine Avatars();
    Routine Nickname();
    Routine DeleteAccount();
    Routine Rating();
    Routine Message();
    /// The next kind at every call.
    Routine NewTroop();
    /// A win, a defeat and a draw in turn.
    Routine MatchOver();
    Routine NoMoney();
    Routine Leaders();
    Routine Friends();

private:
    Ref<LobbyFrame> frame;
    size_t troopsShown = 0;
    int matchesShown = 0;
};

#pragma once

#include "foundation/ui/Screen.h"
#include "naval/meta/race/LobbyRenderSettings.h"

class AchievmentsRender;
class FriendsRender;
class LeaderboardRender;

namespace Tessaron {

class RaceForChest;

/// The middle page of the naval lobby: the button for a fight, and the leaderboard or, where the remote
/// configuration says so, the race for a chest with a toggle for the board.
class LobbyRender : public ScreenOf<LobbyRenderSettings> {
public:
    /// The toggle has brought the board into view.
    Event<> onBoardShown;

    explicit LobbyRender(const Ref<Node>& pattern);

    LeaderboardRender& Leaderboard() const { return *leaderboard; }
    FriendsRender& Friends() const { return *friends; }
    AchievmentsRender& Achievments() const { return *achievments; }
    /// Null without the race.
    Ref<RaceForChest> RaceTrack() const;

    Button& StartFight() const { return *settings->startFight; }
    Button& AchievmentButton() const { return *settings->achievments; }
    Button& FriendButton() const { return *settings->friends; }
    Button& GoogleGame() const { return *settings->googlegame; }

    /// Shows the board for good, race or no race.
    void ShowOnlyBoard();
    /// Back to the race, where there is one.
    void CloseBoard() { settings->leaderboard->SetOn(false); }
    /// Whether no other page is in view.
    void SetInView(bool inView);
    /// True plays the sounds of the tavern, false silences them.
    static void Mute(bool enable);

private:
    void ShowBoard(bool shown);
    void ShowFriends(bool shown);
    void FitSurroundings();

    Owned<LeaderboardRender> leaderboard;
    Owned<FriendsRender> friends;
    Owned<AchievmentsRender> achievments;
    Owned<RaceForChest> raceTrack;
    OwnNode surroundings;
    bool isInView = false;
};

} // namespace Tessaron

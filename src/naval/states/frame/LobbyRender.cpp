/*
 * Builds the lobby's middle page and decides which of its panels are in view. The remote
 * configuration settles at construction whether there is a race, and the rest depends on that:
 * with it a toggle shows and hides the board, without it the board gives way to the friends'
 * panel. Changes to the board or to the page's visibility end in FitSurroundings.
 */
#include "naval/states/frame/LobbyRender.h"

#include "app/config/RemoteConfig.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "lobby/base/LobbyAmbience.h"
#include "naval/meta/race/RaceForChest.h"
#include "screens/forms/AchievmentsRender.h"
#include "screens/leaders/FriendsRender.h"

namespace Tessaron {

LobbyRender::LobbyRender(const Ref<Node>& pattern)
    : ScreenOf(pattern, "Canvas"), leaderboard(Make<LeaderboardRender>(settings->leaderboardPanel)),
      friends(Make<FriendsRender>(settings->friendsPanel)),
      achievments(Make<AchievmentsRender>(settings->achievmentsPanel)),
      surroundings(Instantiate(settings->surroundings, root->Parent())) {
    // The surroundings are a sibling of the page, and index 0 puts them before it.
    surroundings->SetSiblingIndex(0);
    if (RemoteConfig::Bool("racetrack_bool"))
        raceTrack = Make<RaceForChest>(settings->racetrack, "RaceTrack");
    // The board's toggle and its closing button are needed only where the race takes the board's
    // place.
    settings->leaderboard->GetNode().SetActive(static_cast<bool>(raceTrack));
    settings->closeLeaderboard->GetNode().SetActive(static_cast<bool>(raceTrack));
    settings->closeLeaderboard->onClick.Add(*this, [this] { CloseBoard(); });
    settings->leaderboard->onValueChanged.Add(*this, [this](bool on) { ShowBoard(on); });
    FriendButton().onClick.Add(*this, [this] { ShowFriends(true); });
    friends->onClose.Add(*this, [this] { ShowFriends(false); });
}

Ref<RaceForChest> LobbyRender::RaceTrack() const {
    return raceTrack;
}

void LobbyRender::ShowBoard(bool shown) {
    shown ? leaderboard->Show() : leaderboard->Hide();
    // Comes after the board has been switched, because it reads whether the board is active.
    FitSurroundings();
    if (shown)
        onBoardShown.Raise();
}

void LobbyRender::SetInView(bool inView) {
    isInView = inView;
    FitSurroundings();
}

void LobbyRender::FitSurroundings() {
    // The surroundings belong to the board, so they need both the page in view and the board
    // shown.
    surroundings->SetActive(isInView && leaderboard->Root()->ActiveSelf());
}

void LobbyRender::ShowFriends(bool shown) {
    FriendButton().GetNode().SetActive(!shown);
    // With a race the board has its own toggle, and the friends' panel leaves it as it is.
    if (!raceTrack)
        ShowBoard(!shown);
}

void LobbyRender::ShowOnlyBoard() {
    settings->leaderboard->GetNode().SetActive(false);
    settings->closeLeaderboard->GetNode().SetActive(false);
    ShowBoard(true);
    SetInView(true);
}

void LobbyRender::Mute(bool enable) {
    enable ? LobbyAmbience::Play() : LobbyAmbience::Stop();
}

} // namespace Tessaron

#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"

class FriendsRender;
class IServerAPI;
class ITessaronStore;
class NewItemWindows;
class OrvikLeaderboardRender;
class TopMenuUI;
struct CommanderInfo;

namespace Orvik::Hexmap {
class HexMapLoader;
class HexMapManager;
} // namespace Orvik::Hexmap

class OrvikLobbyRenderSettings : public Component {
public:
    /// One of the two is shown at a time.
    Required<Button> startFight, startFightLockState;
    Required<Button> removeads;
    /// Two panels that stand in the page, switched off.
    Required<Node> templateLeaderboad, templateFriends;
    Required<Button> closeLeaderboard;
    /// What stands behind the leaderboard where there is no map.
    Required<Node> vista;
    /// A template with a `HexMapLoader` on its root.
    Required<Node> hexMapLoader;

    void Fields(FieldVisitor& v) override;
};

/// The first page of the lobby: the campaign map under the fight button, or the leaderboard where there is no
/// map. It also presents what the player finds on the map.
class OrvikLobbyRender : public ScreenOf<OrvikLobbyRenderSettings> {
public:
    explicit OrvikLobbyRender(const Ref<Node>& pattern);

    OrvikLeaderboardRender& Leaderboard() const { return *leaderboard; }
    FriendsRender& Friends() const { return *friends; }
    Orvik::Hexmap::HexMapLoader& HexMapLoader() const;
    /// Null without a level.
    Ref<Orvik::Hexmap::HexMapManager> Map() const;
    Button& StartFight() const { return *settings->startFight; }

    void Show();
    /// Hides the leaderboard too.
    void Hide();
    /// It has a cross where there is a map to return to.
    void ShowLeaderboard();

    void UnlockStartBattle() { SwitchStartBattle(true); }
    void LockStartBattle() { SwitchStartBattle(false); }
    void VisibleRemoveAds(bool yes, std::function<void()> onPress = {});
    /// True plays the sounds of the page, false silences them.
    void Mute(bool enable);

    /// The local server adds the troop at once, and its window waits its turn. One that the player has
    /// already gets no window. With another server, or none, there is only the window.
    void ShowScreenNewCard(const ITessaronStore& store, const std::string& userID,
                           const Ref<IServerAPI>& server, const std::string& newTroopID);
    /// Adds the gold at once, for the caller to save. The top bar counts it when the player confirms. Chests
    /// that come together are shown as one.
    void ShowScreenGoldClaim(const ITessaronStore& store, const std::shared_ptr<CommanderInfo>& user,
                             TopMenuUI& topMenu, int amount);
    /// Until all of these windows have been confirmed.
    Routine WaitUntilTaken();

private:
    void SwitchStartBattle(bool unlocked);
    Routine WaitForCards();
    Routine ClaimGold(Ref<Node> pattern, std::shared_ptr<CommanderInfo> user, Ref<TopMenuUI> topMenu);

    Owned<OrvikLeaderboardRender> leaderboard;
    Owned<FriendsRender> friends;
    OwnNode loaderNode;
    Owned<NewItemWindows> newCards;
    Ref<RoutineTask> addingTroop; ///< The last one that the server was asked for.
    int goldToClaim = 0;
    Task showScreenGoldClaim;
};

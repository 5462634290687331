#pragma once

#include "lobby/base/AttackStateBase.h"

class ChangeNicknameRender;
class ScrollerScreens;
struct Standings;

/// What every lobby does, whatever its pages are: it builds them in a fixed order behind the loading screens,
/// leads into a battle, and takes everything down again on each way out.
class LobbyStateBase : public AttackStateBase {
public:
    using AttackStateBase::AttackStateBase;

    void OnEnter() override;
    void Update() override;
    void OnLeave() override;

    /// Until the last step of the loading sequence has run, which is after the loading screens have closed.
    bool IsLoading() const { return loading && loading->Running(); }

    /// Loads the whole game anew, with a sign-in that is not silent.
    void GoToChangeUser();
    void EnterToSocialPlatform() { GoToChangeUser(); }

protected:
    // The steps of the loading sequence, in their order.
    /// The first page, the top bar and the tabs. It also chooses `defultUserForAttack`.
    virtual Routine LoadLeaderboadData(Standings standings) = 0;
    /// The base page calls `loaded` when it stands. The lobby enters, updates and leaves it.
    virtual Owned<StateGameBase> MakeBasePage(std::function<void()> loaded) = 0;
    virtual Routine ShowUnlockItem() = 0;
    virtual Routine LoadTroopUpgrader() = 0;
    virtual Routine LoadShop() = 0;
    virtual void BindPager() = 0;
    /// Shows the first page, awaits `CloseLoadingScreens`, and does whatever greets the player.
    virtual Routine CompletionLoading() = 0;

    /// Starts an attack that another part of the game has asked for by a message.
    virtual void RequestAttack(ModeBattle mode) = 0;
    virtual void EnterLoadState() = 0;
    /// All but the base page, which is gone by then; also hides the top bar. It is called at any point of the
    /// loading, and more than once.
    virtual void DestroyPages() = 0;

    /// Builds the pager and starts the loading sequence.
    void RestartLoadlobby();
    Routine CloseLoadingScreens();
    /// Ends the loading and any attack, and destroys the pages.
    void TearDown() override;

    /// The answer is stored under `nameKey` and in the record; then `onRenamed` runs, and the server is told.
    void OpenRename(std::string nameKey, std::function<void(const std::string&)> onRenamed);

    Owned<ScrollerScreens> mainScroller;
    Owned<StateGameBase> stateBazaUpgrade;
    FlagStats defultUserForAttack;
    /// Owns the handlers that are to end with the pages, on events that outlive them.
    Owned<Tracked> visit;

private:
    Routine Load();
    Routine LoadBasePage();

    Task loading;
    Event<> onBasePageLoaded;
    Owned<ChangeNicknameRender> changeNickname;
};

#pragma once

#include "app/states/StateGameBase.h"
#include "engine/core/Math.h"
#include "player/fights/ModeBattle.h"
#include "player/profile/CommanderInfo.h"
#include "player/profile/FlagStats.h"

class ChangeNicknameRender;
class CurtainBattleRender;
class Screen;
class ScrollerScreens;
struct Standings;

/// What every lobby does, whatever its pages are: it builds them in a fixed order behind the loading screens,
/// leads into a battle, and takes everything down again on each way out.
class LobbyStateBase : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void Update() override;
    void OnLeave() override;

    /// The live record.
    CommanderInfo& UserInfo() const;
    /// Until the last step of the loading sequence has run, which is after the loading screens have closed.
    bool IsLoading() const { return loading && loading->Running(); }

    /// Loads the whole game anew, with a sign-in that is not silent.
    void GoToChangeUser();
    void EnterToSocialPlatform() { GoToChangeUser(); }

protected:
    // The steps of the loading sequence, in their order.
    /// The first page, the top bar and the tabs. It also chooses `defultUserForAttack`.
    virtual Routine LoadLeaderboadData(Standings standings) = 0;
    virtual Routine LoadBasePage() = 0;
    virtual Routine ShowUnlockItem() = 0;
    virtual Routine LoadTroopUpgrader() = 0;
    virtual Routine LoadShop() = 0;
    virtual void BindPager() = 0;
    /// Shows the first page, awaits `CloseLoadingScreens`, and does whatever greets the player.
    virtual Routine CompletionLoading() = 0;

    // The parts of an attack.
    /// Starts an attack that another part of the game has asked for by a message.
    virtual void RequestAttack(ModeBattle mode) = 0;
    /// Puts up the window before a battle, which closes itself and answers whether the attack goes ahead.
    virtual Owned<Screen> OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) = 0;
    virtual void OnAttackCancelled() = 0;
    virtual Vec3 CurtainOrigin() const = 0;
    virtual void EnterBattleState() = 0;
    /// Hands the top bar to the battle state, and starts the fight there.
    virtual void StartFight(const std::string& idUserEnemy, ModeBattle mode) = 0;

    virtual void EnterLoadState() = 0;
    /// Also hides the top bar. It is called at any point of the loading, and more than once.
    virtual void DestroyPages() = 0;

    /// Builds the pager and starts the loading sequence.
    void RestartLoadlobby();
    Routine CloseLoadingScreens();
    /// Ends the loading and any attack, and destroys the pages.
    void TearDown();

    /// The answer is stored under `nameKey` and in the record; then `onRenamed` runs, and the server is told.
    void OpenRename(std::string nameKey, std::function<void(const std::string&)> onRenamed);

    // LobbyStateAttack.cpp
    /// Runs `routine`, which ends in `GoToAttack`, unless an attack is under way.
    void StartAttack(Routine routine);
    Routine GoToAttack(FlagStats enemy, ModeBattle typeMode);

    template <class Page> static void Dismiss(Owned<Page>& page) {
        if (page)
            page->Destroy();
        page.reset();
    }

    Owned<ScrollerScreens> mainScroller;
    FlagStats defultUserForAttack;
    /// Owns the handlers that are to end with the pages, on events that outlive them.
    Owned<Tracked> visit;

private:
    Routine Load();
    Routine WaiteInternetConnect();
    void ReportOpenedPages();
    Routine ChangeToBattle(std::string idUserEnemy, ModeBattle typeMode);

    Task loading, attack;
    Owned<CurtainBattleRender> curtain;
    Owned<ChangeNicknameRender> changeNickname;
    /// From the versus window until it is cancelled or the lobby is torn down.
    bool onceCallButton = false;
};

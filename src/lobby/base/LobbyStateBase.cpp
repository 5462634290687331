/*
 * Runs a lobby as one loading task whose steps are awaited one after another. OnEnter makes the
 * visit and the pager and starts the task; leaving and changing the user both go through TearDown,
 * which may cut the loading short at any step. The base page is a state inside this one and gets
 * its enter, update and leave calls from here.
 */
#include "lobby/base/LobbyStateBase.h"

#include "app/achievements/AchievmentTessaron.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/time/Next.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "lobby/base/Attack.h"
#include "lobby/base/LobbyAmbience.h"
#include "lobby/leaders/Standings.h"
#include "lobby/settings/SettingsWiring.h"
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "shop/LooseScreens.h"

namespace {

constexpr float pageWidth = 1080;

} // namespace

void LobbyStateBase::OnEnter() {
    StateGameBase::OnEnter();
    RestartLoadlobby();
}

void LobbyStateBase::Update() {
    StateGameBase::Update();
    if (Attack::IsWantedAtTowers())
        RequestAttack(ModeBattle::RotateTowerCannon);
    // Null until the loading reaches LoadBasePage, and again after TearDown.
    if (stateBazaUpgrade)
        stateBazaUpgrade->Update();
}

void LobbyStateBase::OnLeave() {
    TearDown();
    StateGameBase::OnLeave();
    LobbyAmbience::Stop(0.5f);
}

void LobbyStateBase::GoToChangeUser() {
    TearDown();
    game->User->tryChangeUser = true;
    EnterLoadState();
}

void LobbyStateBase::TearDown() {
    // The task goes first, or it could resume and build on pages that are being destroyed.
    // Everything below must bear a second call, since GoToChangeUser tears down before OnLeave
    // does.
    loading.reset();
    AttackStateBase::TearDown();
    visit.reset();
    if (stateBazaUpgrade)
        stateBazaUpgrade->OnLeave();
    stateBazaUpgrade.reset();
    DestroyLooseScreens();
    DestroyPages();

    Dismiss(changeNickname);
    Dismiss(mainScroller);
}

void LobbyStateBase::RestartLoadlobby() {
    visit = Make<Tracked>();
    mainScroller = Make<ScrollerScreens>(game->Store->Screen("MainScroller"), pageWidth);
    loading = StartTask(Load());
}

Routine LobbyStateBase::Load() {
    // Shared with AwaitStandings, which works on the same object while this routine waits; the
    // next step gets a copy.
    const auto standings = std::make_shared<Standings>();
    co_await AwaitStandings(game, standings);
    co_await LoadLeaderboadData(*standings);

    game->LoadForm->Progress(0.9f, 1);
    co_await LoadBasePage();
    co_await ShowUnlockItem();
    co_await LoadTroopUpgrader();
    co_await LoadShop();

    AchievmentTessaron::Update("BigFleet", *game->User);
    BindPager();
    mainScroller->ReportOpenings(UserInfo().Stats.FightsWin);
    co_await CompletionLoading();
}

Routine LobbyStateBase::LoadBasePage() {
    // Taken before the page is made: a page that reports itself loaded from within OnEnter would
    // otherwise raise the event before anyone waits for it.
    auto loaded = Next(onBasePageLoaded);
    stateBazaUpgrade = MakeBasePage([this] { onBasePageLoaded.Raise(); });
    stateBazaUpgrade->OnEnter();
    co_await loaded;
}

Routine LobbyStateBase::CloseLoadingScreens() {
    // The `::` below is needed, because the plain name would find this member, which takes no
    // argument.
    co_await GameSeconds(0.1);
    ::CloseLoadingScreens(*game);
}

void LobbyStateBase::OpenRename(std::string nameKey, std::function<void(const std::string&)> onRenamed) {
    changeNickname = AskForName(game, nameKey, std::move(onRenamed));
}

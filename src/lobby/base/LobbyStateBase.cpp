#include "lobby/base/LobbyStateBase.h"

#include "app/achievements/AchievmentTessaron.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/text/Localization.h"
#include "engine/time/Next.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "lobby/base/LobbyAmbience.h"
#include "lobby/leaders/Standings.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/quests/StartBattle.h"
#include "player/server/IServerAPI.h"
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/tabs/ScrollerScreens.h"
#include "shop/LooseScreens.h"

namespace {

constexpr float pageWidth = 1080;
constexpr int mostWinsWithPageEvents = 10;
constexpr double secondsBetweenEchoes = 2;

} // namespace

void LobbyStateBase::OnEnter() {
    StateGameBase::OnEnter();
    RestartLoadlobby();
}

void LobbyStateBase::Update() {
    StateGameBase::Update();
    const auto isForTower = [](const Quests::StartBattle& message) {
        return message.mode == ModeBattle::RotateTowerCannon;
    };
    if (The<GameData>().Messages.Get<Quests::StartBattle>(isForTower))
        RequestAttack(ModeBattle::RotateTowerCannon);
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
    const auto standings = std::make_shared<std::optional<Standings>>();
    while (true) {
        co_await LoadStandings(game, standings);
        game->LoadForm->Progress(0.8f, 0.9f);
        if (*standings)
            break;
        Log::AddEvent("Leaderboads", "Loading", "NoInternet");
        co_await WaiteInternetConnect();
    }
    Log::AddEvent("Leaderboads", "RANK", {{"rank", std::to_string(game->User->GetRank())}});
    co_await LoadLeaderboadData(**standings);

    game->LoadForm->Progress(0.9f, 1);
    co_await LoadBasePage();
    co_await ShowUnlockItem();
    co_await LoadTroopUpgrader();
    co_await LoadShop();

    AchievmentTessaron::Update("BigFleet", *game->User);
    BindPager();
    ReportOpenedPages();
    co_await CompletionLoading();
}

Routine LobbyStateBase::LoadBasePage() {
    auto loaded = Next(onBasePageLoaded);
    stateBazaUpgrade = MakeBasePage([this] { onBasePageLoaded.Raise(); });
    stateBazaUpgrade->OnEnter();
    co_await loaded;
}

void LobbyStateBase::ReportOpenedPages() {
    if (UserInfo().Stats.FightsWin > mostWinsWithPageEvents)
        return;
    mainScroller->onOpenBaza.Add(*this, [] { Log::AddEvent("UpgradeBaza", "Open"); });
    mainScroller->onOpenUpShip.Add(*this, [] { Log::AddEvent("UpgradeShip", "Open"); });
    mainScroller->onOpenLeaderboad.Add(*this, [] { Log::AddEvent("Leaderboad", "Open"); });
}

Routine LobbyStateBase::CloseLoadingScreens() {
    co_await GameSeconds(0.1);
    game->LoadForm2->Close();
    game->LoadForm->Hide();
}

Routine LobbyStateBase::WaiteInternetConnect() {
    const std::array<Ref<LoadingForm>, 2> forms{game->LoadForm, game->LoadForm2};
    for (bool answered = false; !answered;) {
        const auto echo = co_await game->Server->Echo().Answer();
        answered = echo.has_value();
        if (answered)
            Log::Info(*echo);
        else
            for (const auto& form : forms)
                form->ShowMessage(Localized("NoInternet"));
        co_await GameSeconds(secondsBetweenEchoes);
    }
    for (const auto& form : forms)
        form->HideMessage();
}

void LobbyStateBase::OpenRename(std::string nameKey, std::function<void(const std::string&)> onRenamed) {
    if (!changeNickname)
        changeNickname = Make<ChangeNicknameRender>(game->Store->Screen("ChangeNickname"));
    changeNickname->Root()->SetAsLastSibling();
    changeNickname->Open(UserInfo().Name, [this, nameKey, onRenamed](const std::string& name) {
        The<Settings>().SetText(nameKey, name);
        UserInfo().Name = name;
        changeNickname->Close();
        onRenamed(name);
        game->Server->ChangeNickname(UserInfo().ID, name).Run();
    });
}

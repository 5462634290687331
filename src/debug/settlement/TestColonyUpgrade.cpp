/*
 * Sets up a test player on a local server, loads the base page for him and keeps it updated.
 * Opening runs as a routine: account, profile, top bar, page and then, if no window is visible, a
 * scripted game. The page can be hidden and shown again, or closed and loaded anew after a jump of
 * the clock. Server and user outlive such a reload, while the page does not.
 */
#include "debug/settlement/TestColonyUpgrade.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "debug/settlement/VillagePlayer.h"
#include "debug/settlement/VillageReport.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/input/Watchdog.h"
#include "engine/scene/Templates.h"
#include "platform/window/Window.h"
#include "player/GameData.h"
#include "player/local/FakeServerAPI.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/page/BasePage.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "shop/offers/ManagerRenderOffers.h"
#include "shop/offers/OfferLaunchers.h"

namespace {

constexpr int goldOfTestPlayer = 3000;
constexpr int experienceOfTestPlayer = 1000;
constexpr int stageAfterTutorial = 4;
constexpr double secondsForStage = 300;

} // namespace

COMPONENT(TestColonyUpgrade, root, data, dataUpgrade, stageRun, battleHexMapWin, userID, playsItselfUnseen)

Routine TestColonyUpgrade::Open() {
    server = Make<FakeServerAPI>();
    The<GameData>().Server = server;
    const bool reset = root->GetInChildren<SettlementManager>()->resetProgress;
    // The old account must be gone before the profile is loaded, or the player would come back
    // with his earlier progress.
    if (reset)
        co_await server->DeleteAccount(userID, "").Answer();
    const auto profile =
        co_await server->LoadPlayerProfile2(userID, "Test", "", goldOfTestPlayer, false).Answer();
    user = Make<User>();
    user->Info.Force(profile.value());
    // There is no map on which the rest of the army could stand.
    Me().TotalArmySize = Me().ArmySettlementHex;

    topMenu = Make<TopMenuUI>(The<GameData>().Store()->Screen("ResourceInfo"));
    topMenu->StartUpdate();
    // Added before the page is made, so that the handler is in place when the page's objects
    // register.
    The<GameData>().Objects.onRegistry.Add(
        *this, [](Tracked& object) { ManagerRenderOffers::GateKeyOffers(object, {}, {}); });

    co_await LoadPage(reset ? std::optional(stageRun) : std::nullopt);
    // Raises a low experience to 1000 and leaves a higher one as it is.
    Me().Experience = std::max(Me().Experience, experienceOfTestPlayer);
    Me().Stats.HexMapWinBattle = battleHexMapWin;
    if (playsItselfUnseen && !The<Window>().IsVisible())
        co_await PlayItself();
}

Routine TestColonyUpgrade::PlayItself() {
    GetNode().Add<VillageReport>(page);
    const auto player = Make<VillagePlayer>(page);
    const auto& state = *page->Settlement().State;
    // The watchdog is fed a text that changes only with the stage, such as "stage 2 of the
    // tutorial". It lives as long as this loop, so the endless errands below are not under its
    // watch.
    for (auto watchdog = Make<Watchdog>(secondsForStage); state.stageTutorialComplete < stageAfterTutorial;) {
        watchdog->Feed(fmt::format("stage {} of the tutorial", state.stageTutorialComplete));
        const int stage = state.stageTutorialComplete;
        co_await player->FollowTips();
        // A finished stage needs the page shown anew before the next one starts. The script
        // presses the overlay's own button for it, as a person would.
        if (state.stageTutorialComplete > stage)
            co_await ScriptedFinger::Press("Reopen");
        else
            co_await GameSeconds(1);
    }
    while (true)
        co_await player->DoErrands();
}

// Builds a page from the template and starts its tutorial. A given stage overrides the saved one;
// without it the player goes on where he was.
Routine TestColonyUpgrade::LoadPage(std::optional<int> stage) {
    // This has to end before the page is made, since the page is handed the user's profile as it
    // stands then.
    co_await BaseServerLink::CatchUp(server, user);
    page = Make<BasePage>(Instantiate(root), *dataUpgrade, data->colonyData, server, user->Info.Get(), true);
    // These two offers need a whole game.
    OffersArmyLauncher::ShowButton(false);
    OffersGoldStandartLauncher::ShowButton(false);
    co_await NextFrame();

    auto& settlement = page->Settlement();
    settlement.Initialize(page->Player());
    // The stage is set after the settlement is initialized and before the tutorial starts, which
    // reads on from there.
    if (stage)
        settlement.State->stageTutorialComplete = *stage;
    page->Show();
    page->StartTutorial();
}

// The page exists some time before its settlement is initialized, so both are asked. The overlay
// relies on this to keep its buttons away until they can work.
Ref<BasePage> TestColonyUpgrade::Page() const {
    return page && page->Settlement().IsInitialized ? Ref<BasePage>(page) : nullptr;
}

CommanderInfo& TestColonyUpgrade::Me() const {
    return user->Profile();
}

void TestColonyUpgrade::Update() {
    if (page)
        page->Update();
}

void TestColonyUpgrade::Reopen() {
    page->Hide();
    page->Settlement().SetWarriors();
    page->Show();
    page->ResumeBuilds();
    page->StartTutorial();
}

// The order matters: progress is saved and flushed before the page goes, and the clock moves
// before the new page loads, so that the new page finds the saved state and the time gone by. The
// scripted game does not resume afterwards.
void TestColonyUpgrade::Away(TimeSpan span) {
    // The scripted player and his report belong to the page that ends here.
    StopRoutines();
    if (const auto report = GetNode().Get<VillageReport>())
        report->Destroy();
    page->Settlement().Save();
    server->FlushSave();
    page.reset();
    The<Clock>().SetUtc(The<Clock>().UtcNow() + span);
    Run(LoadPage({}));
}

void TestColonyUpgrade::GainExperience() {
    // A wall is open once the experience equals its requirement. With 1000 experience and walls at
    // 800, 1000 and 1500, the third is found and the experience becomes 1500. If none is locked,
    // nothing changes.
    const auto isLocked = [this](const auto& level) { return level.requiredExp > Me().Experience; };
    if (const auto* level = FindIf(dataUpgrade->wallUpgrades, isLocked))
        Me().Experience = level->requiredExp;
}

void TestColonyUpgrade::OnOverlay(Overlay& overlay) {
    if (!Page())
        return;
    if (overlay.Button("Save"))
        page->Settlement().Save();
    if (overlay.Button("Reopen"))
        Reopen();
    if (overlay.Button("Experience"))
        GainExperience();
    if (overlay.Button("Away"))
        Away(TimeSpan::FromHours(1));
}

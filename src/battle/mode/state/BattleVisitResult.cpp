/*
 * Turns a decided battle into records and closing windows. RecordOf builds the record that
 * PostResult stores, ReportFight sends to the server and KeepLastFight leaves with the user.
 * ShowMatchOver puts up the banner and waits for LoadPlace, so it has to run before ShowDraw and
 * ShowVictory, which read `place`. Victory and defeat share their course: PutUpTotals makes the
 * window, WatchBanner holds it back while the banner stands, and ConfirmTotals waits for the
 * press. All of it needs Fight to be set.
 */
#include "app/achievements/AchievmentTessaron.h"
#include "battle/mode/BattleModeBase.h"
#include "battle/mode/state/BattleVisit.h"
#include "battle/mode/state/VictoryBattleUI.h"
#include "engine/input/PointerRouter.h"
#include "engine/sound/Sounds.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/fights/LastFight.h"
#include "player/leaderboard/LastPlace.h"
#include "player/server/IServerAPI.h"
#include "screens/draw/DrawState.h"
#include "screens/forms/MatchOverRender.h"
#include "screens/prematch/StartMatchRender.h"
#include "screens/top/TopMenuUI.h"

namespace {

constexpr double secondsOfLastHint = 0.9, secondsOfMatchOver = 0.3;
/// As long as the opening clips of the windows wait unseen.
constexpr float bannerSecondsOfWin = 3, bannerSecondsOtherwise = 2;
constexpr float fanfareVolume = 0.7f, secondsToVictoryFanfare = 0.2f;
/// Whoever still taps at people when the battle ends is not done with the banner.
constexpr float secondsOfLastTaps = 0.7f;
constexpr int flagPieces = 10;
constexpr auto board = "betaflags";

} // namespace

// Only a defeat names the second player, so a draw carries the first one as its winner and is told
// apart by the verdict. The duration runs up to the moment of the call: a record made later for
// the same battle has a longer one.
ResultBattle BattleVisit::RecordOf(const BattleResult& result) const {
    return {.idFight = Fight->ID,
            .idWinner = result.IsDefeat() ? Fight->Player2ID : Fight->Player1ID,
            .verdict = result.verdict,
            .mode = result.mode,
            .expFight = Fight->RewardExp,
            .duration = The<Clock>().Time() - result.timeStartFight};
}

void BattleVisit::PostResult(const BattleResult& result) const {
    const ResultBattle record = RecordOf(result);
    LastFight::Store(record);
    The<GameData>().Messages.Add(record);
    Console::Info("Run OpenVictory");
}

Routine BattleVisit::ReportFight(BattleResult result) {
    // The counters keep the old amounts until the rewards fly to them.
    if (topMenuRender) {
        // This comes before FinishFight is sent, while the profile still holds the amounts from
        // before the reward.
        topMenuRender->StopUpdate();
        topMenuRender->SetGold(Player().MoneyPoint, false);
        topMenuRender->SetFlags(Player().Experience, false);
    }
    const ResultBattle record = RecordOf(result);
    std::string error;
    const auto answer =
        co_await game->Server
            ->FinishFight(record.idFight, record.idWinner, record.verdict == Verdict::CAPITULATION,
                          result.IsDraw(), record.mode, nullptr, nullptr, true)
            .Answer(&error);
    // Only an "ok" deletes the stored win. Any other answer, or none, leaves it under its key,
    // where KeepLastFight puts it.
    if (answer && Strings::EqualsIgnoringCase(*answer, "ok"))
        The<Settings>().Delete(LastFight::unacceptedKey);
    Log::AddEvent("Battle", answer ? "SaveResultFight_" + *answer : "SaveResultFightErr_" + error);
    // Nobody waits for this call, so the routine ends without knowing how it went.
    game->Server->StatsFight(Fight->Player1->ID, &Player().Stats).Run();
}

void BattleVisit::KeepLastFight(const BattleResult& result) const {
    Log::AddEvent("Battle", "EndFight", BattleParameters(result, "Fight", Player().Stats.FightsStart + 1));
    ResultBattle last = RecordOf(result);
    // A win is also written to the settings, so that it outlasts the session until the server
    // accepts it, and the count of videos since then starts again at 0. The other verdicts leave
    // the settings alone.
    if (last.verdict == Verdict::WIN) {
        The<Settings>().SetText(LastFight::unacceptedKey, ToSmallJson(last));
        The<Settings>().SetInt(LastFight::videosSinceKey, 0);
    } else {
        last.mode = ModeBattle::Classic;
        // A draw keeps its winner and its flags. What is left here is a loss, and its record names
        // no winner and is worth nothing.
        if (last.verdict != Verdict::DRAW) {
            last.idWinner.clear();
            last.expFight = 0;
        }
    }
    game->User->lastFight = std::make_shared<ResultBattle>(std::move(last));
}

Routine BattleVisit::ShowMatchOver(Verdict verdict) {
    // The last hint of a lesson stays readable for a moment before the script and its canvas go.
    if (tutorial)
        co_await GameSeconds(secondsOfLastHint);
    tutorial.reset();
    tutorialCanvas.reset();
    if (const auto pattern = FindScreen("MatchOver")) {
        matchOver = Make<MatchOverRender>(pattern);
        matchOver->Show();
        matchOver->Open(verdict == Verdict::WIN, verdict == Verdict::DRAW);
    }
    // The place is loaded while the banner stands, so the longer of the two decides: an answer
    // after 0.1 seconds still waits out the 0.3, one after 2 seconds holds the windows back that
    // long.
    const Task placing = StartTask(LoadPlace());
    co_await GameSeconds(secondsOfMatchOver);
    co_await TaskEnd(placing);
}

void BattleVisit::FadeBanner(float afterSeconds) const {
    // A lost lesson has already given up its `mode`, and then there is nothing to fade.
    if (mode)
        mode->FadeBanner(afterSeconds);
}

// The one that he will see on the leaderboard. There he stands with his new score, and below his equals.
Routine BattleVisit::LoadPlace() {
    const auto player = Fight->Player1;
    const auto& server = game->Server;
    co_await TaskEnd(server->LoadScore(board, player->ID, {}));
    place = (co_await server->LoadPositionOrMax(board, player->ID, player->Experience).Answer()).value_or(0);
    // The offset counts from 0 and `place` from 1, so the four rows run from one place above the
    // estimate to two below it. An estimate of 7 loads from offset 5, which is place 6; an
    // estimate of 1 is held at offset 0.
    const int first = std::max(place - 2, 0);
    const auto nearby = co_await server->LoadScores(board, first, 4).Answer();
    // His row's index gives the exact place: found second from offset 5, he is 5 + 1 + 1 = 7th. If
    // the rows fail to load or he is not among them, the estimate stays.
    if (const auto* own = nearby ? FindBy(*nearby, &FlagStats::IDUser, player->ID) : nullptr)
        place = first + int(own - nearby->data()) + 1;
}

int BattleVisit::PlacesClimbed() const {
    // The distance has no sign: a stored 12 and a present 9 give 3.
    return std::abs(LastPlace::Stored(place) - place);
}

Routine BattleVisit::ShowDraw() {
    // Stored outside the window's block, so that a missing screen does not cost the player his
    // flags.
    LastFight::StoreFlags(Fight->RewardExp);
    if (const auto pattern = FindScreen("Draw")) {
        const auto draw =
            Make<DrawState>(Make<PickupFlagsState>(Fight->RewardExp, Fight->RewardExp / flagPieces));
        draw->awardFlags->booked = true;
        draw->awardFlags->onPicking.Add(*this, [this] {
            if (topMenuRender)
                topMenuRender->SetFlags(Player().Experience, true);
        });
        draw->offsetPosLeaderboad = PlacesClimbed();
        draw->CreateOrUpdateRenderPrefab(CanvasUtility::Get("Canvas")->GetNode(), pattern);
        FadeBanner(bannerSecondsOtherwise);
        const auto taken = draw->WaitComplete();
        co_await GameSeconds(bannerSecondsOtherwise);
        RaiseTopBar();
        co_await TaskEnd(taken);
    }
    // Here the banner goes at once, and also when there was no window to show.
    matchOver.reset();
}

Owned<VictoryBattleUI> BattleVisit::MakeTotals(const Ref<Node>& pattern) const {
    return Make<VictoryBattleUI>(pattern);
}

// The banner is closed whether or not the window can be made. On false the callers must leave
// renderVictoryScreen alone.
bool BattleVisit::PutUpTotals(const std::string& screenName) {
    if (matchOver)
        matchOver->Close([this] { matchOver.reset(); });
    const auto pattern = FindScreen(screenName);
    if (pattern)
        (renderVictoryScreen = MakeTotals(pattern))->Show();
    return static_cast<bool>(pattern);
}

Routine BattleVisit::WatchBanner(float seconds) {
    FadeBanner(seconds);
    // The subscription hangs on this local, so it ends with the routine and its reference to
    // `tapped` is not used afterwards.
    const Tracked listener;
    bool tapped = false;
    The<PointerRouter>().onAnyDown.Add(listener, [&tapped](const PointerEvent&) { tapped = true; });
    co_await GameSeconds(secondsOfLastTaps);
    // Taps from the first 0.7 seconds are forgotten here; only later ones cut the banner short.
    tapped = false;
    // The time already waited is taken off: of 3 seconds 2.3 are left, of 2 seconds 1.3.
    const double end = The<Clock>().Time() + seconds - secondsOfLastTaps;
    co_await Until([&tapped, end] { return tapped || The<Clock>().Reached(Clock::Kind::Game, end); });
    if (!tapped)
        co_return;
    // The fade that was set for later is replaced by one at once, and the window is told to catch
    // up. Without a tap both run their course.
    FadeBanner(0);
    renderVictoryScreen->Hurry();
}

Routine BattleVisit::ConfirmTotals() {
    co_await Next(renderVictoryScreen->Ok());
    renderVictoryScreen->Close();
}

Routine BattleVisit::ShowVictory() {
    // Counted before the window, so a broken screen does not hold back an achievement.
    for (const char* achievement : {"FirstWin", "Win5", "Win50", "Win100", "Win1000"})
        AchievmentTessaron::Update(achievement, *game->User);
    if (PutUpTotals("VictoryBattle")) {
        renderVictoryScreen->onSpawnedResource.Add(*this, [this](ResourceRender2D& flag) {
            topMenuRender ? topMenuRender->HoowerFlag().AddResource(flag) : flag.Hide();
            The<Sounds>().Play("flagup");
        });
        // The bar gets the new amount only when the window reports that it has opened, which is
        // also when the flags start to fly.
        renderVictoryScreen->onOpened.Add(*this, [this] {
            if (const auto bar = RaiseTopBar())
                bar->SetFlags(Player().Experience, true);
        });
        // The window shows one less than it is given.
        renderVictoryScreen->Open(true, PlacesClimbed(), Fight->Player1->Name, place + 1, Fight->RewardExp);
        co_await WatchBanner(bannerSecondsOfWin);
        The<Sounds>().Play("mode_victory", {.volume = fanfareVolume, .delay = secondsToVictoryFanfare});
        co_await ConfirmTotals();
    }
    LastFight::StoreFlags(Fight->RewardExp);
}

Routine BattleVisit::ShowDefeat(BattleResult result) {
    // Cleared before the first wait, so that it holds even if the defeat window cannot be shown.
    doubleRewardAdsSee = false;
    const auto& enemy = *Fight->Player2;
    const auto itsPlace =
        co_await game->Server->LoadPositionOrMax(board, enemy.ID, enemy.Experience).Answer();
    if (!PutUpTotals("DefeatBattle"))
        co_return;
    renderVictoryScreen->TellCause(result);
    renderVictoryScreen->Open(false, 0, NameOfOpponent(enemy.Name), itsPlace.value_or(0) + 1,
                              Fight->RewardExp);
    // A lost lesson has gone, and its banner with it. Who surrenders knows how it has ended.
    if (mode && result.verdict != Verdict::CAPITULATION) {
        co_await WatchBanner(bannerSecondsOtherwise);
    } else {
        FadeBanner(0);
        renderVictoryScreen->Hurry();
    }
    The<Sounds>().Play("mode_fail", {.volume = fanfareVolume});
    co_await ConfirmTotals();
}

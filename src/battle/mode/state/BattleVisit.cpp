/*
 * Carries one battle from the request to the server up to its result. Play starts Load as a task
 * and waits for it; Load gets the fight, instantiates the scene, lets SetUp build the battle and
 * arms `end` last, so a filled `end` means that there is a battle. The order is fixed: the scene
 * waits for Fight, and `end` needs the mode that SetUp makes. Once the result arrives, TellOfEnd
 * logs and records it, and OpenVictory takes over with the windows.
 */
#include "battle/mode/state/BattleVisit.h"

#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "battle/mode/BattleModeBase.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/Templates.h"
#include "engine/sound/Sounds.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/Console.h"
#include "player/fights/BattleCircle.h"
#include "player/server/IServerAPI.h"

BattleVisit::BattleVisit(Ref<Game> given, Ref<TopMenuUI> bar)
    : game(std::move(given)), topMenuRender(std::move(bar)) {
    game->User->lastFight.reset();
}

bool BattleVisit::IsFighting() const {
    // `end` stays filled after the battle, so it cannot answer alone. `mode` is null again after a
    // lost lesson, and has to be tested before it is asked.
    return end && mode && !mode->IsEndFight();
}

Ref<BattleModeBase> BattleVisit::Battle() const {
    return mode;
}

Routine BattleVisit::Play(std::string enemyID, ModeBattle typeMode, std::function<void()> onIntialized) {
    // As a task of its own, Load can leave at any point without ending Play, which goes on after
    // the wait and still runs the callback.
    loading = StartTask(Load(std::move(enemyID), typeMode));
    co_await loading->WaitFinished();
    if (const auto backdrop = battlefield ? battlefield->Find("Camera/BkgForSlots") : nullptr)
        backdrop->SetActive(true);
    if (onIntialized)
        onIntialized();
    // Load has left before it armed `end`, so there is nothing to wait for. The callback has
    // already run by now.
    if (!end)
        co_return;

    const auto result = co_await *end;
    if (!result)
        co_return;
    // Whatever fails in the telling, the player gets his reward.
    Guarded(*this, [&] { TellOfEnd(*result); });
    // This has to come before OpenVictory: ShowMatchOver resets `tutorial`, and ShowDefeat tells
    // by the null `mode` that no banner is left to watch. The colonies are taken out first, since
    // `mode` is destroyed on the next line.
    if (tutorial && result->IsDefeat()) {
        coloniesLeft = mode->LeaveColonies();
        mode.reset();
    }
    co_await OpenVictory(*result);
}

Ref<Node> BattleVisit::FindScreen(const std::string& name) const {
    try {
        return game->Store->Screen(name);
    } catch (const DataError& fault) {
        Console::Error("The screen \"{}\" is broken. {}", name, fault.what());
    }
    return {};
}

Routine BattleVisit::Load(std::string enemyID, ModeBattle typeMode) {
    const int wins = Wins();
    Log::AddEvent("Battle", "StartLoad");
    // Each count below 10 is logged, then the tens below 100, then the hundreds: 7, 30 and 200 get
    // an event, 34 and 150 do not.
    if (wins < 10 || wins % (wins < 100 ? 10 : 100) == 0)
        Log::AddEvent("Battle", fmt::format("StartLoad{}", wins));

    co_await AskForFight(std::move(enemyID));
    // AskForFight returns nothing; only its callback fills Fight, so null stands for a refusal.
    if (!Fight)
        co_return Console::Error("There will be no battle. The server has refused StartFight.");

    ObjectCollect::Clear();
    const auto pattern = FindScreen(typeMode == ModeBattle::Classic ? "ModeScene" : "Mode2Scene");
    if (!pattern)
        co_return;
    battlefield = Instantiate(pattern);
    game->LoadForm2->Close();
    co_await SetUp(battlefield, typeMode);

    // `mode` exists only once SetUp has run. If SetUp throws, this line is not reached and Play
    // finds no battle.
    end.emplace(mode->onEnd);

    Log::AddEvent("Battle", "StartFight", {{"Fight", std::to_string(Player().Stats.FightsStart + 1)}});
    if (wins < 20)
        Log::AddEvent("Battle", fmt::format("FinishedLoad_{}", wins));
    PrepareInterstitial();
}

Routine BattleVisit::AskForFight(std::string enemyID) {
    const int gold = RemoteConfig::Int(RemoteConfig::Bool("racetrack_bool") ? "RewardBattleGoldAmount2_int"
                                                                            : "RewardBattleGoldAmount_int");
    co_await TaskEnd(game->Server->StatusUpgrades(Player().ID, {}));
    co_await TaskEnd(game->Server->StartFight(
        Player().ID, enemyID, gold, {*this, [this](const IServerAPI::Fight& answer) { Fight = answer; }}));
}

void BattleVisit::PrepareInterstitial() const {
    auto& ads = game->Advertisement;
    // The interval is read from the config only when a new advertisement is requested, not while
    // one is loading or held.
    if (!ads || ads->IsLoading("INTER") || ads->IsLoaded("INTER"))
        return;
    ads->IntervalShowInterAds = RemoteConfig::Float("AdsInterstitialSec_float");
    ads->Load("AfterFight", "INTER", {}, {});
}

void BattleVisit::ReportAttackList() const {
    const int started = Player().Stats.FightsStart;
    if (started <= 10 || started == 50 || started == 100)
        return;
    // 37 fights started give UseShipAfter10, 99 give UseShipAfter50 and 101 give UseShipAfter100;
    // exactly 50 or 100 have returned above.
    const int after = started < 50 ? 10 : started < 100 ? 50 : 100;
    for (const auto& kind : Fight->Player1->AttackShips)
        Log::AddEvent("Battle", fmt::format("UseShipAfter{}", after), kind);
}

void BattleVisit::CountUse(int place, std::vector<int>& uses) {
    constexpr int storedCounts = 12;
    // The list never shrinks and has at least 12 entries: place 14 stretches it to 15, while -1
    // only pads it to 12.
    uses.resize(std::max<size_t>(uses.size(), std::max(storedCounts, place + 1)));
    if (place >= 0)
        ++uses[static_cast<size_t>(place)];
}

// Play guards this as a whole, so a step that throws skips the steps after it, but not the
// windows.
void BattleVisit::TellOfEnd(const BattleResult& result) {
    The<Sounds>().Stop("battle_music");
    The<Sounds>().Play(result.IsWin() ? "victory_fight" : "fail_fight");
    OnDecided(result);
    ReportEnd(result);
    BattleCircle::Record(result.verdict, [this](int step) { return StepAfterWin(step); }, result.givenUp);
    game->User->BuildShips += result.player1.troopsCreate;
}

void BattleVisit::ReportEnd(const BattleResult& result) const {
    const int wins = Wins();
    const auto report = [&](const std::string& what, int numberedUpTo, const Log::Parameters& parameters) {
        // The numbered event comes in addition to the plain one: a defeat after 4 wins logs
        // FailMission4 and FailMission, one after 12 wins only FailMission.
        if (wins <= numberedUpTo)
            Log::AddEvent("Battle", what + std::to_string(wins), parameters);
        Log::AddEvent("Battle", what, parameters);
    };
    if (result.IsDefeat()) {
        Console::Info("FailMission");
        return report("FailMission", 9, BattleParameters(result, "FightFail", wins));
    }
    // The profile does not hold this win yet, hence the + 1 in the parameter. The event's number
    // goes without it: after 4 earlier wins, CompleteMission4 carries FightWin 5.
    if (result.IsWin())
        report("CompleteMission", 10, BattleParameters(result, "FightWin", wins + 1));
    else
        report("DrawMission", 10, BattleParameters(result, "FightDraw", wins));
    Log::AddEvent("Leaderboads", "levelup", {{"level", std::to_string(wins)}});
}

Log::Parameters BattleVisit::BattleParameters(const BattleResult& result, const std::string& firstKey,
                                              int firstValue) {
    return {{firstKey, std::to_string(firstValue)},
            {"ComplexyAI", Strings::ToText(result.collectFactor)},
            {"FightTimeSec", Strings::ToText(The<Clock>().Time() - result.timeStartFight)},
            {"BuildSip", std::to_string(result.player1.troopsCreate)}};
}

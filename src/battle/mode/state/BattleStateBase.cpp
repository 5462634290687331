#include "battle/mode/state/BattleStateBase.h"

#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "battle/mode/state/BattleCircle.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/Templates.h"
#include "engine/sound/Sounds.h"
#include "foundation/net/HTTPWrapper.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/Console.h"
#include "player/server/IServerAPI.h"

void BattleStateBase::OnEnter() {
    HTTPWrapper::noConnect().Clear();
    HTTPWrapper::okConnect().Clear();
    StateGameBase::OnEnter();
}

void BattleStateBase::OnLeave() {
    leaderboadTask.reset();
    TearDown();
    StateGameBase::OnLeave();
}

Ref<Node> BattleStateBase::FindScreen(const std::string& name) const {
    try {
        return game->Store->Screen(name);
    } catch (const DataError& fault) {
        Console::Error("The screen \"{}\" is broken. {}", name, fault.what());
    }
    return {};
}

void BattleStateBase::BeginLoading(const std::string& enemyID, ModeBattle typeMode,
                                   std::function<void()> onIntialized) {
    leaderboadTask.reset();
    TearDown();
    Fight.reset();
    game->User->lastFight.reset();
    loading = StartTask(LoadData(enemyID, typeMode));
    loading->onFinished.Add(*this, [this, onIntialized = std::move(onIntialized)](bool) {
        if (!fighting && !taskVictory)
            GoToLeaderboads();
        if (const auto backdrop = battlefield ? battlefield->Find("Camera/BkgForSlots") : nullptr)
            backdrop->SetActive(true);
        if (onIntialized)
            onIntialized();
    });
}

Routine BattleStateBase::LoadData(std::string enemyID, ModeBattle typeMode) {
    const int wins = Wins();
    Log::AddEvent("Battle", "StartLoad");
    if (wins < 10 || wins % (wins < 100 ? 10 : 100) == 0)
        Log::AddEvent("Battle", fmt::format("StartLoad{}", wins));

    co_await AskForFight(std::move(enemyID));
    if (!Fight)
        co_return Console::Error("There will be no battle. The server has refused StartFight.");

    ObjectCollect::Clear();
    const auto pattern = FindScreen(typeMode == ModeBattle::Classic ? "ModeScene" : "Mode2Scene");
    if (!pattern)
        co_return;
    battlefield = Instantiate(pattern);
    game->LoadForm2->Close();
    co_await SetUp(battlefield, typeMode);

    fighting = true;
    mode->CompleteMission.Add(*this, [this] { OnEnd(Verdict::WIN); });
    mode->FailMission.Add(*this, [this] { OnEnd(Verdict::FAIL); });
    mode->DrawMission.Add(*this, [this] { OnEnd(Verdict::DRAW); });

    Log::AddEvent("Battle", "StartFight", {{"Fight", std::to_string(Player().Stats.FightsStart + 1)}});
    if (wins < 20)
        Log::AddEvent("Battle", fmt::format("FinishedLoad_{}", wins));
    PrepareInterstitial();
}

Routine BattleStateBase::AskForFight(std::string enemyID) {
    const int gold = RemoteConfig::Int(RemoteConfig::Bool("racetrack_bool") ? "RewardBattleGoldAmount2_int"
                                                                            : "RewardBattleGoldAmount_int");
    co_await TaskEnd(game->Server->StatusUpgrades(Player().ID, {}));
    co_await TaskEnd(game->Server->StartFight(
        Player().ID, enemyID, gold, {*loading, [this](const IServerAPI::Fight& answer) { Fight = answer; }}));
}

void BattleStateBase::PrepareInterstitial() const {
    auto& ads = game->Advertisement;
    if (!ads || ads->IsLoading("INTER") || ads->IsLoaded("INTER"))
        return;
    ads->IntervalShowInterAds = RemoteConfig::Float("AdsInterstitialSec_float");
    ads->Load("AfterFight", "INTER", {}, {});
}

void BattleStateBase::ReportAttackList() const {
    const int started = Player().Stats.FightsStart;
    if (started <= 10 || started == 50 || started == 100)
        return;
    const int after = started < 50 ? 10 : started < 100 ? 50 : 100;
    for (const auto& kind : Fight->Player1->AttackShips)
        Log::AddEvent("Battle", fmt::format("UseShipAfter{}", after), kind);
}

void BattleStateBase::CountUse(int place, std::vector<int>& uses) {
    constexpr int storedCounts = 12;
    uses.resize(std::max<size_t>(uses.size(), std::max(storedCounts, place + 1)));
    if (place >= 0)
        ++uses[static_cast<size_t>(place)];
}

void BattleStateBase::OnEnd(Verdict outcome) {
    if (!std::exchange(fighting, false))
        return;
    const bool won = outcome == Verdict::WIN;
    taskVictory = StartTask(OpenVictory(won));
    taskVictory->onFinished.Add(*this, [this](bool) { GoToLeaderboads(); });

    if (tutorial && outcome == Verdict::FAIL)
        mode->Destroy(true);
    OnDecided();
    ReportEnd(outcome);
    BattleCircle::Record(outcome, StepAfterWin(BattleCircle::StoredStep(0)));
    game->User->BuildShips += mode->BuiltBy(Side::First);
    The<Sounds>().Stop("battle_music");
    The<Sounds>().Play(won ? "victory_fight" : "fail_fight");
}

void BattleStateBase::ReportEnd(Verdict outcome) const {
    const int wins = Wins();
    const auto report = [&](const std::string& what, int numberedUpTo, const Log::Parameters& parameters) {
        if (wins <= numberedUpTo)
            Log::AddEvent("Battle", what + std::to_string(wins), parameters);
        Log::AddEvent("Battle", what, parameters);
    };
    if (outcome == Verdict::FAIL) {
        Console::Info("FailMission");
        return report("FailMission", 9, BattleParameters("FightFail", wins));
    }
    if (outcome == Verdict::WIN)
        report("CompleteMission", 10, BattleParameters("FightWin", wins + 1));
    else
        report("DrawMission", 10, BattleParameters("FightDraw", wins));
    Log::AddEvent("Leaderboads", "levelup", {{"level", std::to_string(wins)}});
}

Log::Parameters BattleStateBase::BattleParameters(const std::string& firstKey, int firstValue) const {
    return {{firstKey, std::to_string(firstValue)},
            {"ComplexyAI", Strings::ToText(mode->CollectFactor())},
            {"FightTimeSec", Strings::ToText(The<Clock>().Time() - mode->TimeStartFight())},
            {"BuildSip", std::to_string(mode->BuiltBy(Side::First))}};
}

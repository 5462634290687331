#include "battle/mode/BattleTroopsMode.h"

#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/colony/TargetPartWithHealth.h"
#include "battle/mode/difficulty/Waves.h"
#include "battle/mode/hud/BattleHud.h"
#include "battle/troops/ai/OrvikBattlePlayerAI.h"
#include "engine/core/Find.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Waits.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/effects/VibrationTessaron.h"
#include "screens/battle/PauseBattleRender.h"

namespace {

constexpr float noHealth = 0.01f;
constexpr int scoreForCastle = 100;
constexpr float retreatWithoutWall = 1.9f, laneTolerance = 0.1f;

Waves::Colony StandingOf(const OrvikColony& colony) {
    return {colony.StandingWalls(), colony.BuildingsManager->CountDestroyed()};
}

} // namespace

void BattleTroopsMode::StartBattle() {
    battleTimer->Play(bazaPlayer1, bazaPlayer2);
    timeStartFight = The<Clock>().Time();
    verdict = Verdict::NONE;

    player1->Activate();
    if (data.modePlay != ModePlay::EvE)
        player1->CollectorPeople->Activate(!setup.bonusesPlayer1.Has(BonusType::AutoRecruit));
    player2->Activate();
    if (player1AI)
        StartAI(*player1AI, *player1);
    if (player2AI)
        StartAI(*player2AI, *player2);
    bazaPlayer1->Activate();
    bazaPlayer2->Activate();
    if (bonusSpawner)
        bonusSpawner->Activate();
    ShowPauseMenu();
    The<Sounds>().Play("battle_start");
}

void BattleTroopsMode::StartAI(OrvikBattlePlayerAI& ai, OrvikBattlePlayer& player) {
    ai.Start();
    ai.taskChangeCompexy = StartTask(WavesUpdate(player));
}

Routine BattleTroopsMode::WavesUpdate(Ref<OrvikBattlePlayer> player) {
    const Ref<OrvikCollectorPeople> collector = player->CollectorPeople;
    const Waves waves(collector->MaxPrecent, bazaPlayer1->SourcesPeople->SpeedMoneyUp());
    collector->PrecentCollectPeople = collector->MaxPrecent;
    while (true) {
        co_await GameSeconds(1);
        const float elapsed = battleTimer->TotalDurationTime();
        const float rate = waves.NextRate(bazaPlayer1->SourcesPeople->SpeedMoneyUp(), elapsed);
        bazaPlayer1->SourcesPeople->SetSpeedMoneyUp(rate);
        bazaPlayer2->SourcesPeople->SetSpeedMoneyUp(rate);
        collector->PrecentCollectPeople = waves.NextFactor(
            collector->PrecentCollectPeople, elapsed, StandingOf(*bazaPlayer1), StandingOf(*bazaPlayer2));
    }
}

int BattleTroopsMode::Score(Side side) const {
    if (!isEndFight)
        return battleTimer->GetScore(side);
    return side == Side::First ? finalScore1 : finalScore2;
}

void BattleTroopsMode::Watch(Side side) {
    const auto& health = settings->Castle(side)->Health->Amount;
    const auto shown = std::make_shared<int>(Math::Truncate(health.Get()));
    settings->ShowCastleHealth(side, *shown);
    settings->Castle(side)->Health->Amount.Subscribe(
        *this, [this, side, shown](float amount) { OnCastleHealth(side, amount, *shown); });

    for (const auto& wall : ColonyOf(side).walls)
        wall->onDie.Add(*this, [this, side, fallen = Ref<Wall>(wall)] { OnWallFallen(side, *fallen); });

    ColonyOf(side).BaseSide.Subscribe(*this, [this, side](Side holder) {
        if (isEndFight || holder != Opponent(side))
            return;
        if (side == Side::Second)
            VibrationTessaron::Completed();
        Decide(side == Side::Second ? Verdict::WIN : Verdict::FAIL);
    });
}

void BattleTroopsMode::OnCastleHealth(Side side, float health, int& shown) {
    const bool fallen = health <= noHealth;
    const int whole = Math::Truncate(health);
    if (!hud || (whole == shown && !fallen))
        return;
    shown = whole;
    settings->ShowCastleHealth(side, shown);
    settings->FlashCastle(side);
    hud->ShowScore(side, Score(side) + (fallen ? scoreForCastle : 0));
    if (!fallen || isEndFight)
        return;
    Launch(hud->ShowAddScore(scoreForCastle, settings->Castle(side)->Transform(), side));
    ColonyOf(side).BuildingsManager->MyTeam.Side.Force(Opponent(side));
}

void BattleTroopsMode::OnWallFallen(Side side, const Wall& wall) {
    if (!hud)
        return;
    ++PlayerOf(Opponent(side)).StatisticsFight.wallEnemyDestroy;
    Launch(hud->ShowAddScore(OrvikBattleTimer::scoreForWall, wall.Root, side));
    hud->ShowScore(side, Score(side));
    ApplySpawnBonus(side);
}

void BattleTroopsMode::ApplySpawnBonus(Side side) {
    if (!BonusesOf(side).Has(BonusType::AddSpawn))
        return;
    if (side == Side::First)
        MovePlaceForSpawn(player1->View.PlacesSpawnZone1, bazaPlayer1->walls, -retreatWithoutWall);
    else
        MovePlaceForSpawn(player2->View.PlacesSpawnZone2, bazaPlayer2->walls, retreatWithoutWall);
}

void BattleTroopsMode::MovePlaceForSpawn(const std::vector<Ref<Node>>& zonesSpawnForTroop,
                                         const std::vector<Owned<Wall>>& walls, float noWallZ) {
    for (const auto& place : zonesSpawnForTroop) {
        const auto shields = [&](const Owned<Wall>& wall) {
            return wall->Health.Amount.Get() > noHealth &&
                   std::abs(wall->Root->Position().x - place->Position().x) < laneTolerance;
        };
        if (!place || Holds(movedPlaces, place) || std::ranges::any_of(walls, shields))
            continue;
        movedPlaces.push_back(place);
        place->SetPosition(place->Position() + Math::forward * noWallZ);
    }
}

void BattleTroopsMode::ShowPauseMenu() {
    if (!pauseRender) {
        pauseRender = Make<PauseBattleRender>(settings->pauseModel);
        const auto toggle = pauseRender->OpenToggle();
        toggle->onValueChanged.Add(*this, [this](bool open) {
            open ? pauseRender->OpenMenu() : pauseRender->CloseMenu();
            open ? Pause() : Resume();
        });
        pauseRender->OnContinue().Add(*this, [toggle] { toggle->SetOn(false); });
        pauseRender->OnCapitulation().Add(*this, [this] { Decide(Verdict::CAPITULATION); });
    }
    pauseRender->Show();
}

void BattleTroopsMode::Pause() {
    if (!isEndFight && !std::exchange(pause, true))
        The<Clock>().timeScale = 0;
}

void BattleTroopsMode::Resume() {
    if (std::exchange(pause, false))
        The<Clock>().timeScale = 1;
}

void BattleTroopsMode::PauseAI(bool yes) {
    if (!player2AI || isEndFight)
        return;
    player2AI->Stop();
    if (!yes)
        StartAI(*player2AI, *player2);
}

#include "naval/combat/mode/TessaronMode.h"

#include "battle/mode/hud/BattleHud.h"
#include "battle/mode/pickups/BattleBonusSpawner.h"
#include "engine/render/Camera.h"
#include "foundation/sound/SoundPlayer.h"
#include "naval/combat/CameraGodView.h"
#include "naval/combat/bot/BattlePlayerAI.h"
#include "naval/combat/cannons/DamageComplexy.h"
#include "naval/combat/mode/SeaDifficulty.h"
#include "naval/combat/mode/TessaronModeRenderSettings.h"
#include "screens/battle/PauseBattleRender.h"

namespace Tessaron {

namespace {

constexpr float riseAtTheEnd = 3, secondsOfRise = 2, secondsOfShake = 1;
constexpr Vec3 strengthOfShake{0.1f, 0, 0.1f};

} // namespace

void TessaronMode::StartBattle() {
    const auto contender = [](Ref<Baza> island) {
        return BattleTimer::Contender{[=] { return island->GetSide(); }, [=] { return island->Losses(); }};
    };
    battleTimer->Play(contender(bazaPlayer1), contender(bazaPlayer2));
    timeStartFight = The<DamageComplexy>().startFight = The<Clock>().Time();
    verdict = Verdict::NONE;

    player1->Activate();
    if (data.modePlay != ModePlay::EvE)
        player1->CollectorPeople->Activate(true);
    player2->Activate();
    for (const auto* ai : {&player1AI, &player2AI})
        if (*ai)
            StartAI(**ai, SeaDifficulty::WavesAtSea());

    bazaPlayer1->Activate();
    bazaPlayer2->Activate();
    if (bonusSpawner)
        bonusSpawner->Activate();
    ShowPauseMenu(settings->pauseModel);
    SoundPlayer::PlaySound("battle_start");
}

int TessaronMode::Score(Side side) const {
    if (!isEndFight)
        return hud ? ColonyOf(side).Losses() : 0;
    return side == Side::First ? finalScore1 : finalScore2;
}

void TessaronMode::Watch(Side side) {
    const auto& houses = ColonyOf(side).ColonyHealth;
    houses->onChangedSideBuilding.Add(*this, [this, side](int) { OnHouseLost(side); });
    for (const auto& cannon : ColonyOf(side).cannons)
        cannon->onDie.Add(*this, [this, side] { OnCannonLost(side); });
    WatchHolder(side);
}

void TessaronMode::OnHouseLost(Side side) {
    ShowLoss(side, Baza::pointsOfHouse);
    View->Cam().Shake(
        secondsOfShake,
        {.strength = strengthOfShake, .vibrato = side == Side::First ? 10 : 6, .fadeOut = false});
    if (side == Side::First)
        return;
    ++player1->StatisticsFight.buildingEnemyDestroy;
    SoundPlayer::PlaySound("enemy_building_destroy");
}

void TessaronMode::OnCannonLost(Side side) {
    ShowLoss(side, Baza::pointsOfCannon);
    if (side == Side::Second && !isEndFight)
        ++player1->StatisticsFight.cannonsEnemyDestroy;
}

void TessaronMode::ShowLoss(Side side, int points) {
    hud->ShowScore(side, ColonyOf(side).Losses());
    if (!isEndFight)
        hud->ShowUpScore(points, side);
}

void TessaronMode::EndBattle(Side failSide) {
    if (isEndFight || !hud)
        return;
    finalScore1 = Score(Side::First);
    finalScore2 = Score(Side::Second);
    isEndFight = true;
    Resume();
    battleTimer->Stop();
    advisorModelInstance.reset();
    if (pauseRender)
        pauseRender->Hide();

    View->Draggable = false;
    View->MoveTo(View->Cam().GetCamera()->GetNode().Position() + Math::up * riseAtTheEnd, secondsOfRise);
    for (const Side side : {Side::First, Side::Second})
        StandDown(side, failSide);
    Conclude(failSide, SeaDifficulty::StoredAtSea());
}

void TessaronMode::StandDown(Side side, Side failSide) {
    auto& player = PlayerOf(side);
    auto& island = ColonyOf(side);
    player.StatisticsFight.buildingCaptured = island.ColonyHealth->CountDestroyed();
    if (side == failSide)
        island.ColonyHealth->Capitulation(Opponent(side));

    if (const auto& ai = side == Side::First ? player1AI : player2AI)
        ai->Stop();
    player.Deactivate();
    island.Deactivate();
    island.SourcesPeople->SendHome();
    for (const auto& ship : player.ShipBuilder->Ships())
        side == failSide ? ship->Die() : ship->Deactivate();
}

void TessaronMode::HideInterface() {
    if (!hud)
        return;
    hud->Hide();
    for (const Side side : {Side::First, Side::Second}) {
        PlayerOf(side).ShipBuilder->Hide();
        PlayerOf(side).People->Hide();
    }
}

void TessaronMode::Destroy(bool full) {
    if (!hud)
        return;
    battleTimer->Destroy();
    player1AI.reset();
    player2AI.reset();
    ClearField(full && settings ? Ref(&settings->GetNode()) : nullptr);
}

void TessaronMode::Dispose() {
    Destroy(false);
    player1.reset();
    player2.reset();
    bazaPlayer1.reset();
    bazaPlayer2.reset();
    battleTimer.reset();
}

} // namespace Tessaron

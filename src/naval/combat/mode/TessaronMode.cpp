/*
 * Runs a naval battle once it has been set up. StartBattle hands both islands to the timer and
 * opens the fight; events that Watch subscribed to report lost houses and cannons, which feed the
 * scores, the statistics and the effects. When the fight ends, the camera rises and the ships sink
 * or stop. Players and islands must exist before StartBattle or Watch is called.
 */
#include "naval/combat/mode/TessaronMode.h"

#include "battle/mode/hud/BattleHud.h"
#include "engine/render/Camera.h"
#include "foundation/sound/SoundPlayer.h"
#include "naval/combat/CameraGodView.h"
#include "naval/combat/mode/TessaronModeRenderSettings.h"
#include "naval/weapons/cannons/DamageComplexy.h"

namespace Tessaron {

namespace {

constexpr float riseAtTheEnd = 3, secondsOfRise = 2, secondsOfShake = 1;
constexpr Vec3 strengthOfShake{0.1f, 0, 0.1f};

} // namespace

void TessaronMode::StartBattle() {
    const auto contender = [](Ref<Baza> island) {
        // The side is asked for on each call, as an island can change hands during the battle.
        return BattleTimer::Contender{[=] { return island->GetSide(); }, [=] { return island->Losses(); }};
    };
    battleTimer->Play(contender(bazaPlayer1), contender(bazaPlayer2));
    The<DamageComplexy>().startFight = The<Clock>().Time();
    Begin(data.modePlay, true, settings->pauseModel);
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
    // The house that ends the fight must still count, so the end is not asked about here, unlike
    // for cannons, which the end itself switches off.
    ++player1->StatisticsFight.buildingEnemyDestroy;
    SoundPlayer::PlaySound("enemy_building_destroy");
}

void TessaronMode::OnCannonLost(Side side) {
    ShowLoss(side, Baza::pointsOfCannon);
    if (side == Side::Second && !IsEndFight())
        ++player1->StatisticsFight.cannonsEnemyDestroy;
}

void TessaronMode::ShowLoss(Side side, int points) {
    // The total is shown even after the end, the sign with the added points is not.
    hud->ShowScore(side, ColonyOf(side).Losses());
    if (!IsEndFight())
        hud->ShowUpScore(points, side);
}

void TessaronMode::ShowEnd(Side) {
    View->MoveTo(View->Cam().GetCamera()->GetNode().Position() + Math::up * riseAtTheEnd, secondsOfRise);
}

void TessaronMode::StandDownUnits(Side side, Side failSide) {
    // In a draw no side matches `failSide`, so the ships of both just stop.
    for (const auto& ship : PlayerOf(side).ShipBuilder->Ships())
        side == failSide ? ship->Die() : ship->Deactivate();
}

void TessaronMode::HideInterface() {
    hud->Hide();
    for (const Side side : {Side::First, Side::Second}) {
        PlayerOf(side).ShipBuilder->Hide();
        PlayerOf(side).People->Hide();
        for (const auto& ship : PlayerOf(side).ShipBuilder->Ships())
            ship->HideBars();
    }
}

} // namespace Tessaron

/*
 * Adds castles, walls and places for troops to the common course of a battle. Watch ties each
 * side's castle and walls to the score on the HUD; a castle without health forces its houses over
 * to the enemy, which ends the battle through WatchHolder. A fallen wall can also move the places
 * where its side's troops appear, if the side has the bonus for it.
 */
#include "battle/mode/BattleTroopsMode.h"

#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/colony/TargetPartWithHealth.h"
#include "battle/mode/hud/BattleHud.h"
#include "engine/core/Find.h"

namespace {

constexpr float noHealth = 0.01f;
constexpr int scoreForCastle = 100;
constexpr float retreatWithoutWall = 1.9f, laneTolerance = 0.1f;

} // namespace

void BattleTroopsMode::StartBattle() {
    battleTimer->Play(bazaPlayer1, bazaPlayer2);
    // With AutoRecruit the player does not gather by hand.
    Begin(data.modePlay, !setup.bonusesPlayer1.Has(BonusType::AutoRecruit), settings->pauseModel);
}

void BattleTroopsMode::Watch(Side side) {
    const auto& health = settings->Castle(side)->Health->Amount;
    // Shared with the handler, which needs the last number shown from one call to the next.
    const auto shown = std::make_shared<int>(Math::Truncate(health.Get()));
    settings->Castle(side)->Health->Amount.Subscribe(
        *this, [this, side, shown](float amount) { OnCastleHealth(side, amount, *shown); });

    for (const auto& wall : ColonyOf(side).walls)
        wall->onDie.Add(*this, [this, side, fallen = Ref<Wall>(wall)] { OnWallFallen(side, *fallen); });

    WatchHolder(side);
}

void BattleTroopsMode::OnCastleHealth(Side side, float health, int& shown) {
    const bool fallen = health <= noHealth;
    const int whole = Math::Truncate(health);
    // A drop from 1164.8 to 1164.2 changes no whole number and is passed over, but a fall always
    // goes on.
    if (whole == shown && !fallen)
        return;
    shown = whole;
    settings->ShowCastleHealth(side, shown);
    settings->FlashCastle(side);
    // The 100 points for the castle are added for the display only; Score does not contain them.
    hud->ShowScore(side, Score(side) + (fallen ? scoreForCastle : 0));
    if (!fallen || IsEndFight())
        return;
    Launch(hud->ShowAddScore(scoreForCastle, settings->Castle(side)->Transform(), side));
    ColonyOf(side).BuildingsManager->MyTeam.Side.Force(Opponent(side));
}

void BattleTroopsMode::OnWallFallen(Side side, const Wall& wall) {
    // The side is the one that lost the wall, so its opponent gets the credit.
    ++PlayerOf(Opponent(side)).StatisticsFight.wallEnemyDestroy;
    Launch(hud->ShowAddScore(OrvikBattleTimer::scoreForWall, wall.Root, side));
    hud->ShowScore(side, Score(side));
    ApplySpawnBonus(side);
}

void BattleTroopsMode::ApplySpawnBonus(Side side) {
    if (!BonusesOf(side).Has(BonusType::AddSpawn))
        return;
    // The sides face each other along z, so each retreats with its own sign: the first from -3.07
    // to -4.97.
    if (side == Side::First)
        MovePlaceForSpawn(player1->View.PlacesSpawnZone1, bazaPlayer1->walls, -retreatWithoutWall);
    else
        MovePlaceForSpawn(player2->View.PlacesSpawnZone2, bazaPlayer2->walls, retreatWithoutWall);
}

void BattleTroopsMode::MovePlaceForSpawn(const std::vector<Ref<Node>>& zonesSpawnForTroop,
                                         const OwnedList<Wall>& walls, float noWallZ) {
    for (const auto& place : zonesSpawnForTroop) {
        // A wall shields a place if it still has health and stands less than 0.1 away in x.
        const auto shields = [&](const Owned<Wall>& wall) {
            return wall->Health.Amount.Get() > noHealth &&
                   std::abs(wall->Root->Position().x - place->Position().x) < laneTolerance;
        };
        // The empty place is tested first, because shields reads its position. The list of moved
        // places keeps a later fallen wall from moving one twice.
        if (!place || Holds(movedPlaces, place) || std::ranges::any_of(walls, shields))
            continue;
        movedPlaces.push_back(place);
        place->SetPosition(place->Position() + Math::forward * noWallZ);
    }
}

void BattleTroopsMode::PauseAI(bool yes) {
    if (!player2AI || IsEndFight())
        return;
    // Stops in both cases, so that a start never comes on top of a running opponent.
    player2AI->Stop();
    if (!yes)
        StartAI(*player2AI);
}

/*
 * Takes a game state from the wish to attack into a battle, while the subclass supplies the versus
 * window, the origin of the curtain and the battle state. StartAttack runs a routine that ends in
 * GoToAttack; a yes leads through curtain and loading screen to ChangeToBattle, a no back to the
 * subclass. From the opening of the window, onceCallButton keeps a second attack from starting.
 */
#include "lobby/base/AttackStateBase.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Next.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "screens/forms/CurtainBattleRender.h"
#include "screens/loading/LoadTipUI.h"

namespace {

constexpr int winsWithoutBattleEvents = 20;
constexpr double secondsOfCancelling = 0.8;
constexpr double secondsBeforeTheFight = 1.2;

} // namespace

CommanderInfo& AttackStateBase::UserInfo() const {
    return game->User->Profile();
}

void AttackStateBase::TearDown() {
    attack.reset();
    onceCallButton = false;
    Dismiss(curtain);
}

void AttackStateBase::ReportAttack() const {
    // A player with 19 wins is still reported, with 19 as the text; from 20 on nothing is sent.
    if (const int wins = UserInfo().Stats.FightsWin; wins < winsWithoutBattleEvents)
        Log::AddEvent("Leaderboads", "PressToBattle", std::to_string(wins));
}

void AttackStateBase::StartAttack(Routine routine) {
    if (!onceCallButton)
        attack = StartTask(std::move(routine));
}

Routine AttackStateBase::GoToAttack(FlagStats enemy, ModeBattle typeMode) {
    VibrationTessaron::Explosion1();
    onceCallButton = true;
    // Only the first answer counts: a window that was cancelled may still call for the attack.
    auto answer = Next(onVersusAnswered);
    const auto versus = OpenVersus(enemy, [this](bool attacks) { onVersusAnswered.Raise(attacks); });
    SoundPlayer::PlaySound("fight");

    if (const auto goesAhead = co_await answer; goesAhead != true) {
        onceCallButton = false;
        OnAttackCancelled();
        co_await GameSeconds(secondsOfCancelling);
        versus->Destroy();
        co_return;
    }

    curtain = Make<CurtainBattleRender>(game->Store->Screen("Curtain"), CurtainOrigin());
    curtain->Open();
    The<Sounds>().StopAll(0.4f);
    co_await GameSeconds(0.2);

    Log::AddEvent("Leaderboads", "PressAttack", "AtUser");
    Log::Info("UserID = " + enemy.IDUser);
    ShowLoadingTip(*game, UserInfo().Experience);
    // The loading screen fades in over this time.
    co_await GameSeconds(0.2);

    ReportAttack();
    versus->Destroy();
    // Launched on its own, because TearDown then resets `attack`, the task that GoToAttack runs
    // in, and the fight has yet to begin.
    Launch(ChangeToBattle(enemy.IDUser, typeMode));
    TearDown();
}

// The id is taken by value, since this routine outlives GoToAttack and its `enemy`.
Routine AttackStateBase::ChangeToBattle(std::string idUserEnemy, ModeBattle typeMode) {
    EnterBattleState();
    co_await GameSeconds(secondsBeforeTheFight);
    StartFight(idUserEnemy, typeMode);
}

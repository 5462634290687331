/*
 * Leads from the lobby towards a battle in one coroutine: versus window, answer, curtain, loading
 * screen, then the caller's `leadOn`. Start keeps a single attack running. Window and curtain are
 * held as members, so after a yes they stay up beyond the end of the routine.
 */
#include "lobby/base/Attack.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Next.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "player/GameData.h"
#include "player/quests/StartBattle.h"
#include "screens/forms/CurtainBattleRender.h"
#include "screens/loading/LoadTipUI.h"

namespace {

// The parameter owns the window, so it lives as long as this routine and goes with it.
Routine FadeOut(Owned<Screen>) {
    constexpr double secondsOfCancelling = 0.8;
    co_await GameSeconds(secondsOfCancelling);
}

} // namespace

Attack::Attack(Ref<Game> game, OpenVersus openVersus)
    : game(std::move(game)), openVersus(std::move(openVersus)) {}

bool Attack::IsWantedAtTowers() {
    const auto isForTower = [](const Quests::StartBattle& message) {
        return message.mode == ModeBattle::RotateTowerCannon;
    };
    return bool(The<GameData>().Messages.Get<Quests::StartBattle>(isForTower));
}

// While an attack runs, a new routine is dropped and not queued.
void Attack::Start(Routine routine) {
    if (!IsUnderWay())
        running = StartTask(std::move(routine));
}

Routine Attack::GoToAttack(FlagStats enemy, Ref<Node> button, std::function<void()> leadOn) {
    VibrationTessaron::Explosion1();
    // Each window has answers of its own, of which only the first counts: one that was cancelled may still
    // call for the attack, when the next is open or the lobby has ended.
    const auto onAnswered = std::make_shared<Event<bool>>();
    auto answer = Next(*onAnswered);
    versus = openVersus(enemy, [onAnswered](bool attacks) { onAnswered->Raise(attacks); });
    SoundPlayer::PlaySound("fight");
    if (const auto goesAhead = co_await answer; goesAhead != true) {
        // Moving the window out empties `versus`, so CoversMap is false at once. As the fading is
        // launched on its own, this routine ends here, and a new attack can start while the old
        // window still fades.
        Launch(FadeOut(std::move(versus)));
        co_return;
    }

    curtain = Make<CurtainBattleRender>(game->Store->Screen("Curtain"), button->Position());
    curtain->Open();
    The<Sounds>().StopAll(0.4f);
    co_await GameSeconds(0.2);

    Log::AddEvent("Leaderboads", "PressAttack", "AtUser");
    Log::Info("UserID = " + enemy.IDUser);
    ShowLoadingTip(*game, game->User->Profile().Experience);
    // The loading screen fades in over this time.
    co_await GameSeconds(0.2);
    constexpr int winsWithoutBattleEvents = 20;
    if (const int wins = game->User->Profile().Stats.FightsWin; wins < winsWithoutBattleEvents)
        Log::AddEvent("Leaderboads", "PressToBattle", std::to_string(wins));
    leadOn();
}

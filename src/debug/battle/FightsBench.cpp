/*
 * Drives a whole career from the real start of the game. Campaign waits for the game, pitches a
 * camp and then repeats one cycle: fight, print the result, hand out gifts, buy ranks, pause, and
 * raise onReturn. Gifts come before ranks, so new troops can be improved before the next fight.
 * Fight returns only when the camp is the current state again, which the rest of the cycle relies
 * on.
 */
#include "debug/battle/FightsBench.h"

#include "app/consent/UserConsentContext.h"
#include "battle/mode/StateOrvikBattle.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Loop.h"
#include "engine/input/Watchdog.h"
#include "engine/scene/Scene.h"
#include "foundation/info/GameInfo.h"
#include "platform/storage/Settings.h"
#include "platform/window/Window.h"
#include "player/server/IServerAPI.h"
#include "shop/ads/AdStandInPage.h"
#include "start/StartGame.h"

COMPONENT(FightsBench, gifts, habits, realBattles, modeBattle)

namespace {

// A fight begun with fewer wins than this is a lesson and does not count as a real battle.
constexpr int winsOfLessons = 2;
constexpr double secondsInCamp = 1.2;
/// A battle that the clock decides, and its windows.
constexpr double longestRound = 240;

} // namespace

void FightsBench::Awake() {
    UserConsentContext().SetGdprConsent(true);
    The<GameInfo>().isDebugMode = true;
}

Routine FightsBench::Campaign() {
    // The condition also stores the game, and holds as soon as that is not null.
    co_await Until([this] { return game = The<Scene>().Get<StartGame>()->GetGame(); });
    camp = Camp::Pitch(*game);
    co_await Until([this] { return camp->IsCurrent(); });
    if (!The<Window>().IsVisible())
        commander = Make<ScriptedCommander>(habits);

    float secondsFought = 0;
    // Without a commander the count never ends the loop. A lost lesson raises the number but not
    // `fought`, so it makes the run longer.
    for (int number = 1, fought = 0; !commander || fought < realBattles; ++number) {
        // Read before the fight, since a win changes it: the fight that brings the second win is
        // still a lesson.
        const bool real = camp->Player().Stats.FightsWin >= winsOfLessons;
        co_await Fight(number);
        const auto result = game->User->lastFight;
        if (!result)
            co_return The<Loop>().Quit();
        const auto& player = camp->Player();
        fmt::print("fight {}: {} wins {} flags {} gold {}\n", number, EnumName(result->verdict),
                   player.Stats.FightsWin, player.Experience, player.MoneyPoint);
        fought += real;
        secondsFought += real ? result->duration : 0;
        camp->HandOut(gifts);
        camp->BuyRanks();
        co_await Until([] { return !The<Scene>().Get<AdStandInPage>(); });
        co_await GameSeconds(secondsInCamp);
        onReturn.Raise(number);
    }
    PrintSummary(secondsFought);
    The<Loop>().Quit();
}

Routine FightsBench::Fight(int number) {
    camp->LoadVideo();
    const auto enemy = co_await game->Server->FindEnemey(camp->Player().ID, "betaflags").Answer();
    const auto battle = camp->Attack(enemy ? enemy->IDUser : "", number, modeBattle);
    if (commander) {
        // Fed once and destroyed with this block, so a single limit spans the battle and its
        // windows. A person who plays gets no limit.
        const auto watchdog = Make<Watchdog>(longestRound);
        watchdog->Feed(fmt::format("fight {}", number));
        co_await commander->PlayRound(battle);
    }
    co_await Until([this] { return camp->IsCurrent(); });
}

// The seconds are an average per real battle: 3000 seconds in 20 battles print 150. The lower
// bound of 1 avoids a division by zero.
void FightsBench::PrintSummary(float secondsFought) const {
    int ranks = 0;
    for (const auto& troop : camp->Player().Fleet.units.Units)
        ranks += troop.TotalRank();
    fmt::print("career: level {} ranks {} seconds {:.0f}\n", The<Settings>().GetInt("Win"), ranks,
               secondsFought / static_cast<float>(std::max(realBattles, 1)));
}

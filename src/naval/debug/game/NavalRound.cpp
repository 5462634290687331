/*
 * Plays the naval game through its own screens and checks that the amounts on the windows add up
 * to what the player has. Play alternates between VisitLobby, which follows the tips, and Fight,
 * and compares the totals in between. Most waits go through ConfirmUntil, which also clicks
 * windows away, so a wait can change the game. Meanwhile Update lets the counter hook itself to
 * the windows, and progress is fed to a watchdog.
 */
#include "app/user/User.h"
#include "debug/OrQuit.h"
#include "engine/Census.h"
#include "engine/core/Loop.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/input/Watchdog.h"
#include "engine/paint/TextFaults.h"
#include "engine/scene/Scene.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/debug/combat/ScriptedCaptain.h"
#include "naval/debug/game/NavalStart.h"
#include "naval/debug/game/ShownAmounts.h"
#include "naval/meta/base/BazaUpgrade.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/frame/LobbyRender.h"
#include "naval/states/lobby/SeaVisit.h"
#include "naval/states/lobby/StateLobby.h"
#include "platform/Console.h"
#include "platform/window/Window.h"
#include "screens/tips/NextMessage.h"
#include "screens/tips/Tip.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/base/TipPointer.h"

namespace Tessaron {

/// Without a window, plays the naval game with the scripted finger as a newcomer who follows the tips: until
/// he has five wins, and has fought with a ship that he swapped in. No verdict is forced.
class NavalRound : public Component {
public:
    Required<NavalStart> start;
    ScriptedCaptain::Habits habits;
    int wins = 5;
    int mostFights = 25;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        if (!The<Window>().IsVisible())
            Run(OrQuit(Play()));
    }

    // Runs beside Play, because a window has to be hooked up before the finger confirms it;
    // otherwise its amount is missing from the totals. Until Play has seen the lobby there is no
    // counter.
    void Update() override {
        if (shown)
            shown->Watch();
    }

private:
    static constexpr double secondsOfALook = 0.5, longestBattle = 600;
    static constexpr int roundingOfABoost = 3;

    CommanderInfo& Me() const { return start->GetGame()->User->Profile(); }
    // Null in any other state, and possibly also in the lobby state while it has no visit.
    Ref<SeaVisit> Lobby() const {
        const auto state = start->StateIfIn<StateLobby>();
        return state ? state->Visit() : nullptr;
    }
    // Call this only in the lobby, since the visit is used without a check for null.
    Racers& RaceField() const { return Lobby()->FirstPage()->RaceTrack()->currentsRacerData; }

    static bool IsShown(const std::string& tag) {
        const auto tip = StoreTips::Find(tag);
        return tip && tip->IsShown();
    }

    void Tell(const std::string& line) {
        fmt::print("{}\n", line);
        watchdog->Feed(line);
    }

    Routine Play() {
        // Has to exist before the first Tell or Press, as both feed it.
        watchdog = Make<Watchdog>();
        co_await ConfirmUntil([this] { return Lobby() && Lobby()->Tabs(); });
        Tell(fmt::format("loaded: wins {}, gold {}, flags {}", Me().Stats.FightsWin, Me().MoneyPoint,
                         Me().Experience));
        // From here on Update counts, so the starting amounts are set at once, with no wait in
        // between.
        shown = Make<ShownAmounts>();
        // Not that of the record, which also holds the gold in a chest that is still closed.
        shown->gold = ShownAmounts::NumberOn(*The<Scene>().Get<TopMenuUISettings>()->gold);
        shown->flags = Me().Experience;

        // Here fights is the number of battles already played. The order of the cases matters: a
        // wrong total ends the round even when the goal is reached, and the goal is tested before
        // the limit, so with mostFights at 25 a goal reached in the 25th fight still counts. The
        // last case alone goes on; the others quit.
        for (int fights = 0;; ++fights) {
            co_await VisitLobby(fights);
            if (shown->gold != Me().MoneyPoint || shown->flags != Me().Experience)
                Console::Error("The windows showed {} gold and {} flags, but the player has {} and {}.",
                               shown->gold, shown->flags, Me().MoneyPoint, Me().Experience);
            else if (Me().Stats.FightsWin >= wins && hasSwapped)
                Tell("round: done");
            else if (fights == mostFights)
                Console::Error("The round is not over after {} fights.", fights);
            else {
                co_await Fight();
                continue;
            }
            co_return The<Loop>().Quit();
        }
    }

    /// Waits for something, and meanwhile answers whatever comes up: consent, story, windows, the captain's
    /// words.
    Routine ConfirmUntil(std::function<bool()> reached) {
        // The comma makes each turn wait half a second and then ask, so even a condition that
        // already holds costs one pause. A turn clicks once at most.
        while (co_await UnscaledSeconds(secondsOfALook), !reached()) {
            const auto pages = The<Scene>().Get<NextMessage>();
            auto found = pages ? ScriptedFinger::Find(Ref<Control>(pages->nextButton)) : std::nullopt;
            // The first match wins, and the button for the next page goes before all captions.
            // With "Ok" and "Continue" both in sight, "Ok" is clicked.
            for (const char* caption : {"Accept", "StorytellerForm(Clone)", "Ok", "Take", "Continue", "No"})
                found = found ? found : ScriptedFinger::Find(caption);
            if (!found)
                continue;
            // The texts are checked before the click, which may take the window away.
            for (const auto& fault : TextFaults())
                Console::Error("{}", fault);
            co_await ScriptedFinger::Click(found->pixel);
        }
    }

    // Takes the caption by value, because the coroutine still reads it after its waits, when a
    // string of the caller could be gone.
    Routine Press(std::string caption) {
        watchdog->Feed("pressing " + caption);
        co_await ConfirmUntil([&] { return ScriptedFinger::CanPress(caption); });
        co_await ScriptedFinger::Press(caption);
    }

    Routine VisitLobby(int fights) {
        co_await ConfirmUntil([this] { return !Lobby()->IsLoading(); });
        // On the first visit this run has no fight to report yet.
        if (fights > 0) {
            Tell(fmt::format("fight {}: {}, gold {}, flags {}", fights,
                             EnumName(start->GetGame()->User->lastFight->verdict), Me().MoneyPoint,
                             Me().Experience));
            Tell(fmt::format("race: step {}", FindIf(RaceField(), &Racer::Data::player)->position));
            Console::Info("Alive after fight {}: {}", fights, Census::Take().ToString());
        }
        // Windows that come up after a finished race are clicked away by this wait. The racer is
        // looked up anew each time, so no reference to an old race is kept.
        co_await ConfirmUntil([this] { return !FindIf(RaceField(), &Racer::Data::player)->HasFinished(); });

        // Both errands end by pressing "Sea", so what follows starts from there again.
        if (IsShown("Tip.EnterUpgradeShip"))
            co_await UpgradeShip();
        if (IsShown("Tip.EnterBaza"))
            co_await BuildHouse();
        if (fights == 3)
            co_await LookAtBoard();
    }

    Routine UpgradeShip() {
        co_await Press("Ships");
        co_await ConfirmUntil([] { return IsShown("Tip.UsePartShip"); });
        // Goes on pressing until the tip appears, so the number of parts needed is not assumed.
        while (!IsShown("Tip.SetupDetailToShip")) {
            co_await ScriptedFinger::Press("attack");
            co_await UnscaledSeconds(1);
        }
        const auto buy =
            The<Scene>().Get<UpgradeShipRenderSettings>()->GetNode().Find("Pages/Kinds/shun/Rows/Attack/Buy");
        // Takes off the price on the label, not the gold that is really gone, so that a label that
        // differs from the charge shows up in Play. It is read before the purchase can change it.
        shown->gold -= ShownAmounts::NumberOn(*buy->Find("Price/Label")->Get<Label>());
        co_await ScriptedFinger::Press(Ref<Control>(buy->Get<Button>()));
        co_await ConfirmUntil([] { return IsShown("Tip.CanEnterLeaderboad"); });
        Tell(fmt::format("upgraded: shun attack {}", Me().Fleet.units.Find("shun")->attackSide->currentRank));
        co_await Press("Sea");
    }

    Routine BuildHouse() {
        co_await Press("Island");
        co_await UnscaledSeconds(1);
        co_await ScriptedFinger::Click(Vec2(The<Scene>().Get<TipPointer>()->GetNode().Position()));
        co_await Press("Build");
        co_await ConfirmUntil([] { return IsShown("Tip.Boost") && ScriptedFinger::CanPress("Boost"); });

        // Price and gold are both read before the press. What was paid is accepted from 3 below
        // the price up to the price: with 20 on the button, 18 paid counts as 18, but 12 counts as
        // 17, and Play then reports the difference of 5.
        const int price = ShownAmounts::NumberOn(*The<Scene>().Get<UpgradeInfoSettngs>()->costBoost->Text());
        const int goldBefore = Me().MoneyPoint;
        co_await ScriptedFinger::Press("Boost");
        // The button rounds the falling price up once a second, and the server rounds it down.
        shown->gold -= std::clamp(goldBefore - Me().MoneyPoint, price - roundingOfABoost, price);
        co_await Press("Ok");
        const auto& house = Me().Baza.Structures.back();
        Tell(fmt::format("built: {} on {}", house.id, house.place));
        co_await Press("Skip");
        co_await Press("Sea");
    }

    Routine LookAtBoard() {
        co_await Press("Board");
        co_await UnscaledSeconds(6);
        co_await Press("Board");
    }

    Routine Fight() {
        co_await Press("Fight");
        const auto isFighting = [this] {
            const auto battle = start->StateIfIn<StateBattle>();
            return battle && battle->IsFighting();
        };
        // The press leads either into the battle or to a screen with a "Fight" button of its own.
        // Asking that the lobby be gone keeps its button, which was just pressed, from being taken
        // for that one.
        co_await Until([&] { return isFighting() || (!Lobby() && ScriptedFinger::CanPress("Fight")); });
        const bool swaps = !isFighting() && !hasSwapped;
        if (swaps)
            co_await Press("Change");
        // Asked anew, since the battle may have begun in the meantime.
        if (!isFighting())
            co_await Press("Fight");
        co_await Until(isFighting);

        const auto battle = start->StateIfIn<StateBattle>();
        // The swap counts once the battle is on, and the log then names the fleet that really
        // sails.
        if (swaps) {
            hasSwapped = true;
            std::string line = "fleet:";
            for (const auto& ship : battle->Battle()->data.shipsPlayer1)
                line += " " + ship.id;
            Tell(line);
        }

        // The battle gets a watchdog with a limit of 600 seconds, and the windows after it a fresh
        // one with the default.
        const auto captain = Make<ScriptedCaptain>(habits);
        (watchdog = Make<Watchdog>(longestBattle))->Feed("the battle");
        co_await captain->Play(battle->Battle());
        (watchdog = Make<Watchdog>())->Feed("the windows after the battle");
        co_await captain->ConfirmWindows(battle);
    }

    Owned<Watchdog> watchdog;
    Owned<ShownAmounts> shown;
    // Half of the goal: without a swap, Play goes on even after enough wins.
    bool hasSwapped = false;
};

COMPONENT(NavalRound, start, habits, wins, mostFights)

} // namespace Tessaron

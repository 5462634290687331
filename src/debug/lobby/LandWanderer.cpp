/*
 * Plays the lobby, village and map of the live game, partly by chance, until the second land is
 * reached. Start fills the list of deeds, and the overrides tell the base class where the game
 * stands, how to follow a hint and how to play on. Two routines run beside that: one notes the
 * village's lessons as they come into view, the other fails the run when a lesson that is due
 * stays away.
 */
#include "app/user/User.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/StateOrvikBattle.h"
#include "debug/battle/ScriptedCommander.h"
#include "debug/lobby/LobbyPlayer.h"
#include "debug/lobby/Wanderer.h"
#include "debug/map/MapPlayer.h"
#include "debug/settlement/VillagePlayer.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/scene/Scene.h"
#include "lobby/LobbyVisit.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/hexmap/views/HexMapPointer.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/turns/Reading.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/page/BasePage.h"
#include "settlement/page/SettlementTutorialManager.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/walls/ColonyUpgrade.h"

/// Strays through the first land of the live game, and has arrived when the second lies before him.
class LandWanderer : public Wanderer {
public:
    // The deeds go in before Wanderer::Start, so that the base starts with the full list. Each
    // deed checks for itself whether it can be done at the moment and returns early if not, so
    // none needs a condition here.
    void Start() override {
        const auto add = [this](int share, Routine (LandWanderer::*deed)()) {
            deeds.push_back({share, [this, deed] { return (this->*deed)(); }});
        };
        add(20, &LandWanderer::MoveAnArmy);
        add(25, &LandWanderer::LeaveBattleToItself);
        add(20, &LandWanderer::SpendInVillage);
        add(10, &LandWanderer::SpendOnTroops);
        Wanderer::Start();
        Run(HearLessons());
        Run(AttendLessons());
    }

protected:
    static constexpr int landToReach = 2;
    static constexpr std::string_view villageLessons = "tutrialSattlement.";
    /// On the map, when nobody leads it.
    static constexpr double secondsOfALongBattle = 90;

    // Null outside the lobby state, so it has to be checked before use, by IsInLobby for instance.
    Ref<LobbyVisit> Visit() const {
        const auto lobby = start->StateIfIn<StateOrvikLobby>();
        return lobby ? lobby->Visit() : nullptr;
    }

    // The level alone is not enough: IsInLobby keeps the answer false while the land is still
    // changing or loading.
    bool HasArrived() const override { return Me().CurrentLevelHexmap >= landToReach && IsInLobby(); }

    Ref<BattleModeBase> RunningBattle() const override {
        const auto state = start->StateIfIn<StateOrvikBattle>();
        // A battle in which the fighting has not begun, or is over, counts as none.
        return state && state->IsFighting() ? state->Battle() : nullptr;
    }

    Owned<ScriptedPlayer> MakeFighter(bool followsHints) const override {
        return Make<ScriptedCommander>(ScriptedPlayer::Habits{.followsHints = followsHints});
    }

    bool IsInLobby() const override {
        const auto visit = Visit();
        return visit && !visit->IsLoading() && !visit->IsChangingLevel();
    }

    std::vector<Ref<Control>> EarnedControls() const override {
        const auto visit = Visit();
        if (!visit || !visit->Tabs())
            return {};
        const auto& tabs = *visit->Tabs();
        std::vector<Ref<Control>> controls{tabs.OpenUnitUpgrader(), tabs.OpenMap(), tabs.OpenBaza(),
                                           tabs.OpenBackpack()};
        for (const auto& page : The<Scene>().GetAll<OrvikLobbyRenderSettings>())
            controls.push_back(Ref<Control>(page->startFightLockState));
        return controls;
    }

    std::string Standing() const override {
        const auto& me = Me();
        return fmt::format(
            "{} with {} wins of {} battles on land {}, {} soldiers, {} at home, {} gold, {} parts",
            OpenPage(), me.Stats.HexMapWinBattle, me.Stats.HexMapBattle, me.CurrentLevelHexmap,
            me.TotalArmySize, me.ArmySettlementHex, me.MoneyPoint, Parts());
    }

    // Expects to be called in the lobby. A tip goes to the village player if the village is open,
    // and otherwise to the lobby player. A hand without a tip is followed on the map if it belongs
    // to a HexMapPointer, and is otherwise answered by a plain click at the fingertip.
    Routine Follow(Hint hint) override {
        if (const auto village = Visit()->Village(); village && village->IsShowBaza() && hint.tip) {
            const auto villager = Make<VillagePlayer>(village->Page());
            co_await Attempt(villager->Heed(hint.tip));
            co_return;
        }
        const auto player = Make<LobbyPlayer>(start->StateIfIn<StateOrvikLobby>());
        const auto pointer = hint.hand ? hint.hand->GetInParents<Hexmap::HexMapPointer>() : nullptr;
        if (hint.tip)
            co_await Attempt(player->Heed(hint.tip));
        else if (pointer)
            co_await Attempt(player->FollowHandOnMap(pointer->GetNode()));
        else
            co_await ScriptedFinger::Click(LobbyPlayer::PixelOfHand(*hint.hand));
    }

    Routine PlayOn() override {
        // Made once and kept for later steps, unlike the players that Follow and SpendOnTroops
        // make for one use.
        if (!player)
            player = Make<LobbyPlayer>(start->StateIfIn<StateOrvikLobby>());
        co_await Attempt(player->Step());
    }

private:
    /// He may close one in the moment in which he sees it.
    Routine HearLessons() {
        // A tag "tutrialSattlement.stage1.step15" is learned as "stage1.step15", the form in which
        // OpenLesson asks for it.
        const auto isLesson = [](const auto& tip) { return tip && tip->tag.starts_with(villageLessons); };
        // The interface is walked only when a lesson is among the shown tips. The lesson is
        // learned only if its hint is in view, not merely because its tip is there.
        for (;; co_await NextFrame())
            if (std::ranges::any_of(LobbyPlayer::ShownTips(), isLesson))
                for (const auto& hint : Hint::InView())
                    if (isLesson(hint.tip))
                        Learn(hint.tip->tag.substr(villageLessons.size()));
    }

    /// While he stands in the village and reads nothing, each lesson that is open there has to come.
    Routine AttendLessons() {
        constexpr double longestPause = 15;
        // Counts waiting checks in a row, one second apart; a check without waiting sets it back
        // to 0. The first makes it 1, and the sixteenth makes it 16 and fails, about 15 seconds
        // after the first.
        for (double pause = 0;; co_await UnscaledSeconds(1)) {
            const auto village = IsInLobby() ? Visit()->Village() : nullptr;
            // OpenLesson comes last, because it uses the village without asking whether there is
            // one.
            const bool isWaiting = village && village->IsShowBaza() && !IsReading() && !OpenLesson().empty();
            pause = isWaiting ? pause + 1 : 0;
            if (pause > longestPause)
                Fail(fmt::format("The village has not told him of {}.", OpenLesson()));
        }
    }

    /// One that he was not told in any of his games so far.
    std::string OpenLesson() const {
        const auto& page = *Visit()->Village()->Page();
        const auto& village = page.Settlement();
        const int stage = village.State->stageTutorialComplete;
        if (stage > 3 || page.Walls().IsPanelOfPlayer())
            return "";
        // This is not empty, so a tutorial that runs but shows nothing counts as waiting too.
        if (page.Tutorial().IsRunning())
            return "the next lesson";
        if (page.Tutorial().HasReminded())
            return "";
        // A lesson is due only if he can act on it: not yet learned, no workers at the place, and
        // a free citizen to send.
        const auto isIdle = [&](const std::string& lesson, const Workshop& place) {
            return !HasLearned(lesson) && !place.HasWorkers() && !village.unitSpawner->FreeCitizens().empty();
        };
        // The order decides which lesson is named when several are due. At stage 2 only the field
        // can be; at stage 3 the field goes before the mill, and the mill before the camp.
        if (stage >= 2 && isIdle("stage1.step15", *village.fieldGrain))
            return "the field";
        if (stage >= 3 && isIdle("stage2.step1", *village.mill))
            return "the mill";
        return stage >= 3 && isIdle("stage2.step2", *village.cutblock) ? "the camp" : "";
    }

    Routine MoveAnArmy() {
        const auto map = IsInLobby() ? Visit()->Map() : nullptr;
        if (!map || !Visit()->Tabs()->OpenMap()->IsOn())
            co_return;
        Hexmap::CellViews armies;
        std::ranges::copy_if(map->Cells(), std::back_inserter(armies),
                             [](const auto& cell) { return cell->CanMarch(); });
        if (armies.empty())
            co_return;
        const auto army = chance.Pick(armies);
        // The goal is drawn from all cells, so it may be the army's own, and nothing checks here
        // whether the army can go there. The list is not empty, as the army came from it.
        const auto goals = map->Cells();
        const auto goal = chance.Pick(goals);
        Tell(fmt::format("drags the army of cell {} onto cell {}", army->cellId, goal->cellId));
        co_await Hexmap::MapPlayer::DragArmy(army, goal);
    }

    Routine LeaveBattleToItself() {
        // Looks up the map anew at each call, since the lobby may be left during the wait. Without
        // a map the battle counts as over.
        const auto isFought = [this] {
            const auto map = Visit() ? Visit()->Map() : nullptr;
            return map && map->battles->Any();
        };
        if (!isFought())
            co_return;
        Tell("leaves the battle to itself");
        // One that he has left in the middle waits for him.
        const double end = The<Clock>().UnscaledTime() + secondsOfALongBattle;
        co_await Until([=] { return !isFought() || The<Clock>().UnscaledTime() > end; });
    }

    Routine SpendInVillage() {
        const auto isThere = [this] {
            const auto village = Visit() ? Visit()->Village() : nullptr;
            return village && village->IsShowBaza();
        };
        // If he is already there he goes on at once. Otherwise the two seconds give the page time
        // to open, and the second look decides, as there may have been nothing to press.
        if (!isThere()) {
            co_await LobbyPlayer::PressAny({"Base"});
            co_await UnscaledSeconds(2);
        }
        if (!isThere())
            co_return;
        Tell("spends people and gold in the village");
        const auto villager = Make<VillagePlayer>(Visit()->Village()->Page());
        co_await Attempt(villager->DoErrands());
        co_await Attempt(villager->Invest(0));
    }

    Routine SpendOnTroops() {
        // Without a usable button the deed ends here, before anything is told or made.
        if (!ScriptedFinger::CanPress("Troops"))
            co_return;
        Tell("spends parts and gold on his troops");
        const auto spender = Make<LobbyPlayer>(start->StateIfIn<StateOrvikLobby>());
        co_await Attempt(spender->TrainTroops());
    }

    Owned<LobbyPlayer> player;
};

REGISTER_COMPONENT(LandWanderer);

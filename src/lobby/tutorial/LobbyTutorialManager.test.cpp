/*
 * Plays the tutorial in a simulated game and checks which hints come, in which order and when they
 * stay away. The first case puts the manager on a bare map with a made-up record and collects its
 * tips; the others run the lobby through Newcomer, which reads the visible tip or hand as a short
 * string. Battles are mostly decided by ApplyBattleResult, so the outcome is fixed and does not
 * hang on the fight.
 */
#include "lobby/tutorial/LobbyTutorialManager.h"

#include "engine/text/Wording.h"
#include "engine/ui/Height.h"
#include "lobby/tutorial/FirstRank.h"
#include "platform/device/AnalyticsLog.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Reading.h"
#include "settlement/page/BasePage.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "testing/LobbyGame.h"
#include "testing/MapGame.h"

#include <doctest/doctest.h>

namespace {

/// The real lobby of a new player, and what it tells him.
struct Newcomer : LobbyGame {
    using LobbyGame::LobbyGame;

    // All four counters move together, so the record looks like that of a player who led one
    // battle and won it; this puts him in stage 2.
    static void AfterOneWin(CommanderInfo& me) {
        me.Stats.FightsWin = me.Stats.FightsFinish = me.Stats.HexMapWinBattle = me.Stats.HexMapBattle = 1;
    }

    /// The tip in view without its "Tip.", else the guide's hand, such as "MoveArmy3" or "at Way".
    std::string Hint() const {
        // A tip goes before a hand, so a hand is reported only when no live tip is in view.
        for (const auto& tip : DialogueManager::Tips())
            if (tip->IsShown() && tip->IsLive())
                return tip->tag.substr(4);
        for (const char* hand : {"Way", "Screen/AtFight", "Screen/AtVillage"})
            if (Map().GetNode().Find("Guide")->Find(hand)->ActiveInHierarchy())
                return std::string("at ") + hand;
        return "";
    }
    std::string NextHint(double atMostSeconds = 15) {
        // The wait ends at a hint that is new and not empty. When time runs out nothing fails
        // here: the caller gets whatever is in view, perhaps the old hint or "", and its own check
        // has to judge that.
        const auto before = Hint();
        (void)Until([&] { return Hint() != before && !Hint().empty(); }, atMostSeconds);
        return Hint();
    }
    /// Closes the king's greeting, and waits for the call to attack.
    void HearTheKing() {
        REQUIRE(Until([&] { return Hint() == "Hello"; }));
        Press("Skip");
        REQUIRE(NextHint() == "FirstBattleMoveArmy");
    }
};

} // namespace

TEST_CASE("each stage tells what can be done and is not done yet, in its order") {
    struct Case {
        int wins, battles, home, total;
        bool hasLegion;
        std::string tips;
    };
    // The rows sit on both sides of each limit. Two wins with three battles still call to the
    // village, with four they do not. In stage 4 an army of 11 marches and one of 10 is told
    // nothing. Eight wins leave only the advice after a defeat, and no battle was lost here.
    const std::vector<Case> cases{
        {0, 0, 2, 10, false, "Hello FirstBattleMoveArmy "},
        {0, 0, 1, 10, false, "Hello MoveArmy5 "},
        {1, 1, 1, 28, true, "MoveArmyUnlockLeaderboad "},
        {2, 3, 1, 28, true, "EnterBaza MoveArmy3 "},
        {2, 4, 1, 28, true, "MoveArmy3 "},
        {3, 4, 2, 11, true, "EnterBaza MoveArmy4 MoveArmy5 "},
        {3, 5, 1, 10, true, ""},
        {7, 9, 1, 11, true, "MoveArmy5 "},
        {8, 9, 1, 11, true, ""},
    };
    for (const auto& each : cases) {
        CAPTURE(each.tips);
        Orvik::Hexmap::MapGame game(
            {{5, each.wins < 2 ? Orvik::Hexmap::HexOwner::Red : Orvik::Hexmap::HexOwner::Blue, 7}});
        game.step = 0.1;
        const auto tutorial = game.loader->GetNode().Add<LobbyTutorialManager>();
        const auto pupil = Make<User>();
        const auto player = pupil->Info.Get();
        player->Stats.HexMapWinBattle = each.wins;
        player->Stats.HexMapBattle = each.battles;
        player->ArmySettlementHex = each.home;
        player->TotalArmySize = each.total;
        if (each.hasLegion)
            player->Fleet.units.Units.push_back({.id = "troop2"});
        tutorial->RunTutorial(player, game.map);

        std::string seen;
        const auto shown = [] {
            return FindIf(DialogueManager::Tips(), [](auto& tip) { return tip->IsShown(); });
        };
        // Eleven seconds outlast the longest delay of a step, the ten of the march from stage 5
        // on, so a wait without result means that the list is used up.
        while (game.Until(shown, 11)) {
            seen += (*shown())->tag.substr(4) + " ";
            game.Press("Skip");
        }
        CHECK(seen == each.tips);
    }
}

TEST_CASE("whoever closes every bubble is still shown what to do") {
    Newcomer game;
    SUBCASE("before his first battle") {}
    // doctest runs the case from the top for each subcase, so this one has a game of its own and
    // loads it again with one win.
    SUBCASE("in the second lesson") {
        game.Restart();
        game.Enter(Newcomer::AfterOneWin);
        game.FinishLoading();
    }
    int quiet = 0, longest = 0;
    for (int second = 0; second < 60; ++second, game.Seconds(1)) {
        if (game.CanPress("Skip"))
            game.Press("Skip");
        // Counts the seconds in a row without hint or tip; one of either sets it back to 0. A
        // pause of 12 seconds still passes, one of 13 does not.
        quiet = game.Hint().empty() && TipsInView().empty() ? quiet + 1 : 0;
        longest = std::max(longest, quiet);
    }
    CHECK(longest <= 12);
    CHECK(game.Hint() == "at Way");
    CHECK_FALSE(game.CanPress("Fight"));
}

TEST_CASE("after a defeat that nobody led the next battle asks to be led, once and on every land") {
    // On the second map the stage is past the last one whatever the wins, so the advice to lead is
    // the only step left.
    Newcomer game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 2;
        me.TotalArmySize = 60;
    });
    // Sends the strongest army that can march against the strongest red cell, notes the hint that
    // comes, and then has the battle lost. An attack without a hint waits the full 20 seconds, far
    // more than the 2 of the advice.
    const auto attack = [&] {
        const auto& cells = game.Map().Cells();
        game.Map().HandleHexCellDrop(
            *Hexmap::StrongestOf(cells, &Hexmap::HexCellRender::CanMarch),
            *Hexmap::StrongestOf(cells, [](const auto& cell) { return cell.Is(Hexmap::HexOwner::Red); }));
        REQUIRE(game.Battles().size() == 1);
        game.Seconds(0.5); // The hand that led to this attack goes.
        (void)game.Until([&] { return !game.Hint().empty(); }, 20);
        const auto hint = game.Hint();
        game.Map().ApplyBattleResult(game.Battles().front(), Hexmap::BattleOutcome::Defeat);
        game.Seconds(5);
        return hint;
    };
    // The first attack has no defeat behind it. The second follows one and brings the advice. The
    // third follows another, but the stage has not changed, so its list was not started again.
    CHECK(attack() == "");
    CHECK(attack() == "EnterBattle");
    CHECK(attack() == "");
}

TEST_CASE("who has lost all his soldiers is shown to the village, and from there back to the map") {
    Newcomer game([](CommanderInfo& me) {
        // Two wins make this stage 3, and nine battles are over its limit of three, so the tip for
        // the village cannot come and the hand has to show the way.
        me.Stats.FightsWin = me.Stats.FightsFinish = me.Stats.HexMapWinBattle = 2;
        me.Stats.HexMapBattle = 9;
    });
    // One soldier is left on each of these two cells.
    for (const int id : {0, 4})
        game.Cell(id).armyState->currentSize = 1;
    CHECK(game.NextHint() == "at Screen/AtVillage");
    game.Press("Troops");
    const auto hand = game.Lobby().Tabs()->OpenMap()->GetNode().Find("Way");
    // The way back is not shown at once: after ten seconds the hand is still hidden, after twenty
    // it is there.
    game.Seconds(10);
    CHECK_FALSE(hand->ActiveInHierarchy());
    game.Seconds(10);
    CHECK(hand->ActiveInHierarchy());
    game.Press("Map");
    game.Seconds(1);
    CHECK_FALSE(hand->ActiveInHierarchy());
}

TEST_CASE("who leaves his battle to itself is told again how it goes on") {
    Newcomer game;
    game.HearTheKing();
    game.DragArmy(0, 5);
    CHECK(game.NextHint() == "EnterBattle");
    REQUIRE(game.Until([&] { return game.Battles().empty(); }, 60));
    const auto hint = game.NextHint();
    // This battle is fought out and may end either way, so the hint is checked only where no win
    // was counted. Both tips are right, depending on where the army stands.
    if (game.Me().Stats.HexMapWinBattle == 0) {
        CHECK((hint == "FirstBattleMoveArmy" || hint == "MoveArmy5"));
    }
}

TEST_CASE("another move than the one shown does not end the help") {
    Newcomer game;
    game.HearTheKing();
    // The tip asks for an attack, but the army moves to cell 4 instead, which starts no battle.
    game.DragArmy(0, 4);
    CHECK(game.NextHint() == "MoveArmy5");
    // The tag is still that of "MoveArmy5"; the text is chosen by the step's words, which take
    // "Tip.March" while the army is not at home.
    CHECK(game.Shows("March your men to the front."));
    game.Seconds(3);
    const auto hand = game.Map().GetNode().FindBelow("ToTheFront");
    CHECK(hand->Find("Hand")->ActiveInHierarchy());
    game.DragArmy(4, 7);
    CHECK(game.NextHint() == "EnterBattle");
}

TEST_CASE("the legion calls for the player also when he frees it later than at first") {
    Newcomer game;
    game.HearTheKing();
    // The order matters: cell 5 falls in the second battle, when stage 2 is already over. The call
    // must then come from the list of stage 3, which also begins with the legion.
    for (const auto [from, to] : {std::pair(4, 7), {0, 5}}) {
        game.DragArmy(from, to);
        REQUIRE(game.Battles().size() == 1);
        game.Map().ApplyBattleResult(game.Battles().front(), Hexmap::BattleOutcome::Victory);
        game.Seconds(3);
    }
    REQUIRE(game.Me().Stats.HexMapWinBattle == 2);
    // Eight seconds leave room for the step's delay of three.
    CHECK(game.Until([&] { return game.Hint() == "TakeCardLegioner"; }, 8));
}

TEST_CASE("nobody is called to the troop page before it opens") {
    Newcomer game;
    game.HearTheKing();
    game.DragArmy(4, 7);
    game.Map().ApplyBattleResult(game.Battles().front(), Hexmap::BattleOutcome::Victory);
    game.Seconds(0.5);
    // The rank can be paid for at this point, so it is the closed troop page alone that must hold
    // the tip back.
    REQUIRE(CanBuyFirstRank(game.Me()));
    SUBCASE("after a battle that he left to itself") {}
    SUBCASE("at the next start") {
        game.Reopen();
    }
    CHECK_FALSE(game.CanPress("Troops"));
    REQUIRE(game.Until([&] { return game.Hint() == "MoveArmyUnlockLeaderboad"; }, 12));
    // The hiding of this store tip belongs to the skipped step, so it is checked here on its own.
    CHECK_FALSE(StoreTips::Find("Tip.EnterUpgradeShip")->IsShown());
}

TEST_CASE("the village calls from the map until it has been seen, and then while it has something to tell") {
    Newcomer game([](CommanderInfo& me) {
        Newcomer::AfterOneWin(me);
        // With the legion in the fleet its step is passed over, and the village comes first.
        me.Fleet.units.Units.push_back({.id = "troop2"});
    });
    game.DragArmy(0, 5);
    game.Map().ApplyBattleResult(game.Battles().front(), Hexmap::BattleOutcome::Victory);
    game.Seconds(1);
    game.Press("Skip"); // He has also won gear.
    REQUIRE(game.Until([&] { return game.Hint() == "EnterBaza"; }, 12));
    game.Press("Base");
    game.Seconds(2);
    // The village's own lessons are set to a fixed point, so that the bread decides whether it has
    // something to tell.
    auto& village = *game.Lobby().Village()->Page()->Settlement().State;
    village.stageTutorialComplete = 2;
    village.stepTutorialComplete = 2;
    int bread = 0;
    SUBCASE("no bread for the next lesson") {}
    SUBCASE("bread for it") {
        bread = 9;
    }
    village.breadStorage->currentBread = bread;
    game.Reopen();
    // Two battles are within the limit of stage 3, so what differs is whether the tab still calls:
    // with 9 bread the village is offered, with none its step counts as done and the march
    // follows.
    CHECK(game.NextHint() == (bread > 0 ? "EnterBaza" : "MoveArmy3"));
}

TEST_CASE("the analytics hear of a lesson also where the player was quicker than its tip") {
    // Counts whole lines of the log, so the checks for 1 catch a report sent twice as well as a
    // missing one.
    const auto heard = [](const std::string& event) {
        return std::ranges::count(The<AnalyticsLog>().Lines(AnalyticsLog::Service::GameEvents), event);
    };
    Newcomer game;
    SUBCASE("the first battle") {
        REQUIRE(game.Until([&] { return game.Hint() == "Hello"; }));
        game.Press("Skip");
        // The attack starts before the tip for it has come up, yet its event must be reported.
        game.DragArmy(0, 5);
        CHECK(game.NextHint() == "EnterBattle");
        CHECK(heard("TipFirstBattleMoveArmy") == 1);
    }
    SUBCASE("the legion") {
        game.Restart();
        game.Enter([](CommanderInfo& me) {
            Newcomer::AfterOneWin(me);
            me.Fleet.units.Units.push_back({.id = "troop2"});
        });
        game.FinishLoading();
        game.Seconds(1);
        CHECK(heard("TipTakeCardLegioner") == 1);
    }
}

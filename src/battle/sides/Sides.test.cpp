/*
 * Checks whole battles: that one can be let go at a busy moment, even from inside its own events,
 * and that strikes are equally fast in both colonies. `GetBusy` brings many things under way at
 * once, a subcase then ends or clears the battle, and the rest checks that no objects are left
 * before `CheckThatTheNextBattleCanBePlayed` stages and plays another.
 */
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/sides/people/People.h"
#include "battle/strikes/ReceiveDisaster.h"
#include "engine/render/Camera.h"
#include "foundation/registry/ObjectCollect.h"
#include "testing/TestBattle.h"

#include <doctest/doctest.h>

namespace {

bool InView(std::string_view name) {
    return static_cast<bool>(The<Scene>().Find(name));
}

/// A battle in which the finger plays.
struct Played : TestBattle {
    Played() { step = 1.0 / 30; }

    Ref<People> NextItem() {
        REQUIRE(Until([] { return !People::Waiting(Side::First).empty(); }));
        return People::Waiting(Side::First).front();
    }

    void HoldCardOverField() {
        FingerDown(mode->player1->Builder->Render()->Slots().front()->Transform());
        FingerTo(Vec2(Camera::Main()->WorldToScreenPoint({-2.25f, 0, 0})), 0.1);
    }

    /// A strike and its soldier, tokens, a sinking wall and a card are all under way, and somebody waits.
    void GetBusy() {
        Post(Side::First, "troop1", -2.25f, 3.85f);
        // At least two people have to wait, as one is taken below and somebody must still be
        // waiting.
        REQUIRE(Until([] { return People::Waiting(Side::First).size() > 1 && InView("Strike(Clone)"); }));
        mode->bazaPlayer1->BuildingsManager->Damage({{0, 0, -4.85f}, Side::Second, 25});
        NextItem()->Take();
        HoldCardOverField();
        mode->bazaPlayer2->walls.front()->Health.Decrease(10'000);
        // Stops the test if something is not under way, since the later checks for leftovers would
        // then pass without proving a thing.
        for (const char* name : {"Strike", "CaptureSoldierRed", "Token", "Militia"})
            REQUIRE_MESSAGE(InView(std::string(name) + "(Clone)"), std::string(name));
    }

    void CheckThatTheNextBattleCanBePlayed() {
        Restage();
        const auto& player = *mode->player1;
        const float before = player.People->Amount();
        Click(NextItem()->Transform());
        Seconds(1);
        CHECK(player.People->Amount() > before);
        HoldCardOverField();
        FingerUp();
        // Each wall adds one troop to the side's count, so the dropped card makes one more than
        // the walls.
        CHECK(ViewBattlefield::Troops(Side::First).size() == 1 + mode->bazaPlayer1->walls.size());
    }

private:
    void Restage() {
        The<Scene>().Find("Canvas")->Parent()->Destroy();
        Spawn("start/Stage");
        field = Spawn("screens/ModeScene");
        // Whatever the old `mode` holds stays alive until `Begin` has set up the new one, and goes
        // when this method returns.
        const auto last = std::move(mode);
        Begin();
    }
};

} // namespace

TEST_CASE("a battle that stops in the thick of things leaves nothing hanging, and the next can be played") {
    Played game;
    game.Begin();
    game.GetBusy();

    SUBCASE("it ends, and is let go during the capitulation") {
        game.mode->EndBattle(Side::Second);
        game.Seconds(0.5);
        // The battle has ended but still stands, so tokens and waiting people must go without the
        // clearing.
        CHECK_FALSE(InView("Token(Clone)"));
        CHECK(People::Waiting(Side::First).empty());
        game.Clear();
    }
    SUBCASE("it is let go") {
        game.Clear();
    }
    // Takes whatever arguments come, so that it fits each event below, and clears the battle while
    // that event is still being raised.
    const auto clear = [&](auto&&...) { game.Clear(); };
    SUBCASE("by a token's arrival") {
        game.mode->player1->People->Counter.onIncrease.Add(game, clear);
    }
    SUBCASE("by a strike's landing") {
        for (const auto& line : The<Scene>().GetAll<ReceiveDisaster>())
            line->onAttack.Add(game, clear);
    }
    SUBCASE("by a soldier's attack") {
        game.mode->bazaPlayer1->BuildingsManager->onChangedHealth.Add(game, clear);
    }
    SUBCASE("by a wall's fall") {
        game.mode->bazaPlayer2->walls.front()->onDie.Add(game, clear);
    }
    SUBCASE("by the drop") {
        game.mode->player1->Builder->onBuildRenderCall.Add(game, clear);
    }
    SUBCASE("by the last house") {
        game.mode->CompleteMission.Add(game, clear);
        game.mode->bazaPlayer2->BuildingsManager->Capitulation(Side::First);
    }

    // The card from `GetBusy` is still held; letting go sets off the drop, which one subcase waits
    // for.
    game.FingerUp();
    REQUIRE(game.Until([&] { return !game.field; }, 2));
    game.Frames(2);
    for (const char* name :
         {"Strike", "CaptureSoldier", "CaptureSoldierRed", "Token", "Gain", "Militia", "Card"})
        CHECK_MESSAGE(!InView(std::string(name) + "(Clone)"), std::string(name));
    CHECK(ObjectCollect::Gets().empty());
    game.CheckThatTheNextBattleCanBePlayed();
}

// The two strikes mirror each other, at (lane, -4.85) and (-lane, 4.85), so the frames of arrival
// must match exactly.
TEST_CASE("a strike takes as long to reach a house in either colony") {
    for (const float lane : {-2.25f, -0.75f, 0.75f, 2.25f}) {
        TestBattle game;
        game.step = 1.0 / 20;
        game.SetUp();
        std::map<Side, std::vector<int64_t>> arrivals;
        for (const Side side : {Side::First, Side::Second})
            game.mode->ColonyOf(side).BuildingsManager->onChangedHealth.Add(
                game, [&, side](float) { arrivals[side].push_back(The<Clock>().Frame()); });

        for (int house = 0; house < 2; ++house) {
            game.mode->bazaPlayer1->BuildingsManager->Damage({{lane, 0.2f, -4.85f}, Side::Second, 25});
            game.mode->bazaPlayer2->BuildingsManager->Damage({{-lane, 0.2f, 4.85f}, Side::First, 25});
            game.Seconds(3);
            // Both colonies lose the same house, so the second pair of strikes starts on equal
            // terms again.
            for (const Side side : {Side::First, Side::Second})
                game.mode->ColonyOf(side).BuildingsManager->Buildings()[house]->Capture(Opponent(side), 1000);
        }
        CHECK(arrivals[Side::First].size() == 2);
        CHECK(arrivals[Side::First] == arrivals[Side::Second]);
    }
}

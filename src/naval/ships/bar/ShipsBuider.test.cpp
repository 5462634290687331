/*
 * Plays the bar of ships by dragging its cards with a finger. `Shipyard` sets up a counter of
 * people and a bar with three cards at 25 each, and counts the launches that the bar reports. The
 * cases cover where a dropped ship comes to lie and what it costs, the demonstrating hand, refused
 * launches, and the search for a place on its own.
 */
#include "naval/ships/bar/ShipsBuider.h"
#include "battle/sides/cards/ShownDrag.h"
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "battle/sides/people/PeopleCounter.h"
#include "engine/animation/Animator.h"
#include "engine/render/Camera.h"
#include "naval/ships/bar/LaunchPlaces.h"
#include "testing/OpenSeaGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

struct Shipyard : OpenSeaGame {
    const Ref<Node> canvas = The<Scene>().Find("Canvas");
    const Owned<PeopleCounter> people;
    // Built from `canvas` and `people`, so it has to stay declared after them.
    const Owned<ShipsBuider> builder =
        Make<ShipsBuider>(Spawn("ships/cards/Bar", canvas), ShipsBuiderData{{}, data}, people, Side::First);
    int reported = 0;

    explicit Shipyard(float amount)
        : people(Make<PeopleCounter>(Spawn("sides/people/Counter", canvas),
                                     PeopleCounterData{{amount, 5000, 0}}, Side::First)) {
        for (const char* kind : {"frig", "kamikaze", "shun"})
            builder->AddShip(kind, 25);
        builder->onBuildRenderCall.Add(*this, [this](const std::string&) { ++reported; });
        builder->Activate();
        Seconds(0.5);
    }

    // `index` counts in the order of `AddShip`: 0 is the frig, 1 the kamikaze and 2 the shun,
    // wherever they stand on the bar.
    Ref<Node> Card(size_t index) const { return builder->Bar()->Slots().at(index)->Transform(); }
    static Vec2 Water(float x, float z = 0) { return Camera::Main()->WorldToScreenPoint({x, 0, z}); }
    float NewestX() const { return At(builder->Ships().back()).x; }
};

} // namespace

TEST_CASE("a dropped card launches its ship on the beach, beside those that lie there, and is paid for") {
    Shipyard game(80.6f);
    CHECK(game.Card(2)->Position().x < game.Card(1)->Position().x);
    CHECK(game.Card(1)->Position().x < game.Card(0)->Position().x);

    game.Drag(game.Card(2), game.Water(1));
    CHECK(game.NewestX() == doctest::Approx(1).epsilon(0.02));
    // 80.6 less 25 leaves 55.6, which shows as 56.
    CHECK(game.people->Amount() == 56);
    // The first ship lies at 1, so the second has to move: the third step to the left, 1 - 3 * 0.4
    // = -0.2, is the first with room.
    game.Drag(game.Card(2), game.Water(1));
    CHECK(game.NewestX() == doctest::Approx(-0.2).epsilon(0.02));

    game.FingerDown(game.Card(2));
    // 5.4 is beyond the beach, so marker and ship are held at its end, 4.
    game.FingerTo(game.Water(5.4f, 3), 0.2);
    CHECK(The<Scene>().Find("Marker(Clone)")->Position().x == 4);
    game.FingerUp();
    CHECK(game.NewestX() == 4);
    CHECK(game.reported == 3);
}

TEST_CASE("the hand shows no drag of the card that the player is dragging") {
    Shipyard game(80);
    const auto hand = game.Card(0)->Get<SlotUnitsSettings>()->tutorialBuildingShip;
    const std::string atRest = hand->StateName();
    // Asks for the demonstration and gives the hand half a second to leave its state of rest.
    const auto handMoves = [&] {
        game.builder->ShowDemoBuild();
        return game.Until([&] { return hand->StateName() != atRest; }, 0.5);
    };
    game.FingerDown(game.Card(0));
    game.FingerTo(game.Water(0), 0.2);
    CHECK(!handMoves());
    game.FingerUp();
    CHECK(handMoves());

    // Whoever copies it launches the ship where the hand lets go.
    const Vec2 end = game.Card(0)->GetInChildren<ShownDrag>(Among::All)->LetsGoAt();
    game.Drag(game.Card(0), end);
    CHECK(game.Water(game.NewestX(), -5.1f).x == doctest::Approx(end.x).epsilon(0.01));
}

TEST_CASE("a ship that is refused costs nothing and is not reported") {
    Shipyard game(30);
    SUBCASE("the people have run short during the drag") {
        game.FingerDown(game.Card(1));
        game.FingerTo(game.Water(0), 0.2);
        // The people sufficed when the drag began, but are just short of 25 at the drop. The
        // amount is put back afterwards, so that the check on 30 below serves all the subcases.
        game.people->Counter.Amount = 24.9f;
        game.FingerUp();
        game.people->Counter.Amount = 30;
    }
    SUBCASE("all ships of the kind are out") {
        // Spawning straight from the source costs no people and is not reported; it returns null
        // once the kind is used up, which ends the loop.
        while (game.builder->Source().Spawn({}, "kamikaze", Side::First)) {
        }
        game.Drag(game.Card(1), game.Water(3));
    }
    SUBCASE("the bar is switched off") {
        game.builder->Deactivate();
        game.Drag(game.Card(1), game.Water(3));
    }
    CHECK(game.reported == 0);
    CHECK(game.people->Amount() == 30);
}

TEST_CASE("the search for a place comes in from beside the beach, and gives up on a full one") {
    OpenSeaGame game;
    const Bounds beach = game.Sea().SourceOf(Side::First).Area();
    const auto placeFor = [&](float x) {
        return LaunchPlaces::FindFreePositionForRespawn({x, 0, -5.1f}, beach,
                                                        ShipsBuider::WalkAreaShip("shun"));
    };
    // Step 1 tries -4.7, which is off the beach, and then -4.3 + 0.4 = -3.9.
    CHECK(placeFor(-4.3f)->x == doctest::Approx(-3.9));
    for (const float x : {-3.6f, -1.8f, 0.f, 1.8f})
        game.Launch("ironclad", Side::First, x);
    // The four ships leave no room nearer than the seventh step, 7 * 0.4 = 2.8.
    CHECK(placeFor(0)->x == doctest::Approx(2.8));
    game.Launch("ironclad", Side::First, 3.6f);
    CHECK(!placeFor(0));
}

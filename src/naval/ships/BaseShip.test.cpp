/*
 * Plays whole lives of ships in an `OpenSeaGame`: launch, rise, sail, damage, change of side,
 * death and return to the pool. The game clock moves only through `Seconds` and `Frames`, so each
 * check depends on the time run before it. `Launch` goes through a side's ship source and may hand
 * back a ship that has already lived, which several cases use to look for traces of the earlier
 * life. The last two cases turn to the factories: what they refuse, and whether repeated rounds
 * leave objects behind.
 */
#include "battle/mode/pickups/BattleBonus.h"
#include "engine/Census.h"
#include "engine/physics/Physics.h"
#include "engine/render/drawables/Livery.h"
#include "engine/scene/Templates.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/ships/ViewBattlefield.h"
#include "naval/ships/factory/ShipRecipe.h"
#include "testing/LoggedErrors.h"
#include "testing/Near.h"
#include "testing/OpenSeaGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;
using State = BaseShip::State;

TEST_CASE("a ship rises, sails, sinks out of everybody's way, and comes back from its pool as new") {
    OpenSeaGame game;
    const auto ship = game.Launch("Shun", Side::First, 1);
    // A tiny sphere at the ship's own position finds its hull collider, so the count tells whether
    // the hull can still be bumped into.
    const auto hullAt = [&] {
        return The<Physics>().Overlap(game.At(ship), 0.05f, LayerMask::Of("Default")).size();
    };
    int deaths = 0;
    ship->onDie.Add(game, [&] { ++deaths; });
    CHECK(game.At(ship) == Near({1, 0.2f, -5.1f}));
    // A rising ship takes no damage, so the 30 points are lost on it.
    game.Hit(ship, 30);
    CHECK(ship->HealthAmount() == 100);

    game.Seconds(game.risen + 2);
    CHECK(game.At(ship).z > -4.2f);
    // The crew is cut down so that the full 40 after the relaunch can only come from the refit.
    game.CrewOf(ship) = 3;
    game.Hit(ship, 500);
    // The second deadly hit must not report another death.
    game.Hit(ship, 500);
    CHECK(deaths == 1);
    CHECK(hullAt() == 0);
    CHECK(Tessaron::ViewBattlefield::Ships().empty());
    // `Activate` must not revive a sinking ship.
    ship->Activate();
    CHECK(!ship->IsActive());

    game.Seconds(game.sunk);
    CHECK(!ship->Transform()->Find("Deck")->ActiveSelf());
    CHECK(game.Sea().SourceOf(Side::First).GetShips().empty());
    // The same object comes back although the kind is now written in lower case, so the pool does
    // not tell the two spellings apart.
    CHECK(game.Launch("shun", Side::First, -2) == ship);
    CHECK(ship->GetState() == State::Spawn);
    CHECK(ship->HealthAmount() == 100);
    CHECK(game.CrewOf(ship) == 40);
    CHECK(hullAt() == 1);
    CHECK(ship->Transform()->Find("Deck")->ActiveSelf());
}

TEST_CASE("a ship that is stopped or killed while it rises does not set out") {
    OpenSeaGame game;
    const auto stopped = game.Launch("corvette", Side::First, -2),
               killed = game.Launch("corvette", Side::First, 2);
    game.Seconds(0.5);
    stopped->Deactivate();
    killed->Die();
    // By now 2.4 s have passed, well over the 1.5 s of the rise, so a spawn still pending would
    // have set either ship moving.
    game.Seconds(1.9);
    CHECK(killed->GetState() == State::Die);
    CHECK(stopped->GetState() == State::Life);
    CHECK(game.At(stopped).z == doctest::Approx(-5.1));

    // The rise is not repeated after a stop, so one second is enough to cover more than 0.3 units.
    stopped->Activate();
    game.Seconds(1);
    CHECK(game.At(stopped).z > -4.8f);
    CHECK(game.At(killed).z == doctest::Approx(-5.1));
}

TEST_CASE("only a registered ship is a friend, a shield takes a fifth off, and fire burns on") {
    OpenSeaGame game;
    const auto ship = game.Hulk(Side::First, -3, 0), mate = game.Hulk(Side::First, 3, 0);
    const auto cannon = game.Sea().Fortify(Side::First, 0);
    game.Seconds(game.risen);

    game.Hit(ship, 50, mate->ID());
    CHECK(ship->HealthAmount() == 300);
    // The cannon is on the same side but is no ship, so its hit counts where that of the mate did
    // not.
    game.Hit(ship, 10, cannon->ID());
    CHECK(ship->HealthAmount() == 290);
    ship->Shield();
    // With the shield up, 10 points cost only 8, from 290 to 282.
    game.Hit(ship, 10);
    CHECK(ship->HealthAmount() == 282);

    game.Seconds(0.6);
    // The flame itself takes nothing at once; the loss comes from the burning that follows.
    game.Hit(ship, 5, 0, "flame");
    CHECK(ship->IsFire());
    CHECK(ship->HealthAmount() == 282);
    game.Seconds(5);
    CHECK(!ship->IsFire());
    // Burning takes about 40 points, down to 242; the relative epsilon allows roughly 5 points
    // either way, as the loss comes in steps.
    CHECK(ship->HealthAmount() == doctest::Approx(282 - 8 * 5).epsilon(0.021));
}

TEST_CASE("a ship that changes sides turns round at half its health, unless it is too weak or of a kind that "
          "dies") {
    OpenSeaGame game;
    const auto strong = game.Put("occupier", Side::First, -3, 0),
               weak = game.Put("occupier", Side::First, 0, 0),
               boat = game.Put("remtoksmall", Side::First, 3.5f, -4);
    game.Seconds(game.risen);
    // This leaves 20 of 130. Halving makes it 10, under a tenth of the full health, so the ship
    // dies, while the untouched one keeps 65.
    game.Hit(weak, 110);
    for (const auto& ship : {strong, weak, boat})
        ship->SetSide(Side::Second);
    game.Frames(2);
    CHECK(strong->HealthAmount() == 65);
    CHECK(strong->Transform()->GetInChildren<Livery>()->side == "red");
    CHECK(weak->IsDie());
    CHECK(boat->IsDie());

    game.Seconds(5);
    // On its new side it sails the other way, towards negative z, where the first side launches.
    CHECK(game.At(strong).z < -1);
    CHECK(game.Launch("occupier", Side::First) == weak);
    // These frames would let a change of side left over from the last life halve the health; the
    // full 130 shows that none does.
    game.Frames(2);
    CHECK(weak->GetSide() == Side::First);
    CHECK(weak->HealthAmount() == 130);
}

TEST_CASE("a shun takes the shield that it sails into, against flames too, until it changes sides; an "
          "ironclad does not") {
    OpenSeaGame game;
    std::vector<Owned<BattleBonus>> bonuses;
    for (const float x : {-2.f, 2.f}) {
        // A life of 20 s keeps the bonus there for the whole case, so one that is gone was taken.
        // The immunity lasts 9 s, longer than the 6.5 s up to the change of side, so it cannot
        // simply have run out.
        bonuses.push_back(Make<BattleBonus>(
            Make<BattleBonusRender>(game.Spawn("battle/pickups/Defense")), BattleBonusData{.timeLife = 20},
            Side::None, BattleBonus::BonusKind::Defense, ImmortalityPerk::Data{.duration = 9}));
        bonuses.back()->Activate({x, 0, -3.5f});
    }
    const auto shun = game.Launch("shun", Side::First, -2),
               ironclad = game.Launch("ironclad", Side::First, 2);
    game.Seconds(4.5);
    game.Hit(shun, 10);
    game.Hit(ironclad, 10);
    CHECK(shun->Health01() == 1);
    CHECK(ironclad->Health01() < 1);
    CHECK(Tessaron::ViewBattlefield::Bonus().size() == 1);

    game.Hit(shun, 10, 0, "flame");
    game.Seconds(2);
    CHECK(shun->Health01() == 1);
    shun->SetSide(Side::Second);
    game.Frames(2);
    // Read after the change, which has already halved the health; the next hit must then cost its
    // full 10 points.
    const float left = shun->HealthAmount();
    game.Hit(shun, 10);
    CHECK(shun->HealthAmount() == left - 10);
}

TEST_CASE("a factory refuses what it cannot launch") {
    OpenSeaGame game;
    // Each of these looks lacks something that its kind needs, and must cost exactly one logged
    // error and no ship.
    game.Data("templates/NoTower.json", R"({ "name": "NoTower", "from": "ships/Shun" })");
    game.Data("templates/NoHull.json",
              R"({ "name": "NoHull", "ShipRenderSettings": {}, "EngineSteamRenderSettings": {} })");
    game.data.mortarPrefab = The<Templates>().Get("NoTower");
    game.data.ramPrefab = The<Templates>().Get("NoHull");
    game.data.pyroPrefab = The<Templates>().Get("ships/looks/Pyro");
    auto& source = game.Sea().SourceOf(Side::First);
    for (const char* kind : {"mortar", "ram", "pyro", "aerocarrier", "raft"})
        CHECK(!source.Spawn({}, kind, Side::First));
    for (const char* name : {"NoTower", "NoHull", "Pyro"})
        CHECK(TakeErrors(name) == 1);

    // Fills the kind up to its limit, so the next one is refused.
    for (int i = 0; i < SourceShips::mostOfOneKind; ++i)
        REQUIRE(source.Spawn({}, "kamikaze", Side::First));
    CHECK(!source.Spawn({}, "kamikaze", Side::First));

    // Unlike `Spawn`, `Create` falls back to a shun for an unknown kind.
    CHECK(source.Create(Side::First, {}, "raft")->Kind() == "shun");
    // Compares addresses: the lookup must hand out the record itself, not a copy.
    CHECK(game.data.GetCaptureData("frig") == &game.data.frig.capturerData);
    for (const char* kind : {"Shun", "kamikaze", "aerocarrier"})
        CHECK(!game.data.GetCaptureData(kind));
}

TEST_CASE("lives from the pools leave nothing behind, and nor do the factories") {
    OpenSeaGame game;
    game.step = 0.1;
    const auto round = [&] {
        std::vector<Ref<BaseShip>> fleet;
        for (const auto& recipe : ShipRecipe::All())
            fleet.push_back(
                game.Launch(recipe.kind, Side::First, static_cast<float>(fleet.size()) * 0.6f - 3.6f));
        // Longer than the 1.5 s rise, so that the hits below land on ships that can be hurt.
        game.Seconds(2.5);
        for (const auto& ship : fleet) {
            game.Hit(ship, 1, 0, "flame");
            game.Hit(ship, 1);
        }
        game.Seconds(0.5);
        for (const auto& ship : fleet)
            ship->Die();
        game.Seconds(4);
        return std::pair(Census::Take().ToString(), ObjectCollect::Gets().size());
    };
    // The first round fills the pools and the second gives the baseline. Every later round must
    // end with the same census, so even one object leaked per round shows up.
    round();
    const auto settled = round();
    for (int i = 0; i < 4; ++i)
        CHECK(round().first == settled.first);
    CHECK(round().second == settled.second);

    const auto model = game.Launch("linkor", Side::First)->Transform();
    game.Drain();
    // The reference turns null once draining the pools has destroyed the node.
    CHECK(!model);
    CHECK(!The<Scene>().Find("Shun(Clone)"));
}

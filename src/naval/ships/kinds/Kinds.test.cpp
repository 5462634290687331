/*
 * Whole ships are launched into a small sea and run for some seconds, after which their position,
 * health and side are checked. Most cases set `Hulk` ships in the way as targets that serve one
 * side. Ships of the first side sail towards greater z and those of the second towards smaller z,
 * which gives the signs in the checks. Several cases launch a ship again after it has sunk, to
 * prove that nothing of its former life goes on.
 */
#include "battle/strikes/ReceiveDisaster.h"
#include "battle/troops/capture/CapturerColony.h"
#include "naval/ships/aboard/CapturerShip.h"
#include "naval/ships/boarding/BoardingCrewComponent.h"
#include "naval/ships/kinds/ShipLinkor.h"
#include "naval/ships/views/GunLooks.h"
#include "naval/weapons/harpoon/PullComponent.h"
#include "testing/Near.h"
#include "testing/OpenSeaGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

TEST_CASE("a shun stops beside an enemy and sails on when that is sunk; a corvette passes") {
    OpenSeaGame game;
    const auto hulk = game.Hulk(Side::Second, 0, -1);
    // They pass the hulk on either side, 1.8 away from its line, so neither has to steer round it.
    const auto shun = game.Put("shun", Side::First, -1.8f, -3),
               corvette = game.Put("corvette", Side::First, 1.8f, -3);
    game.Seconds(8);
    CHECK(std::abs(game.At(shun).z + 1) < 1);
    CHECK(game.At(corvette).z > 2);
    CHECK(hulk->Health01() < 0.9f);
    hulk->Die();
    game.Seconds(4);
    CHECK(game.At(shun).z > 0.3f);
}

TEST_CASE("a ship that rests before the shore stays there when an enemy beside it is sunk") {
    OpenSeaGame game;
    game.data.shun.capturerData.distanceView = 0; // Else it would strike at once, and heed nothing else.
    const auto shun = game.Put("shun", Side::First, -1.8f, 2);
    game.Seconds(8);
    // The hulk is put at the very z where the ship came to rest, so that it lies right beside it.
    const Vec3 rest = game.At(shun);
    const auto hulk = game.Hulk(Side::Second, 0, rest.z);
    game.Seconds(3);
    hulk->Die();
    game.Seconds(4);
    CHECK(game.At(shun) == Near(rest, 0.01f));
}

TEST_CASE("every kind that takes colonies comes to rest before the shore and strikes it, but for two") {
    for (const std::string kind : {"shun", "occupier", "ironclad", "corvette", "pyro", "boarding", "linkor",
                                   "aerocarrier", "frig", "mortar"}) {
        CAPTURE(kind);
        OpenSeaGame game;
        // A coarser step than the default keeps the ten long runs short.
        game.step = 0.05;
        int strikes = 0;
        The<Scene>()
            .Find("NearShore")
            ->Get<ReceiveDisaster>()
            ->onAttack.Add(game,
                           [&](const DisasterAttack& attack) { strikes += attack.side == Side::Second; });
        // The mortar starts farther from the shore, as it stops farther off.
        const auto ship = game.Put(kind, Side::Second, 0, kind == "mortar" ? -1 : -2.5f);
        game.Seconds(9);
        const Vec3 before = game.At(ship);
        game.Seconds(2);
        // The two exceptions are separate: the mortar does not strike the shore, and the frig
        // strikes but is still moving when the others rest.
        CHECK((strikes > 0) == (kind != "mortar"));
        CHECK((game.At(ship) == Near(before, 0.01f)) == (kind != "frig"));
        CHECK(game.At(ship).z > -5.7f);
    }
}

TEST_CASE("a tower that is sunk while it reloads fires again and again in its next life") {
    for (const char* kind : {"linkor", "mortar"}) {
        CAPTURE(kind);
        OpenSeaGame game;
        // Without speed the ships stay where they were launched, with the hulk in range in both
        // lives.
        game.data.linkor.engineData.speedMove = game.data.mortar.engineData.speedMove = 0;
        const auto hulk = game.Hulk(Side::Second, 1, -2.2f);
        const auto ship = game.Launch(kind, Side::First);
        int shots = 0;
        ship->Transform()->GetInChildren<GunRecoil>()->onFire.Add(game, [&] { ++shots; });
        REQUIRE(game.Until([&] { return shots == 1; }));
        ship->Die();
        game.Seconds(game.sunk);
        const float health = hulk->HealthAmount();
        // The pool has to return the same object, or the counter subscribed above would not hear
        // the second life.
        REQUIRE(game.Launch(kind, Side::First) == ship);
        // The count goes on from 1, so two more shots are needed. A single one would not show that
        // the tower reloads again.
        CHECK(game.Until([&] { return shots == 3; }));
        CHECK(hulk->HealthAmount() < health);
    }
}

TEST_CASE("a mortar's shell that misses comes back to its pool") {
    OpenSeaGame game;
    const auto hulk = game.Hulk(Side::Second, 0, -1.5f);
    game.Launch("mortar", Side::First);
    REQUIRE(game.Until([] { return static_cast<bool>(The<Scene>().Find("Bombshell(Clone)")); }));
    // With its target sunk while the shell is in the air, there is nothing left for it to hit.
    hulk->Die();
    CHECK(game.Until([] { return !The<Scene>().Find("Bombshell(Clone)"); }, 5));
}

TEST_CASE("a linkor's tower turns to the enemy while the ship still rises, and back when he is gone") {
    OpenSeaGame game;
    game.data.linkor.engineData.speedMove = 0;
    const auto hulk = game.Hulk(Side::Second, -2.5f, 0.55f);
    const auto linkor = game.Put("linkor", Side::First, 0, 0).As<ShipLinkor>();
    game.Seconds(1.3);
    CHECK(linkor->Direction01() > 0.8f);
    hulk->Die();
    game.Seconds(4);
    // Zero is the tower's place of rest, to which it must return once the target is gone.
    CHECK(std::abs(linkor->Direction01()) < 0.05f);
}

TEST_CASE("a kamikaze blows up near an enemy or when it is sunk, and hurts friends too") {
    OpenSeaGame game;
    const auto enemy = game.Hulk(Side::Second, 0, 0), mate = game.Hulk(Side::First, 1.4f, -1.5f),
               far = game.Hulk(Side::Second, -3, 0);
    const auto boat = game.Put("kamikaze", Side::First, 0, -3);
    // What the enemy is expected to lose. The test body runs anew for each subcase, so a change
    // made in one does not reach the next.
    float harm = 70;
    SUBCASE("near an enemy") {
        REQUIRE(game.Until([&] { return boat->IsDie(); }));
        // Full health shows that it died by its own charge and not by fire from the enemy.
        CHECK(boat->Health01() == 1);
    }
    SUBCASE("sunk") {
        // Sinks it on its way, before it has come near enough to the enemy to go off by itself.
        REQUIRE(game.Until([&] { return game.At(boat).z > -1.8f; }));
        game.Hit(boat, 100);
    }
    SUBCASE("a victim that is gone before the blast reaches it is skipped") {
        REQUIRE(game.Until([&] { return boat->IsDie(); }));
        // The boat is dead by now but the blast has not yet done its harm, so the victim vanishes
        // in between. The mate must still be hurt.
        game.Frames(2);
        enemy->Destroy();
        harm = 0;
    }
    game.Seconds(1);
    CHECK(enemy->HealthAmount() == 300 - harm);
    CHECK(mate->HealthAmount() == 300 - 70);
    CHECK(far->HealthAmount() == 300);
}

TEST_CASE("a ram strikes a ship once, lands, and takes only the cannon with it") {
    OpenSeaGame game;
    const auto hulk = game.Hulk(Side::Second, 0, 4);
    const auto cannon = game.Sea().Fortify(Side::Second, 1);
    const auto ram = game.Put("ram", Side::First, 0, 1.5f);
    int reported = 0;
    cannon->onDie.Add(game, [&] { ++reported; });
    REQUIRE(game.Until([&] { return game.At(ram).z > 5.4f; }));
    const float rammed = hulk->HealthAmount();

    SUBCASE("by its own fuse") {
        // Of 300 about 90 are lost, which is one strike; a second would leave about 120.
        CHECK(rammed == doctest::Approx(210).epsilon(0.08));
        CHECK(game.Until([&] { return ram->IsDie(); }, 2));
        game.Seconds(2);
        CHECK(reported == 1);
        CHECK(!cannon->Transform()->ActiveSelf());
        CHECK(hulk->HealthAmount() > rammed - 20);
    }
    SUBCASE("a fuse that was lit does not burn on in the next life") {
        // Set before the launch, because the ship copies the length of its fuse when it is built.
        game.Sea().SourceOf(Side::First).data.ram.dalyKillAfterLanding = 4;
        const auto slow = game.Put("ram", Side::First, -3, 5.3f);
        game.Seconds(2.5);
        slow->Die();
        game.Seconds(game.sunk);
        REQUIRE(game.Launch("ram", Side::First) == slow);
        // The old fuse had burned for up to 2.5 of its 4 seconds, so these 3, with the time of
        // sinking, would have been enough to finish it.
        game.Seconds(3);
        CHECK(!slow->IsDie());
    }
}

TEST_CASE("a repair ship follows its friend, and mends those within reach but no other repair ship") {
    OpenSeaGame game;
    const auto master = game.Put("occupier", Side::First, 0, -2.5f), far = game.Hulk(Side::First, 4, 3);
    const auto mender = game.Launch("remtoksmall", Side::First),
               other = game.Launch("remtoksmall", Side::First, 1);
    game.Seconds(game.risen);
    // The hulk falls from 300 to 260 and the other repair ship to 20. Both figures must still
    // stand at the end, while the friend in reach is mended fully.
    for (const auto& ship : {master, far, other})
        game.Hit(ship, 40);
    game.Seconds(8);
    CHECK(game.At(mender).z > -2.5f);
    CHECK(master->Health01() == 1);
    CHECK(far->HealthAmount() == 260);
    CHECK(other->HealthAmount() == 20);

    CHECK(mender->Transform()->FindBelow("Beam(Clone)"));
    master->Die();
    // Checked without a frame in between: the beam has to go in the same call that kills the
    // friend.
    CHECK(!mender->Transform()->FindBelow("Beam(Clone)"));
    CHECK(game.Until([&] { return game.At(mender).z < -4.5f; }, 15));
}

TEST_CASE("a boarding ship holds and tows its catch until that changes sides, or it lets go") {
    OpenSeaGame game;
    const auto prey = game.Put("occupier", Side::Second, 2.2f, 1);
    const auto boarder = game.Put("boarding", Side::First, 0, -1);
    const auto isTowed = [&] { return prey->GetEntity().IsComp<PullComponent>(); };
    REQUIRE(game.Until(isTowed));
    game.Seconds(2.5);
    // The prey started at x = 2.2, so it has been pulled towards the boarder, who started at 0.
    CHECK(game.At(prey).x < 1.6f);
    CHECK(game.CrewOf(prey) == doctest::Approx(20).epsilon(0.1));

    // The direction in which the prey sails once it is free: down the z axis for its old side, up
    // for its captor's.
    float heading = -1;
    SUBCASE("taken") {
        CHECK(game.Until([&] { return prey->GetSide() == Side::First; }, 3));
        CHECK(game.CrewOf(prey) == 40);
        heading = 1;
    }
    SUBCASE("the boarder is sunk") {
        boarder->Die();
        // A ship that is sinking stays active for a while, so the tow must be ended by its death
        // and not by its being switched off.
        CHECK(boarder->IsActive());
    }
    SUBCASE("the boarder is destroyed") {
        boarder->Destroy();
    }
    // Gives the release a moment to take effect before the tow is checked.
    game.Frames(2);
    CHECK(!isTowed());
    const float z = game.At(prey).z;
    game.Seconds(6);
    CHECK((game.At(prey).z - z) * heading > 1);
}

TEST_CASE("boarders who go from one deck straight to another leave no fight behind") {
    OpenSeaGame game;
    const auto crew = game.Put("boarding", Side::First, 0, -4)->GetEntity().FindComp<BoardingCrewComponent>();
    Entity &first = game.Hulk(Side::Second, -3, 3)->GetEntity(),
           &second = game.Hulk(Side::Second, 3, 3)->GetEntity();
    crew->Update(first);
    CHECK(first.IsComp<CrewMakeBoardingComponent>());
    // Called with no pause or reset between the decks, so this one call has to end the first fight
    // and begin the second.
    crew->Update(second);
    CHECK(!first.IsComp<CrewMakeBoardingComponent>());
    CHECK(second.IsComp<CrewMakeBoardingComponent>());
}

TEST_CASE(
    "a capturer of ships strikes at the enemy's ships round it, more often than its pool holds strikes") {
    OpenSeaGame game;
    const auto own = game.Hulk(Side::First, 0, 0), enemy = game.Hulk(Side::Second, -2, -1);
    int strikes = 0, finished = 0;
    enemy->Transform()
        ->Find("SurfaceShell")
        ->Add<ReceiveDisaster>()
        ->onAttack.Add(game, [&](const DisasterAttack&) { ++strikes; });
    CapturerShipData data{game.data.shun.capturerData, {3}};
    data.viewParts = {"bodyship"};
    // At one strike in 0.1 seconds, 5 seconds leave room for about 50; more than 30 can be reached
    // only if used strikes return to the pool.
    data.intervalDisaster = 0.1f;
    const auto capturer = Make<CapturerShip>(own->Transform(), data, Side::First);
    capturer->onFinishCapture.Add(game, [&] { ++finished; });
    capturer->Activate(Side::First);
    game.Seconds(5);
    CHECK(strikes > 30);
    // With the only enemy gone the capture has to end, and to report it once and not in every
    // frame.
    enemy->Die();
    game.Seconds(2);
    CHECK(finished == 1);
}

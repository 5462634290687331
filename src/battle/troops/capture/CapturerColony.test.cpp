/*
 * Plays a capture through in a battle, from the first strike to the march past the colony, then
 * checks the ray geometry and the perk's type on capturers that are never activated.
 */
#include "battle/troops/capture/CapturerColony.h"

#include "battle/ISpace.h"
#include "battle/strikes/ReceiveDisaster.h"
#include "testing/Near.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

TEST_CASE("a troop strikes at a foreign colony every two seconds until that is its own, and marches on") {
    TroopField game;
    Dummy colony(Side::Second, {0, 0, 2}, "colonywall");
    std::vector<DisasterAttack> strikes;
    colony.node->Add<ReceiveDisaster>()->onAttack.Add(game,
                                                      [&](const auto& strike) { strikes.push_back(strike); });
    const auto troop = game.Send(TroopKind::TROOP1, Side::First, 0);

    REQUIRE(game.Until([&] { return !strikes.empty(); }));
    CHECK(troop->CaptureColony()->IsCapturing());
    CHECK(strikes[0].side == Side::First);
    CHECK(strikes[0].amountDamage == troop->Data().capturerData.disasterData.damage);
    const float halted = game.PlaceOf(troop).z;
    // Strikes follow the first one after about 2 and 4 seconds, which makes three, and the troop
    // must not have moved meanwhile.
    game.Seconds(4.2);
    CHECK(strikes.size() == 3);
    CHECK(game.PlaceOf(troop).z == halted);

    colony.side = Side::First;
    // Two seconds give the capturer another look, at which the colony is no longer foreign.
    game.Seconds(2);
    CHECK(!troop->CaptureColony()->IsCapturing());
    colony.node.reset();
    game.Seconds(4);
    CHECK(strikes.size() == 3);
    CHECK(game.PlaceOf(troop).z > halted + 0.5f);
}

TEST_CASE("a capturer finds where its rays meet a turned box, and refuses a foreign perk") {
    struct Island : ISpace {
        // Turned by 45 degrees, the box points an edge at the origin, √2 from its centre, so its
        // nearest point is at z = -3 + √2.
        OrientedBox box{{0, 0, -3}, {1, 1, 1}, Math::Euler({0, 45, 0})};
        int ID() const override { return 1; }
        OrientedBox WalkSize() const override { return box; }
        OrientedBox Dimensions() const override { return box; }
    } island;

    HeadlessGame game;
    // Ahead is opposite for the two sides, so only the second side's ray meets the box; the first
    // gets the far point.
    CapturerColony red(Node::Create("Red"), {}, Side::Second), blue(Node::Create("Blue"), {}, Side::First);
    CHECK(red.NearColonyPos(island) == Near(Vec3(0, 0, -3 + std::sqrt(2.f))));
    CHECK(blue.NearColonyPos(island) == Vec3(9000));

    red.AddPerk(DamagePerk::Data{});
    CHECK(TakeErrors("Invalid perk data type for Disaster") == 1);
}

/*
 * Plays through the life of a colony in a test scene: strikes, falls, surrender, additions,
 * previews and repair. Every case sets up its own ColonyField and takes a number of houses from
 * it. Where soldiers, timers or repair are involved, game time has to run before the outcome can
 * be checked. Damage is mostly read as the health each house has lost, in the order the houses
 * were built and not by distance.
 */
#include "battle/sides/buildings/BuildingsManager.h"

#include "battle/sides/ViewBattlefield.h"
#include "battle/strikes/Disaster.h"
#include "battle/strikes/ReceiveDisaster.h"
#include "testing/ColonyField.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

constexpr Vec3 leftOfTheLine{-3.2f, 0.2f, -4.85f};

std::vector<float> Wounds(const BuildingsManager& manager) {
    std::vector<float> wounds;
    for (const auto& building : manager.Buildings())
        wounds.push_back(building->Health.Max.Get() - building->Health.Amount.Get());
    return wounds;
}

} // namespace

// The columns are places 20 to 24. A strike of 100 makes two shares of 50 for three houses, and
// the third nearest is place 23, so the fourth column is hurt and the third is not. At 99 there is
// a single share, which two houses take whole.
TEST_CASE("a strike reaches the nearest buildings, one more than it has shares") {
    // From the left, the places stand in the order 20, 21, 23, 22, 24.
    const std::pair<float, std::vector<float>> cases[] = {{30, {30, 0, 0, 0, 0}},
                                                          {99, {99, 99, 0, 0, 0}},
                                                          {100, {50, 50, 0, 50, 0}},
                                                          {150, {50, 50, 50, 50, 0}},
                                                          {600, {150, 150, 150, 150, 150}}};
    for (const auto& [damage, wounds] : cases) {
        // A new field for each strike, so that wounds do not add up from case to case.
        ColonyField game;
        const auto houses = game.Houses(5);
        houses->Damage({leftOfTheLine, Side::Second, damage});
        game.Seconds(2);
        CHECK(Wounds(*houses) == wounds);
    }
}

TEST_CASE("a soldier carries one strike at a time, and the others land at once") {
    ColonyField game;
    const auto houses = game.Houses(3);
    std::vector<float> reported;
    houses->onChangedHealth.Add(game, [&](float health) { reported.push_back(health); });

    // Less than a share, so one house is the target; the soldier is still on his way when the
    // wounds are read.
    houses->Damage({leftOfTheLine, Side::Second, 25});
    CHECK(Wounds(*houses)[0] == 0);
    // The only soldier is busy, so this one lands without him.
    houses->Damage({leftOfTheLine, Side::Second, 10});
    CHECK(Wounds(*houses)[0] == 10);
    game.Seconds(2);
    // Three houses of 300 less 35 leave 865. There is one report, because a strike that lands
    // without a soldier raises none.
    CHECK(reported == std::vector{865.f});

    // The wound stays at 35 right after the strike, which shows that the soldier was idle again
    // and carries this one too.
    houses->Damage({leftOfTheLine, Side::Second, 25});
    CHECK(Wounds(*houses)[0] == 35);
}

TEST_CASE("houses burn, fall and change sides, and the colony goes with the last") {
    ColonyField game;
    const auto houses = game.Houses(2);
    auto& first = *houses->Buildings()[0];
    const auto shows = [&](const char* part) {
        return first.Transform()->FindBelow(part, Among::All)->ActiveSelf();
    };
    // With two houses on places 20 and 21, the place 22 is unused and switched off.
    CHECK_FALSE(game.colony->Find("Buildings/House22")->ActiveSelf());

    CHECK(first.Capture(Side::Second, 150) == 0);
    CHECK((shows("Model") && shows("Fire") && !shows("Blaze") && !shows("Ruin")));
    // 150 health was left, and 150 less 180 is -30.
    CHECK(first.Capture(Side::Second, 180) == -30);
    CHECK((!shows("Model") && !shows("Fire") && shows("Ruin")));
    CHECK(ViewBattlefield::Buildings(Side::Second).size() == 1);
    CHECK(houses->CountDestroyed() == 1);
    CHECK(houses->MyTeam.Side.Get() == Side::First);

    houses->SetHealthForTutorial();
    // Too small for a whole share, so it reaches one house. The first is already held by the
    // striker and is passed over, so the 5 fall on the second, which has just 5 left.
    houses->Damage({leftOfTheLine, Side::Second, 5});
    game.Seconds(2);
    CHECK(houses->MyTeam.Side.Get() == Side::Second);
}

TEST_CASE("a colony surrenders house by house, and not after its end") {
    ColonyField game;
    auto houses = game.Houses(5);
    std::vector<int> fallen;
    houses->onChangedSideBuilding.Add(game, [&](int place) { fallen.push_back(place); });
    houses->Capitulation(Side::Second);
    // Houses go at 0, 0.4 and 0.8 seconds; the fourth would follow at 1.2.
    game.Seconds(0.9);
    CHECK(fallen == std::vector{20, 21, 22});

    houses->Damage({leftOfTheLine, Side::Second, 25});
    // The colony ends while a soldier is under way and two surrenders are pending; none of them
    // may act on it afterwards.
    houses.reset();
    game.Seconds(3);
    CHECK(fallen.size() == 3);
    CHECK(ViewBattlefield::Buildings(Side::First).empty());
}

TEST_CASE("a place or a kind that the colony does not know is left empty") {
    ColonyField game;
    const auto houses = game.Houses(1);
    // Here the place exists and the kind does not; in the next call it is the other way round.
    // Each logs one error.
    houses->AddBuilding(21, "Palace");
    houses->AddBuilding(99, "Building1");
    CHECK(TakeErrors("cannot put") == 2);
    // Place 20 already has a house, which is replaced, so the count ends at two and not three.
    houses->AddBuilding(20, "Building1");
    houses->AddBuilding(21, "Building1");
    CHECK(houses->Count() == 2);
}

TEST_CASE("a building that is put on a ruin, or shown again after a preview, is whole") {
    ColonyField game;
    const auto houses = game.Houses(2);
    const auto site = game.colony->Find("Buildings/House20/Site");
    const auto shows = [&](const char* part) { return site->Find(part)->ActiveSelf(); };
    // More than the full health, so the place shows its ruin before the new house is put there.
    houses->Buildings()[0]->Capture(Side::Second, 1000);
    houses->AddBuilding(20, "Building1");
    CHECK((shows("Model") && !shows("Ruin")));

    houses->ShowPreviewBuilding(20, "Building1");
    CHECK((!shows("Model") && shows("Preview")));
    houses->HidePreviewBuilding();
    CHECK((shows("Model") && !shows("Preview")));
}

TEST_CASE("a repair takes lost buildings back until it is stopped") {
    ColonyField game;
    const auto houses = game.Houses(2);
    auto& first = *houses->Buildings()[0];
    // Fells the first house and answers who holds it 1.1 seconds later.
    const auto holderAfterCapture = [&] {
        first.Capture(Side::Second, 1000);
        game.Seconds(1.1);
        return first.Team.Side.Get();
    };
    houses->StartRepair();
    CHECK(holderAfterCapture() == Side::First);
    // A second round shows that the repair goes on after it has won a house back.
    CHECK(holderAfterCapture() == Side::First);
    houses->StopRepair();
    CHECK(holderAfterCapture() == Side::Second);
}

TEST_CASE("a thrown strike hurts a colony only where it lands on the line") {
    ColonyField game;
    const auto houses = game.Houses(3);
    const auto strike =
        Make<Disaster>(Make<DisasterRender>(game.Spawn("sides/Strike")), DisasterData{0.5f, 20}, Side::None);
    int released = 0;
    strike->onRelease.Add(game, [&] { ++released; });
    // Throws the same strike again each time, so the wounds of the first house add up over the
    // calls.
    const auto woundAfter = [&](Vec3 target, Disaster::Perk perk) {
        strike->Activate({target.x, 0.2f, -3.85f}, Side::Second);
        strike->MoveTo(target, [&] { strike->Deactivate(); }, perk);
        game.Seconds(3);
        return Wounds(*houses)[0];
    };

    const DisasterPowerPerk doubling({.amountMult = 2, .duration = 5});
    CHECK(woundAfter(leftOfTheLine, doubling) == 20);
    // This target is off the line, so the wound stays at 20.
    CHECK(woundAfter({-3.2f, 0.2f, -4.5f}, {}) == 20);
    CHECK(woundAfter(leftOfTheLine, doubling) == 60);
    // The throw that missed is released as well.
    CHECK(released == 3);
}

/*
 * Checks the factory against a small spawn zone: which squads it builds and where, what it lists,
 * what goes away with it, and how it answers an unknown kind or a missing zone. Each case sets up
 * its own `TroopField`.
 */
#include "battle/troops/SourceTroops.h"

#include "battle/troops/components/CrewComponent.h"
#include "battle/troops/warriors/MasterWarriors.h"
#include "engine/animation/Animator.h"
#include "foundation/registry/ObjectCollect.h"
#include "testing/Near.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

using namespace TroopKind;

namespace {

// The height of 0.2 and the half turn make a troop that ignores its zone stand out.
constexpr auto zoneOfRed = R"({ "position": [0, 0.2, 3], "rotation": [0, 180, 0], "layer": "Ignore",
    "BoxCollider": { "size": [6, 2, 2] },
    "PeopleResourceSettings": { "subPeoplePrefab": "@sides/people/Token", "count": 3 },
    "SourceShipsRenderSettings": { "peopleResourceSettings": "." } })";

} // namespace

TEST_CASE("the factory builds every kind at the height and with the facing of its zone") {
    TroopField game;
    SourceTroops factory(game.Build(zoneOfRed), game.data);
    CHECK(factory.Area().Size() == Near(Vec3(6, 2, 2)));

    for (const auto& [kind, figures] : {std::pair("troop1", 6),
                                        {"troop2", 9},
                                        {"Troop3", 6},
                                        {"troop4", 4},
                                        {"troop5", 9},
                                        {"troop6", 1}}) {
        CAPTURE(std::string(kind));
        // The height of 100 must give way to the zone's 0.2, and "Troop3" must be found in spite
        // of its capital, as `Spawn` lowers the word first.
        const auto troop = factory.Spawn({1, 100, 3}, kind, Side::Second);
        CHECK(troop->Warriors()->Count() == figures);
        CHECK(troop->WalkSize().center == Near(Vec3(1, 0.2f, 3)));
        CHECK(troop->Transform()->Forward() == Near(-Math::forward));
        // A longer stroke would keep the squad from marching on.
        CHECK(troop->Transform()->Parent()->GetInChildren<Animator>()->ClipLength("attack") <= 0.5f);
    }

    CHECK(!factory.Spawn({}, "dragon", Side::Second));
    const auto unknown = factory.Create(Side::Second, {}, "dragon");
    CHECK(unknown->Kind() == TROOP1);
    // It was built but not activated, and so still counts as dead.
    CHECK(unknown->IsDie());
    CHECK(!game.data.GetCaptureData("dragon"));
}

TEST_CASE("the factory lists the living by kind, and takes them all away at its end") {
    TroopField game;
    auto factory = Make<SourceTroops>(game.Build(zoneOfRed), game.data);
    // The catapult is first in time but last by kind, so the list below shows the sorting.
    const auto catapult = factory->Spawn({0, 0, 3}, TROOP6, Side::Second);
    const auto militia = factory->Spawn({2, 0, 3}, TROOP1, Side::Second);
    const auto fallen = factory->Spawn({4, 0, 3}, TROOP1, Side::Second);
    // The dead troop leaves the listing at once, yet the factory owns it while its figures fall.
    // Three seconds later the reference is empty.
    fallen->Die();
    CHECK(factory->GetTroops() == std::vector<Ref<ITroop>>{militia, catapult});
    game.Seconds(3);
    CHECK(!fallen);

    // The two squads that still live must go with their factory, from the registry as well as from
    // the scene.
    factory.reset();
    CHECK(!ObjectCollect::Get<ITroop>());
    CHECK(!The<Scene>().Find("Warrior1a"));
}

TEST_CASE("a factory without a zone says so and builds nothing") {
    TroopField game;
    SourceTroops factory({}, game.data);
    // This error comes from the constructor; the refused `Spawn` after it just returns null.
    CHECK(TakeErrors("Null spawn object for troop") == 1);
    CHECK(!factory.Spawn({}, TROOP1, Side::First));
}

TEST_CASE("a burst of people takes the place of the last one") {
    TroopField game;
    SourceTroops factory(game.Build(zoneOfRed), game.data);
    factory.SpawnResource({0, 0, 1});
    factory.SpawnResourceScreen({200, 300});
    game.Frames();
    // The zone asks for 3 tokens a burst. If the first burst had stayed, there would be 6.
    CHECK(The<Scene>().Find("Canvas")->ChildCount() == 3);
}

TEST_CASE("a troop that is sent out has its whole crew") {
    TroopField game;
    game.Tune(TROOP1, [](TroopData& militia) { militia.crewData = {2, 5}; });
    const auto crew = game.Send(TROOP1, Side::First, 0)->GetEntity().FindComp<CrewComponent>();
    // Of the two tuned numbers 5 is the `maxAmount`, to which `Spawn` fills the crew.
    CHECK(crew->state.currentAmount == 5);
}

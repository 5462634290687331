/*
 * Checks the registry's searches by kind and by place, its events and its ownership. The fixtures
 * register themselves on construction, and the registry is a global of the game, so each case
 * makes its own `HeadlessGame` first. The last case makes random changes and compares the search
 * by place with a plain walk over everything.
 */
#include "foundation/registry/ObjectCollect.h"

#include "engine/core/Random.h"
#include "foundation/entity/Contracts.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Thing : Tracked {
    // Runs while a `Squad` is still only a `Thing`, so its kind can't be settled at registration,
    // only when it is looked for.
    Thing() { ObjectCollect::Registry(*this); }
};

struct Squad : Thing, ITransform {
    OwnNode node = Node::Create("Squad");
    Ref<Node> Transform() const override { return node; }
};

} // namespace

TEST_CASE("the registry finds by kind, in order, also what registered while it was half built") {
    HeadlessGame game;
    CHECK_FALSE(ObjectCollect::Get<ITransform>());
    Thing stone;
    Squad first, second;
    CHECK(ObjectCollect::Get() == &stone);
    CHECK(ObjectCollect::Gets<Squad>() == std::vector<Ref<Squad>>{first, second});
    CHECK(ObjectCollect::Get<ITransform>([&](ITransform& other) { return &other != &first; }) == &second);

    int left = 0;
    The<ObjectCollect>().onUnregistry.Add(game, [&](Tracked&) { ++left; });
    ObjectCollect::Registry(first);
    ObjectCollect::Unregistry(first);
    ObjectCollect::Unregistry(game);
    // The list was stone, first, second, first; unregistering took out the earlier entry of
    // `first`, and the later one remains.
    CHECK(ObjectCollect::Gets<Squad>() == std::vector<Ref<Squad>>{second, first});
    // Raised for `game` as well, which was never registered.
    CHECK(left == 2);

    ObjectCollect::Clear();
    ObjectCollect::Unregistry(stone);
    CHECK(ObjectCollect::Gets().empty());
    // Still 2, because clearing dropped the handler before `stone` was unregistered.
    CHECK(left == 2);
}

TEST_CASE("a filter may empty the registry that asks it") {
    HeadlessGame game;
    std::array<Thing, 40> things;
    int asked = 0;
    ObjectCollect::Gets<Thing>([&](Thing&) {
        ObjectCollect::Clear();
        return ++asked > 0;
    });
    // The walk over 40 things must end after the first, as the filter has emptied the list under
    // it.
    CHECK(asked == 1);
}

TEST_CASE("the registry keeps what has no other owner until it is unregistered") {
    HeadlessGame game;
    const auto kept = ObjectCollect::Registry(Make<Tracked>());
    game.Frames();
    REQUIRE(kept);
    ObjectCollect::Unregistry(*kept);
    CHECK_FALSE(kept);
}

TEST_CASE("a search by place answers what asking everybody would, whatever happened since the last") {
    HeadlessGame game;
    auto& random = The<Random>();
    const auto somewhere = [&] { return random.InsideUnitSphere() * 20.f; };
    const auto cart = Node::Create("Cart");
    std::vector<Owned<Squad>> squads(60);
    size_t found = 0;

    for (int round = 0; round < 2000; ++round) {
        auto& squad = random.Pick(squads);
        // An empty place, or a squad that lost its node, is always refilled with a new squad.
        switch (squad && squad->node ? random.Range(0, 12) : 0) {
        case 0:
            squad = Make<Squad>();
            break;
        case 1:
            ObjectCollect::Unregistry(*squad);
            break;
        case 2:
            // May register a squad a second time, and both searches must then list it twice.
            ObjectCollect::Registry(*squad);
            break;
        case 3:
            squad->node->SetParent(cart, Keep::Local);
            break;
        case 4:
            // Moves every squad attached to the cart without touching their own nodes.
            cart->SetPosition(somewhere());
            break;
        case 5:
            // A squad without a node has no place, so neither search may find it.
            squad->node.reset();
            break;
        case 6:
            squad->node->SetActive(!squad->node->ActiveSelf());
            break;
        case 7:
            game.Frames();
            break;
        default:
            squad->node->SetPosition(somewhere());
        }
        // Every 50th round takes a huge box that holds everything, the others a small one.
        const Bounds box{somewhere(), Vec3(round % 50 ? 9 : 1e30f)};
        std::vector<Ref<Squad>> byPlace;
        ObjectCollect::GetIn<Squad>(box, [&](Squad& squad) {
            byPlace.emplace_back(squad);
            // Refusing each squad makes the search go on, so that it shows all it would find, in
            // order.
            return false;
        });
        REQUIRE(byPlace == ObjectCollect::Gets<Squad>([&](Squad& other) {
                    return other.node && box.Contains(other.node->Position());
                }));
        found += byPlace.size();
    }
    // Guards against a comparison of empty lists: there must be more than one hit a round on
    // average.
    CHECK(found > 2000);
}

/*
 * Checks the object collection, the message list and the store lookup under a headless game. The
 * tests of the walk register members whose callbacks change the collection or read messages while
 * it is being walked, and then call `GameData::Update` to run one step.
 */
#include "player/GameData.h"

#include "app/store/Store.h"
#include "naval/combat/GridLevel.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

// Its step is a callback that receives the member itself, so a lambda can take its own member out
// of the collection.
struct Member : Tracked, Collection::IUpdate {
    std::function<void(Member&)> step;

    explicit Member(std::function<void(Member&)> step = [](Member&) {}) : step(std::move(step)) {}
    void Update() override { step(*this); }
};

struct News {
    int number = 0;
};

} // namespace

TEST_CASE("an object is registered once, and only while it lives") {
    HeadlessGame game;
    Collection objects;
    int joined = 0;
    objects.onRegistry.Add(game, [&](Tracked&) { ++joined; });
    auto member = Make<Member>();
    objects.Registry(game);
    objects.Registry(*member);
    objects.Registry(*member);
    // One for the game and one for the member: the repeated registration raises no event.
    CHECK(joined == 2);
    CHECK(objects.Get<Member>() == member.get());
    member.reset();
    // Only the game is left, since registering by reference does not keep the member alive.
    CHECK(objects.Gets().size() == 1);
}

TEST_CASE("in one walk nobody is skipped: not after one that left or failed, and not a newcomer") {
    HeadlessGame game;
    auto& objects = The<GameData>().Objects;
    std::string steps;
    const auto leaver = objects.Registry(Make<Member>([&](Member& self) {
        objects.Unregistry(self);
        objects.Registry(Make<Member>([&](Member&) { steps += "n"; }));
        throw std::runtime_error("stumbled");
    }));
    objects.Registry(Make<Member>([&](Member&) { steps += "s"; }));
    The<GameData>().Update();
    // `s` runs although the member before it left and threw, and `n`, added during the walk, still
    // gets its turn in it.
    CHECK(steps == "sn");
    // The collection owned this member, so leaving it ended the member and emptied the handle.
    CHECK_FALSE(leaver);
    CHECK(TakeErrors("stumbled") == 1);
}

TEST_CASE("a message is seen by one step") {
    HeadlessGame game;
    auto& data = The<GameData>();
    int seen = 0;
    data.Objects.Registry(Make<Member>([&](Member&) {
        seen += data.Messages.Get<News>([](const News& news) { return news.number == 2; }) != nullptr;
    }));
    const auto shared = std::make_shared<News>(1);
    data.Messages.Registry(shared);
    data.Messages.Registry(shared);
    data.Messages.Add(News{2});
    // The shared message counts once despite two registrations, and `News{2}` is the second.
    CHECK(data.Messages.Count() == 2);
    data.Update();
    data.Update();
    // The first `Update` shows the message and then clears the list, so the second finds nothing.
    CHECK(seen == 1);
}

TEST_CASE("without a naval store the game's own serves, with the scene's choices before the files") {
    HeadlessGame game;
    game.Data("templates/screens/Plain.json", R"({"name": "Plain"})");
    game.Data("templates/screens/Fancy.json", R"({"name": "Fancy"})");
    game.Data("tuning/gridLevelTiny.json", R"({"Row": 2})");
    game.Build(R"({"name": "Store", "OrvikStore": {"gridLevel": "tuning/gridLevelTiny.json",
                   "screens": [{"name": "Fancy", "prefab": "@screens/Plain"}]}})");

    const auto store = The<GameData>().Store();
    CHECK(store->Screen("Plain")->name == "Plain");
    // The scene maps Fancy to the prefab Plain, and that wins over the file Fancy.json.
    CHECK(store->Screen("Fancy")->name == "Plain");
    CHECK_FALSE(store->Screen("Unknown"));
    CHECK(TakeErrors("Dont found prefab of the screen Unknown") == 1);
    store->GridLevel().Row += 1;
    // The file's 2 plus 1: both calls reach the same level, so a change to it lasts.
    CHECK(store->GridLevel().Row == 3);
}

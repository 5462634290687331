#include "foundation/entity/Counter.h"
#include "foundation/entity/Health.h"
#include "foundation/entity/TransformData.h"
#include "foundation/impact/ReceiveImpact.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Oar : ComponentEntityOf<Oar> {
    int strokes = 0;
    void Row() { ++strokes; }
};

struct Drum : ComponentEntity {
    Drum() { wait = 0.5f; }
};

} // namespace

TEST_CASE("components find their siblings until they are destroyed") {
    HeadlessGame game;
    Entity boat;
    const auto first = boat.Add<Oar>(), second = boat.Add<Oar>();
    const auto health = boat.Add<Health>(HealthData{5, 5, 0});
    CHECK(health->FindComp<Oar>() == first);
    CHECK(boat.FindCompAll<Oar>() == std::vector{first, second});
    CHECK(first->IsComp<Health>() == first);
    CHECK_FALSE(first->IsComp<Drum>());

    first->Destroy();
    CHECK(health->FindComp<Oar>() == second);
    boat.Destroy();
    CHECK_FALSE(second);
    CHECK_FALSE(boat.IsComp<Health>());
    CHECK_FALSE(Oar().IComp<Oar>());
}

TEST_CASE("a component steps from the next frame until it is stopped") {
    HeadlessGame game;
    Entity boat;
    const auto oar = boat.Add<Oar>()->Run(&Oar::Row);
    CHECK(oar->strokes == 0);
    game.Frames(3);
    CHECK(oar->strokes == 3);

    // Stopped and started within one frame, it must not row twice as fast.
    oar->Stop();
    oar->Run(&Oar::Row);
    game.Frames(3);
    CHECK(oar->strokes == 6);

    int beats = 0;
    const auto drum = boat.Add<Drum>();
    drum->Run([&] { ++beats; });
    game.Seconds(1.2);
    CHECK(beats == 3);
    drum->Stop();
    drum->Run([&] { ++beats; });
    game.Seconds(1.2);
    CHECK(beats == 3);
}

TEST_CASE("an entity may die inside the hit that one of its own components deals") {
    HeadlessGame game;
    auto boat = Make<Entity>();
    const auto health = boat->Add<Health>(HealthData{2, 2, 0});
    int deaths = 0;
    health->Amount.Subscribe(game, [&](float left) {
        if (left > 0)
            return;
        ++deaths;
        boat->Destroy();
        boat.reset();
    });
    boat->Add<Oar>()->Run([](Oar& oar) {
        oar.FindComp<Health>()->Decrease(1);
        oar.Row();
    });
    game.Frames(5);
    CHECK(deaths == 1);
    CHECK_FALSE(health);
}

TEST_CASE("a counter rounds only what a decrease leaves") {
    struct Case {
        float change, result;
    };
    for (const auto [change, result] : {Case{-2.5f, 8}, {-7.5f, 2}, {-10.5f, 0}, {0.5f, 10.5f}, {5, 12}}) {
        Counter counter({10, 12, 0});
        float asked = 0;
        counter.onIncrease.Add(counter, [&](float amount) { asked = amount; });
        counter.onDecrease.Add(counter, [&](float amount) { asked = -amount; });
        change > 0 ? counter.Increase(change) : counter.Decrease(-change);
        CHECK(counter.Amount.Get() == result);
        CHECK(asked == change);
    }
}

TEST_CASE("health stays within its bounds and tells of every hit") {
    Health health({25, 100, 0});
    CHECK(health.Amount01() == 0.25f);
    std::vector<float> told;
    health.Amount.Subscribe(health, [&](float amount) { told.push_back(amount); });
    health.Decrease(0.5f);
    health.Decrease(99);
    health.Decrease(1);
    health.Increase(500);
    CHECK(told == std::vector<float>{25, 24.5f, 0, 0, 100});
}

TEST_CASE("a filter overrules the mover") {
    HeadlessGame game;
    TransformData place(Node::Create("Boat"));
    place.filtersPos = [](Vec3 current, Vec3 wanted) { return Vec3(current.x, wanted.y, wanted.z); };
    place.NewPositionWithFilter({1, 2, 3});
    place.NewRotateWithFilter(Math::right);
    CHECK(place.transform->Position() == Vec3(0, 2, 3));
    CHECK(Math::Same(place.transform->Forward(), Math::right));
}

TEST_CASE("a hit learns which surface it struck, where there is one") {
    HeadlessGame game;
    const auto wall =
        game.Build(R"({"name": "Wall", "ReceiveImpact": {}, "MaterialObject": {"nameSurface": "stone"}})");
    const auto bare = game.Build(R"({"name": "Bare", "ReceiveImpact": {}})");
    game.Frames();
    ImpactData onWall, onBare;
    wall->Get<ReceiveImpact>()->onImpact.Raise(onWall);
    bare->Get<ReceiveImpact>()->onImpact.Raise(onBare);
    CHECK(onWall.materialObject2 == "stone");
    CHECK(onBare.materialObject2.empty());
}

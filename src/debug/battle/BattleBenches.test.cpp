#include "battle/sides/cards/DragHandler.h"
#include "battle/sides/people/People.h"
#include "battle/troops/ITroop.h"
#include "debug/battle/BattleTroopsModeTest.h"
#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

/// The scene "battle", played with the pointer.
struct PlayedBench : HeadlessGame {
    Ref<BattleTroopsModeTest> bench;

    explicit PlayedBench(uint64_t seed = 1) : HeadlessGame(seed) {
        step = 1.0 / 30;
        The<Scene>().Load("battle");
        bench = The<Scene>().Get<BattleTroopsModeTest>();
        bench->playsItselfUnseen = false;
    }

    static Vec2 Pixel(Vec3 world) { return Camera::Main()->WorldToScreenPoint(world); }

    void TapSomebody() {
        if (const auto waiting = People::Waiting(Side::First); !waiting.empty())
            Click(Pixel(waiting.front()->Transform()->Position() + Math::up * 0.35f));
    }

    /// Against the enemy that has come furthest and meets nobody; else into any lane.
    void PlayACard() {
        const auto cards = The<Scene>().GetAll<DragHandler>();
        if (cards.empty())
            return;
        Vec3 aim{-2.25f + 1.5f * static_cast<float>(chance.Range(0, 4)), 0, 9};
        for (const auto& enemy : ViewBattlefield::Troops(Side::Second)) {
            const Vec3 at = enemy->Transform()->Position();
            const auto meets = [&](const Ref<ITroop>& own) {
                return std::abs(own->Transform()->Position().x - at.x) < 0.1f &&
                       own->Transform()->Position().z > -4;
            };
            if (at.z < std::min(aim.z, 4.f) &&
                std::ranges::none_of(ViewBattlefield::Troops(Side::First), meets))
                aim = at;
        }
        Drag(chance.Pick(cards)->GetNode(), Pixel({aim.x, 0, -2}), 0.4);
    }

    Verdict PlayOut(bool takesPart) {
        Seconds(1);
        while (!bench->mode->IsEndFight()) {
            if (takesPart)
                TapSomebody();
            Seconds(0.5);
            if (takesPart && bench->mode->player1->People->Amount() >= 70)
                PlayACard();
        }
        return bench->mode->verdict;
    }

    Random chance = The<Random>().Fork(1);
};

} // namespace

TEST_CASE("a player who taps people and answers the enemy can win, and one who looks on loses") {
    CHECK(PlayedBench().PlayOut(false) == Verdict::FAIL);
    const auto wins = [](uint64_t seed) { return PlayedBench(seed).PlayOut(true) == Verdict::WIN; };
    CHECK((wins(1) || wins(2) || wins(3) || wins(4)));
}

TEST_CASE("the bench's panel freezes the player's troops, ends the battle and begins another") {
    PlayedBench game;
    game.Seconds(1);
    game.PlayACard();
    game.Seconds(2);
    const auto troop = game.bench->mode->player1->Builder->Troops().at(0);
    game.Press("Pause");
    CHECK(!troop->IsActive());
    game.Press("Unpause");
    CHECK(troop->IsActive());
    game.Press("End battle");
    CHECK(game.bench->mode->verdict == Verdict::FAIL);

    game.Press("Again");
    game.Seconds(1);
    CHECK(!The<Scene>().Get<BattleTroopsModeTest>()->mode->IsEndFight());
    CHECK(ViewBattlefield::Buildings(Side::First).size() == 3);
}

TEST_CASE("a bench whose field is broken says so and ends the run") {
    PlayedBench game;
    The<Scene>().Find("AreaForCamera(S)")->Destroy();
    game.Frames(5);
    CHECK(TakeErrors("lacks AreaForCamera(S)") == 1);
    CHECK(The<Loop>().Quitting());
}

TEST_CASE("the benches of single sides play without a battle") {
    HeadlessGame game;
    The<Scene>().Load("battle_sides");
    game.Press("Test Player ");
    game.Seconds(12);
    CHECK(The<Scene>().GetAll<DragHandler>().size() == 3);
    CHECK(ViewBattlefield::Troops(Side::Second).size() >= 2);
}

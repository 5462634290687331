/*
 * Writes the two lessons as lists of steps and supplies the routines that stage them. A step may
 * have a routine that prepares it, one that ends when its task is done, and a callback for its
 * finish; one without a key only acts and shows no hint. The routines launch, hold and release
 * ships through the builders of both players, and the checks on who has passed or met whom decide
 * when. Holding and releasing must stay paired across steps, or ships stand for good.
 */
#include "naval/combat/teaching/TutorialTessaron.h"

#include "battle/sides/cards/ShownDrag.h"
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "engine/physics/Colliders.h"
#include "engine/render/Camera.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/ships/BaseShip.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

/// Between the ships that the lesson launches side by side.
constexpr float apart = 0.7f;

/// Beside the other it has not passed him yet.
bool HasPassed(const IShip& ship, const IShip& enemy) {
    // The player sails toward greater z and the enemy toward smaller, so the difference grows as
    // they near and pass. With the enemy at 0, a ship at 0.5 is still beside him, and one at 1 has
    // passed.
    constexpr float beside = 1;
    return ship.Transform()->Position().z - enemy.Transform()->Position().z >= beside;
}

} // namespace

TutorialTessaron::TutorialTessaron(const Ref<Node>& overlayPattern, Ref<TessaronMode> battle,
                                   int tutorialStage)
    : LessonScript(overlayPattern, *battle, battle->player1->ShipBuilder->Bar()), mode(battle),
      steps(battle, battle->battleTimer) {
    if (tutorialStage == 1)
        WriteFirstLesson();
    else if (tutorialStage == 2)
        WriteSecondLesson();
    else
        return;
    // Reached only with a script, whose steps offer the cards again one by one. A stage without
    // one would never give them back.
    mode->player1->ShipBuilder->Bar()->WithholdCards();
}

void TutorialTessaron::Start() {
    Play();
}

std::vector<Ref<IShip>> TutorialTessaron::ShipsOf(Side side) const {
    // A copy, so erasing the dead leaves the builder's own list alone.
    auto ships = mode->PlayerOf(side).ShipBuilder->Ships();
    std::erase_if(ships, [](const auto& ship) { return ship->IsDie(); });
    return ships;
}

// Also true when the enemy has no ship, so callers have to consider an empty fleet.
bool TutorialTessaron::HasPassedAll(const IShip& ship) const {
    return std::ranges::all_of(ShipsOf(Side::Second),
                               [&](const auto& enemy) { return HasPassed(ship, *enemy); });
}

bool TutorialTessaron::IsMet(const IShip& enemy) const {
    constexpr float reachOfBroadside = 2.5f;
    return std::ranges::any_of(ShipsOf(Side::First), [&](const auto& ship) {
        // An enemy at x = -2 is met by a ship at 0, being 2 aside, but not by one at 2, being 4
        // aside. A ship that has passed him no longer counts, however close its lane.
        const float aside = enemy.Transform()->Position().x - ship->Transform()->Position().x;
        return std::abs(aside) < reachOfBroadside && !HasPassed(*ship, enemy);
    });
}

bool TutorialTessaron::AreEnemiesMet() const {
    // True for an empty fleet as well, which is why whoever waits for an unmet enemy also checks
    // that there is one.
    return std::ranges::all_of(ShipsOf(Side::Second), [this](const auto& enemy) { return IsMet(*enemy); });
}

void TutorialTessaron::WriteFirstLesson() {
    Add({.key = "1",
         .preprocess = steps.DisablePirateSpawn(Side::Second),
         .validation = TutorialTrainer::Timer(3)});
    Add({.key = "2", .validation = steps.ValidTakePirates(200), .onFinish = [] {
             SaveEvent("TakePirates");
         }});
    Add({.key = "3", .validation = ValidBuildShip(ShipKind::shun), .onFinish = [this] {
             SaveEvent("BuildShipFirst");
             // The enemy's answer is launched one unit beside the player's first ship and is not
             // held. It runs as its own task, so the next step does not wait for it; without a
             // ship there is no place to launch it.
             if (const auto ships = ViewBattlefield::Ships(Side::First); !ships.empty())
                 answer =
                     StartTask(MakeBuildShip(ships.front()->Transform()->Position() - Math::right, 1, false));
         }});
    Add({.key = "4",
         .preprocess = steps.ValidShipStartCapturingIsland(Side::First),
         .validation = ValidDestroyBuildingOnIsland(Side::Second)});
}

void TutorialTessaron::WriteSecondLesson() {
    const Vec3 middle = mode->player2->View.BeachSide2->Get<BoxCollider>()->center;
    Add({.key = "1",
         .preprocess = MakeBuildShip(middle - Math::right * 2.f, 1, true),
         .validation = ValidBuildShip(ShipKind::shun),
         .onFinish = [] { SaveEvent("BuildShun"); }});
    // The watcher runs alongside the following steps and ends by itself when the enemy has no ship
    // left.
    Add({.preprocess = MakeUnpauseShip(Side::Second),
         .onFinish = [this] { answer = StartTask(MakePassedShipsWait()); }});
    // Passes without a task for the player if his schooner sinks the enemy: the preparation then
    // ends on the empty fleet, and so does the validation.
    Add({.key = "5",
         .preprocess = ValidEnemySailsPast(),
         .validation = ValidEnemyIsStopped(),
         .onFinish = [] { SaveEvent("DestroyEnemyShun"); }});
    Add({.key = "2",
         .preprocess = MakePauseShip(Side::First),
         .validation = steps.ValidTakePirates(150),
         .onFinish = [] { SaveEvent("TakePirates2"); }});
    Add({.preprocess = MakeUnpauseShip(Side::First)});
    Add({.preprocess = MakeTargets(middle)});
    // Schooners beside the three would leave the bomb boat no way to them, so they stand until it is gone.
    Add({.key = "3",
         .preprocess = MakePauseShip(Side::First, ShipKind::kamikaze),
         .validation = ValidBuildShip(ShipKind::kamikaze),
         .onFinish = [] { SaveEvent("BuildKamikaze"); }});
    Add({.preprocess = MakeUnpauseShip(Side::Second), .validation = ValidBombBoatIsGone()});
    // The earlier watcher is finished by now, since step 5 ends only when the enemy has no ship
    // left; the three need a new one.
    Add({.preprocess = MakeUnpauseShip(Side::First),
         .onFinish = [this] { answer = StartTask(MakePassedShipsWait()); }});
    Add({.key = "6",
         .preprocess = ValidEnemySailsPast(),
         .validation = ValidEnemyIsStopped(),
         .onFinish = [] { SaveEvent("Destroy3Ships"); }});
    // The watcher or step 6 may have stopped ships, and these should sail again for the end of the
    // lesson.
    Add({.preprocess = MakeUnpauseShip(Side::First)});
    Add({.key = "4", .preprocess = TutorialTrainer::Timer(5), .validation = TutorialTrainer::Timer(4)});
}

Routine TutorialTessaron::MakeBuildShip(Vec3 position, int count, bool pause) {
    constexpr float peopleGranted = 100;
    constexpr double secondsBetweenShips = 0.5, secondsToSetSail = 2;
    for (int i = 0; i < count; ++i) {
        // Granted before each purchase, so the launch does not depend on what the enemy has
        // collected.
        mode->player2->People->Counter.Increase(peopleGranted);
        mode->player2->BuyShip(ShipKind::shun, position + Math::right * (apart * static_cast<float>(i)));
        co_await GameSeconds(secondsBetweenShips);
    }
    // They get time to leave the shore before they are held. Three ships take 3 * 0.5 + 2 = 3.5
    // seconds in all.
    co_await GameSeconds(secondsToSetSail);
    if (pause)
        co_await MakePauseShip(Side::Second);
}

Routine TutorialTessaron::MakeTargets(Vec3 middle) {
    constexpr float usualLane = 1.7f, enoughRoom = 2;
    const auto roomAt = [this](float x) {
        // Room is capped at 2, so lanes with at least that much are equally good.
        float room = enoughRoom;
        for (const auto& ship : ShipsOf(Side::First))
            room = std::min(room, std::abs(ship->Transform()->Position().x - x));
        return room;
    };
    float lane = middle.x + usualLane;
    // Only a strictly roomier lane replaces the current one, so the usual lane wins ties, then the
    // earlier in this list. With the middle at 0 and ships at -2, 0.6 and 2.4, the usual lane has
    // room 0.7 and -0.9 has 1.1, so -0.9 is taken.
    for (const float other : {-1.7f, 0.f, 2.5f, -2.5f, 0.9f, -0.9f})
        if (roomAt(middle.x + other) > roomAt(lane))
            lane = middle.x + other;
    // Starts one gap to the left, so the middle ship lies in the lane: for 1.7 they lie at 1.0,
    // 1.7 and 2.4.
    co_await MakeBuildShip({lane - apart, middle.y, middle.z}, 3, true);
}

Routine TutorialTessaron::MakePauseShip(Side side, std::string butKind) {
    // Holds also the ships that are sent later, until ReleaseUnits().
    mode->PlayerOf(side).ShipBuilder->HoldUnits(butKind);
    co_await NextFrame();
}

Routine TutorialTessaron::MakeUnpauseShip(Side side) {
    mode->PlayerOf(side).ShipBuilder->ReleaseUnits();
    co_await NextFrame();
}

// They would win the lesson before its end.
Routine TutorialTessaron::MakePassedShipsWait() {
    // The test for an empty fleet comes before each pass, as HasPassedAll() would otherwise be
    // true for every ship and hold them all after the victory.
    for (; !ShipsOf(Side::Second).empty(); co_await NextFrame())
        for (const auto& ship : ViewBattlefield::Ships(Side::First))
            if (HasPassedAll(*ship))
                mode->player1->ShipBuilder->Hold(*ship);
}

// By itself it goes straight on from the card, and he may sail elsewhere.
Routine TutorialTessaron::MakeHandShowWay() {
    const Vec3 beach = mode->player1->View.BeachSide1->Get<Collider>()->WorldBounds().center;
    for (; !ShipsOf(Side::Second).empty(); co_await NextFrame()) {
        auto enemies = ShipsOf(Side::Second);
        // Met enemies are dropped only if an unmet one remains. The list therefore is never empty
        // below, and the middle index is valid: 1 of three, 0 of one.
        if (!AreEnemiesMet())
            std::erase_if(enemies, [this](const auto& ship) { return IsMet(*ship); });
        const auto& enemy = enemies[enemies.size() / 2];
        // His x on the player's own shore. It is worked out each frame, because he moves.
        const Vec3 way{enemy->Transform()->Position().x, 0, beach.z};
        for (const auto& card : mode->player1->ShipBuilder->Bar()->Slots())
            card->Transform()
                ->GetInChildren<ShownDrag>(Among::All)
                ->LetGoAt(Camera::Main()->WorldToScreenPoint(way));
    }
}

// Nobody is asked for a card that he does not have.
Routine TutorialTessaron::ValidBuildShip(std::string kind) {
    mode->player1->ShipBuilder->Bar()->OfferCard(kind);
    const auto isAskedFor = [&](const Ref<IShip>& ship) { return ship->Kind() == kind; };
    // With no enemy afloat this ends at once, and the hand keeps the way it has by itself.
    const Task hand = StartTask(MakeHandShowWay());
    co_await steps.WaitForPlayer([&] {
        return !mode->player1->isHaveShip(kind) ||
               std::ranges::any_of(ViewBattlefield::Ships(Side::First), isAskedFor);
    });
}

Routine TutorialTessaron::ValidEnemySailsPast() {
    // Without the second condition a sunk enemy would block the script for good, since an empty
    // fleet counts as met.
    co_await Until([this] { return !AreEnemiesMet() || ShipsOf(Side::Second).empty(); });
}

// He would take the island of whoever still reads what to do, or lose his own to who does nothing.
Routine TutorialTessaron::ValidEnemyIsStopped() {
    const auto getsThrough = [this](const auto& enemy) {
        // An unmet enemy is left to sail until he enters the player's half at z < 0, which gives
        // the player time to answer first.
        return enemy->Transform()->Position().z < 0 && !IsMet(*enemy);
    };
    const Task hand = StartTask(MakeHandShowWay());
    for (; !ShipsOf(Side::Second).empty(); co_await NextFrame())
        if (std::ranges::any_of(ShipsOf(Side::Second), getsThrough)) {
            // Held one by one rather than with HoldUnits(), which would also stop the schooner
            // that is sent as the answer.
            for (const auto& ship : ViewBattlefield::Ships(Side::First))
                mode->player1->ShipBuilder->Hold(*ship);
            co_await MakePauseShip(Side::Second);
            // Goes on as soon as each enemy has a ship before him, not when he is sunk. The loop
            // keeps watching, so if that ship fails, all wait again.
            co_await steps.WaitForPlayer([this] { return AreEnemiesMet(); });
            co_await MakeUnpauseShip(Side::First);
            co_await MakeUnpauseShip(Side::Second);
        }
}

Routine TutorialTessaron::ValidBombBoatIsGone() {
    constexpr double mostSeconds = 12;
    const double end = The<Clock>().Time() + mostSeconds;
    const auto isOnItsWay = [this](const auto& ship) {
        return ship->Kind() == ShipKind::kamikaze && !HasPassedAll(*ship);
    };
    // The time limit counts game seconds. Without it, a boat that neither hits nor passes would
    // keep the schooners held for good.
    co_await Until([&] {
        return The<Clock>().Reached(Clock::Kind::Game, end) ||
               std::ranges::none_of(ShipsOf(Side::First), isOnItsWay);
    });
}

Routine TutorialTessaron::ValidDestroyBuildingOnIsland(Side side) {
    // One building may still stand: the step ends when the side is down to its last.
    co_await Until([side] { return ViewBattlefield::Buildings(side).size() <= 1; });
}

} // namespace Tessaron

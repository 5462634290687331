/*
 * These tests build a wall on a ColonyField, strike it through its ReceiveImpact event and read
 * the outcome from the nodes under its root. Most need Activate before the first hit or shot, and
 * they move game time on by hand where numbers, sinking or a fight need it. Together they pin down
 * the shown health, the gathered damage numbers, the single death, the ownership of the cannon and
 * the part the archers play.
 */
#include "battle/sides/walls/Wall.h"

#include "battle/troops/SourceTroops.h"
#include "battle/troops/WallArchers.h"
#include "battle/troops/weapons/ICannon.h"
#include "engine/scene/Scene.h"
#include "engine/text/Wording.h"
#include "foundation/impact/ReceiveImpact.h"
#include "foundation/registry/ObjectCollect.h"
#include "testing/ColonyField.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

Owned<Wall> WallOn(const ColonyField& game, WallData data, bool preview = false) {
    return Make<Wall>(1, game.colony->Find("WallPlace2"), std::move(data), Side::First, 2, preview);
}

// Among::All also finds a receiver that the default search passes over, so a hit can still be
// delivered to a wall that has already fallen.
void Hit(const Wall& wall, float damage) {
    ImpactData impact{.mass = 1000, .wallDamage = damage};
    wall.Root->GetInChildren<ReceiveImpact>(Among::All)->onImpact.Raise(impact);
}

// Reads the first text below the part, and gives an empty string while there is none, as with
// "Numbers" before the first hit.
std::string Shown(const Wall& wall, const char* part) {
    const auto label = wall.Root->Find(part)->GetInChildren<Wording>();
    return label ? label->Text() : "";
}

struct NotingCannon final : Tracked, ICannon {
    // A reference to the test's own string, so that the notes can be read whatever becomes of the
    // cannon.
    std::string& notes;

    explicit NotingCannon(std::string& notes) : notes(notes) {}
    Ref<CannonRender> Render() const override { return {}; }
    bool IsCharged() const override { return true; }
    void Fire(Vec3 targetPos) override { notes += fmt::format("fired at {}, ", targetPos.z); }
    void SetupShell() override {}
    void LoadShell() override {}
    void AddPerk(const PerkData&) override {}
};

} // namespace

TEST_CASE("a wall shows its health and every hit") {
    ColonyField game;
    const auto wall = WallOn(game, SideTables::Walls().front());
    wall->Activate();
    CHECK(Shown(*wall, "Health") == "40");
    CHECK(Shown(*wall, "Numbers") == "");

    // 40 - 30 leaves 10, and the whole hit appears at once because no earlier number is fresh.
    Hit(*wall, 30);
    CHECK(Shown(*wall, "Numbers") == "-30");
    // Longer than the pause between numbers, so the next hit gets a number of its own instead of
    // being gathered.
    game.Seconds(1);
    // Damage is rounded up, so 0.5 shows as 1, while health is cut off, so 9.5 shows as 9.
    Hit(*wall, 0.5f);
    CHECK(Shown(*wall, "Numbers") == "-1");
    CHECK(Shown(*wall, "Health") == "9");
    // About 0.3 is left, which is cut to 0 and then raised to 1, as a standing wall never reads 0.
    // The hit follows the last number too closely for one of its own, hence the single child
    // below.
    Hit(*wall, 9.2f);
    CHECK(Shown(*wall, "Health") == "1");
    CHECK(wall->Root->Find("Numbers")->ChildCount() == 1);
}

TEST_CASE("hits that come together are added up to a second number, later and beside the first") {
    ColonyField game;
    const auto wall = WallOn(game, SideTables::Walls().front());
    wall->Activate();
    // The 2 is shown immediately; 3 and 4 fall into the pause after it and wait together as 7.
    for (const float damage : {2.f, 3.f, 4.f})
        Hit(*wall, damage);
    const auto numbers = wall->Root->Find("Numbers");
    CHECK(numbers->ChildCount() == 1);
    // Just past the 0.35 seconds after which the gathered damage is shown.
    game.Seconds(0.4);
    REQUIRE(numbers->ChildCount() == 2);
    CHECK(numbers->Child(1)->GetInChildren<Wording>()->Text() == "-7");
    // Numbers alternate between 0.4 left and 0.4 right of their source, which puts two in a row
    // about 0.8 apart.
    CHECK(glm::distance(numbers->Child(0)->Position(), numbers->Child(1)->Position()) > 0.7f);
}

TEST_CASE("a wall falls once, and stays down") {
    ColonyField game;
    auto wall = WallOn(game, SideTables::Walls().front());
    int deaths = 0;
    wall->onDie.Add(game, [&] { ++deaths; });
    wall->Activate();
    // 50 is more than the 40 the wall has. It counts as dead at once, but onDie has not been
    // raised yet when deaths is checked.
    Hit(*wall, 50);
    CHECK(wall->IsDie());
    CHECK_FALSE(wall->Root->GetInChildren<ReceiveImpact>());
    CHECK(deaths == 0);

    // Another hit, switching off and on, and a direct loss of health must none of them bring a
    // second onDie or raise the wall again.
    Hit(*wall, 5);
    wall->Deactivate();
    wall->Health.Decrease(1);
    game.Seconds(3);
    wall->Activate();
    CHECK(deaths == 1);
    CHECK_FALSE(wall->Root->ActiveSelf());
    CHECK_FALSE(ObjectCollect::Get<Wall>());
    CHECK(The<Scene>().Find("Rubble"));
    // The rubble stays as long as the wall object does and is gone a frame after it is released.
    wall.reset();
    game.Frames();
    CHECK_FALSE(The<Scene>().Find("Rubble"));
}

TEST_CASE("a wall fires the cannon it is given, until its own end") {
    ColonyField game;
    std::string notes;
    auto wall = WallOn(game, SideTables::Walls().front());
    wall->Activate();
    // Without a cannon the shot does nothing, so only the second target may turn up in the notes.
    wall->Fire({0, 0, 1});
    wall->cannon = Make<NotingCannon>(notes);
    wall->Fire({0, 0, 2});
    CHECK(notes == "fired at 2, ");
    // The Ref does not keep the cannon alive: it turns empty once the wall, its owner, is gone.
    const Ref<ICannon> cannon = wall->cannon;
    wall.reset();
    CHECK(!cannon);
}

TEST_CASE("every kind of wall has a model, and an unknown one borrows the first") {
    ColonyField game;
    for (const auto& kind : SideTables::Walls()) {
        const auto wall = WallOn(game, kind, true);
        CHECK(wall->Parts().size() == 1);
    }

    // Only the id is given and no table knows it. The wall must log one error, yet still get a
    // model and count as standing.
    const auto wall = WallOn(game, {.id = "moat"}, true);
    CHECK(TakeErrors("moat") == 1);
    CHECK(wall->Transform());
    CHECK_FALSE(wall->IsDie());
}

TEST_CASE("the archers of a wall shoot at the squad that breaks it down") {
    ColonyField game;
    auto data = SideTables::Walls().front();
    data.troopData = WallArchersData();
    const auto wall = WallOn(game, data);
    wall->Activate();
    SourceTroops enemies(The<Scene>().Find("SpawnZonePlayer2(Special)"), SourceTroopsData::Standard());
    const auto legion = enemies.Spawn({ColonyField::lanes[1], 0, 0}, TroopKind::TROOP2, Side::Second);

    // The later checks mean something only after the wall has fallen, so the test stops here if
    // that does not happen in time.
    REQUIRE(game.Until([&] { return wall->IsDie(); }, 40));
    CHECK(legion->Health01() < 1);
    CHECK_FALSE(wall->TroopOnWall()->IsActive());
}

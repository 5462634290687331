/*
 * Plays the base page without a window: taps, drags and button presses go through the headless
 * game, and the checks read panels, camera and events. `Harbour` opens a page with two houses on
 * it and gathers the events of builds as one string, so that a single comparison covers their
 * order and number. Several tests also guard the data, such as build times, names and levels, and
 * change with it.
 */
#include "naval/meta/base/BazaUpgrade.h"

#include "app/store/ITessaronStore.h"
#include "engine/Census.h"
#include "engine/data/DataFolder.h"
#include "engine/paint/Label.h"
#include "engine/paint/TextFaults.h"
#include "engine/render/Camera.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "foundation/log/Log.h"
#include "naval/meta/base/Bird.h"
#include "naval/meta/base/EffectGodRay2D.h"
#include "player/GameData.h"
#include "player/profile/CommanderInfo.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

// The experience of 600 is enough for the first level of a house but not for the second, which the
// tests of locks rely on.
struct Harbour : HeadlessGame {
    const Ref<Node> stage = Spawn("naval/bench/Stage");
    const std::shared_ptr<CommanderInfo> player = std::make_shared<CommanderInfo>();
    Owned<BazaUpgrade> page;
    std::string heard;

    Harbour() {
        step = 0.1;
        player->Experience = 600;
        Open();
    }

    // Apart from the constructor, so that a test can destroy the page and open another in the same
    // game. Place 20 starts with the first level and 21 with the last; no cannon stands yet.
    void Open() {
        const auto root = Spawn("naval/BazaUpgrade");
        auto base = Make<Baza>(root->Find("Island"), IslandTables::Standard(),
                               BazaSpawnData{Side::First, true, {{20, "building1"}, {21, "building7"}}, {}});
        page = Make<BazaUpgrade>(root, std::move(base), The<GameData>().Store()->BazaUpgradeData(), player,
                                 true);
        page->Activate();
        // Makes a listener that adds a piece such as "start Building1 on 25; " to `heard`.
        const auto note = [this](const char* what) {
            return [this, what](int place, const std::string& id) {
                heard += fmt::format("{} {} on {}; ", what, id, place);
            };
        };
        page->onUpgradeStart.Add(*this, note("start"));
        page->onUpgradeFinished.Add(*this, note("done"));
        Frames(2);
    }

    // The wait lets the camera finish its glide, so that positions can be compared afterwards.
    void Tap(int place) {
        Click(page->SlotOf(place)->Marker());
        Seconds(1.2);
    }
    Ref<UpgradeInfoSettngs> Panel() const { return page->RootScreen()->GetInChildren<UpgradeInfoSettngs>(); }
    // Joins the texts of all time fields that are visible. Comparing the result with one time
    // therefore also fails if two fields show at once.
    std::string Time() const {
        std::string shown;
        for (const auto& field :
             {Panel()->timeTotal, Panel()->timeLeft, Panel()->timeLeftMinSec, Panel()->timeLeftSec})
            shown += field->GetNode().ActiveInHierarchy() ? field->Text()->Text() : "";
        return shown;
    }
    static Vec3 Rig() { return Camera::Main()->GetNode().Parent()->Position(); }
};

} // namespace

TEST_CASE("a tap on a roof chooses its house, and one beside the roof the place behind it") {
    Harbour game;
    int chosen = 0;
    game.page->onSelectPlace.Add(game, [&](int place, const std::string&) { chosen = place; });
    // `chosen` is not cleared between taps. As 20 and 31 take turns, a tap that hits nothing
    // returns the number before it and fails the check.
    const auto tap = [&](int place, Vec3 offset) {
        game.page->Reset();
        const Vec3 point = game.page->SlotOf(place)->Transform->Position() + offset;
        game.Click(Vec2(Camera::Main()->WorldToScreenPoint(point)));
        game.Seconds(1.2);
        return chosen;
    };
    for (int level = 1; level <= 7; ++level) {
        CAPTURE(level);
        // With 0 seconds left the build ends at once, which is a quick way to put each level on
        // the place.
        game.page->RunUpgrade({20, "Building" + std::to_string(level), 0});
        game.Seconds(2);
        const auto house = game.page->SlotOf(20)->Transform->GetInChildren<MeshRenderer>();
        const Mesh& model = The<Models>().Get(house->model).mesh;
        const Vec3 top =
            std::ranges::max(model.vertices, {}, [](const Vertex& each) { return each.position.y; }).position;
        // Nine tenths of the way to the highest vertex, so the tap aims a little below the tip of
        // the roof.
        CHECK(tap(20, top * 0.9f) == 20);
        CHECK(tap(31, {0.4f, 0, -0.4f}) == 31);
    }
}

TEST_CASE("a tap offers the first level of an empty place, the next of a house, a lock, or nothing more") {
    Harbour game;
    game.Tap(25);
    CHECK(game.Panel()->name->Text()->Text() == "Stilt hut");
    CHECK(game.Time() == "00:01:00");
    CHECK(game.CanPress("Build"));
    CHECK(game.Rig().x == doctest::Approx(game.page->SlotOf(25)->Transform->Position().x));
    CHECK(TextFaults().empty());

    game.Tap(20);
    const auto houses = IslandTables::Standard().colonyHealthData.buildingsData;
    const float health = houses[1].healthData.maxAmount;
    // The text has the next level's health and the gain over the present one. The closing "<" ends
    // the number, so that a gain of 5 would not match one of 50.
    CHECK(Strings::Contains(
        game.Panel()->parameters[0]->Text()->Text(),
        Strings::Format("{0}  <color=gain>+{1}<", health, health - houses[0].healthData.maxAmount)));
    CHECK_FALSE(game.CanPress("Build"));
    CHECK(game.Panel()->lockUpgrade->ActiveInHierarchy());

    // The house here has no level after it, so a note takes the place of the panel until a drag
    // closes it.
    game.Tap(21);
    CHECK_FALSE(game.Panel());
    CHECK(game.page->RootScreen()->FindBelow("BestLevel(Clone)"));
    const Vec3 before = game.Rig();
    game.Drag({500, 600}, {700, 700});
    CHECK_FALSE(game.page->RootScreen()->FindBelow("BestLevel(Clone)"));
    CHECK(game.Rig() != before);
}

TEST_CASE("the log tells of a place that can be built on when it is chosen, and then of the build") {
    Harbour game;
    The<Log>().onShowScreen.Add(game, [&](const std::string& name) { game.heard += name + "; "; });
    for (const int place : {20, 21, 25})
        game.Tap(place);
    game.Press("Build");
    game.Seconds(1);
    // Three taps give only two names: place 20 is locked and logs nothing, 21 has no further
    // level, and 25 can be built on.
    CHECK(game.heard ==
          "bazaup_no_upgrade; bazaup_select_building; start Building1 on 25; bazaup_start_building; ");
}

TEST_CASE("an open panel follows a change of language") {
    Harbour game;
    game.Tap(25);
    The<Localization>().SetLanguage("Russian");
    // The English word would still be there if the panel kept the text it was opened with.
    CHECK_FALSE(Strings::Contains(game.Panel()->parameters[0]->Text()->Text(), "Health"));
}

TEST_CASE("the camera can glide over every place") {
    Harbour game;
    for (const int place : {3, 4, 23, 24, 29, 30}) {
        // Chosen by a call and not by a tap, so it does not matter whether the marker is on the
        // screen.
        game.page->SelectBuilding(place, game.page->SlotOf(place)->KindPlace);
        game.Seconds(1.2);
        CHECK(game.Rig().x == doctest::Approx(game.page->SlotOf(place)->Transform->Position().x));
    }
}

TEST_CASE("while a build runs, taps and drags change nothing; at its end the cannon stands") {
    Harbour game;
    game.step = 0.25;
    game.Tap(1);
    game.Press("Build");
    game.Seconds(59);
    const Vec3 before = game.Rig();
    game.Tap(1);
    const auto notYet = [&] { return bool(game.page->RootScreen()->FindBelow("NotYet(Clone)")); };
    // A tap on the place being built on brings no tip; one on another place does.
    CHECK_FALSE(notYet());
    game.Tap(25);
    CHECK(notYet());
    game.Drag({500, 600}, {700, 700});
    CHECK(game.Rig() == before);
    CHECK_FALSE(game.CanPress("Build"));

    int price = 0;
    game.page->onBoost.Add(game, [&](const UpgradeState& state) { price = state.costBoost; });
    // First the player cannot pay, then he can. The check at the start of the second round shows
    // that the refused press raised no `onBoost`.
    for (const bool canPay : {false, true}) {
        CHECK(price == 0);
        game.page->canPay = [canPay](int) { return canPay; };
        game.Press("Boost");
        if (!canPay)
            CHECK(game.Panel()->buttonBoostBuild->GetNode().FindBelow("Why"));
    }
    CHECK((price > 30 && price < 40));

    CHECK(game.Until([&] { return !game.page->IsUpgrading(); }, 60));
    CHECK(game.heard == "start cannon1 on 1; done cannon1 on 1; ");
    CHECK(game.page->Base().cannons.size() == 1);
    game.Press("OK");
    CHECK_FALSE(game.CanPress("OK"));
    game.Tap(1);
    CHECK(game.Panel()->name->Text()->Text() == "Long cannon");
    // The second value is checked for a decimal point because a cannon's damage is 1.4 times that
    // of the one before, and has to be rounded for the page.
    CHECK_FALSE(Strings::Contains(game.Panel()->parameters[1]->Text()->Text(), "."));
    game.Tap(21);
    CHECK(game.page->RootScreen()->FindBelow("BestLevel(Clone)"));
}

TEST_CASE("a restored build shows its time in one of three fields, and stops with the page") {
    Harbour game;
    // Opens the panel, whose fields `Time` reads.
    game.page->SelectBuilding(22, "Building1");
    for (const auto& [seconds, shown] :
         {std::pair{3725.f, "01:02:05"}, {3600, "01:00:00"}, {61, "01:01"}, {59, "59 s"}}) {
        game.page->RunUpgrade({22, "Building5", seconds});
        // Less than a second, so the text must still show the full start: 3725 is 1 hour, 2
        // minutes and 5 seconds, and the 3724.1 that are left are rounded up to it. Likewise 58.1
        // shows as "59 s".
        game.Seconds(0.9);
        CHECK(game.Time() == shown);
    }
    game.page->Deactivate();
    CHECK_FALSE(game.page->IsUpgrading());

    game.page->Activate();
    for (int again = 0; again < 2; ++again)
        game.page->RunUpgrade({22, "palace", 10});
    // Asked for twice, but logged once.
    CHECK(TakeErrors("no level \"palace\"") == 1);
    game.page->RunUpgrade({22, "Building1", 0});
    game.Frames(2);
    // No "start" is heard for a restored build, and nothing of "Building5", whose countdown went
    // with the page.
    CHECK(game.heard == "done Building1 on 22; ");
}

TEST_CASE("a destroyed base page leaves nothing behind") {
    Harbour game;
    const auto round = [&] {
        game.Tap(25);
        game.Press("Build");
        // The page goes in the middle of a build, while its countdown and effects are at work.
        game.page.reset();
        game.Seconds(1);
        return std::pair(Census::Take(), The<GameData>().Objects.Gets().size());
    };
    const auto first = round();
    game.Open();
    // Compared with a first round and not with the beginning, so that what is loaded once and kept
    // does not count as left behind.
    CHECK(round() == first);
    CHECK(The<Scene>().Top().ChildCount() == 1);
}

TEST_CASE("levels of one chain must tell of the same values") {
    HeadlessGame game;
    // The first level passes, having none before it. The second has no `info` where the first has
    // "health", and that is what throws.
    game.Data(
        "tuning/odd.json",
        R"({ "upgrades": [ { "id": "cannon1", "nextID": "cannon2", "info": [ { "kindValue": "health" } ] },
                                                    { "id": "cannon2", "prevID": "cannon1" } ] })");
    CHECK_THROWS_WITH(The<DataFolder>().Read<BazaUpgradeData>("tuning/odd.json"),
                      doctest::Contains("same kinds"));
}

TEST_CASE("gulls turn and stay over the island, and rays come and go") {
    Harbour game;
    game.step = 0.1;
    const auto gull = The<Scene>().Find("Gull1");
    const auto rays = game.page->RootScreen()->GetInChildren<EffectGodRay2D>()->rays;
    std::set<int> counts;
    float farthest = 0, flown = 0;
    for (int second = 0; second < 90; ++second) {
        const Vec3 before = gull->Position();
        game.Seconds(1);
        // Straight lines between points a second apart, a little shorter than the curve flown; the
        // tolerance of 5 percent around 135 leaves room for that.
        flown += glm::distance(before, gull->Position());
        farthest = std::max(farthest, glm::length(gull->LocalPosition()));
        counts.insert(std::ranges::count_if(rays, [](const auto& ray) { return ray->ActiveSelf(); }));
    }
    CHECK(flown == doctest::Approx(90 * 1.5).epsilon(0.05));
    CHECK(farthest < 7);
    // At least three different numbers of visible rays, so they do not all switch on and off
    // together.
    CHECK(counts.size() > 2);
}

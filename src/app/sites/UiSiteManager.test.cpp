/*
 * Checks that the list of sites follows placements as they come and go, and that a panel waits for
 * a taken site. Placements are built from JSON and given frames to register before they are looked
 * up.
 */
#include "app/sites/UiSiteManager.h"

#include "player/GameData.h"
#include "testing/HeadlessGame.h"

TEST_CASE("sites follow their placements, the oldest of a tag first") {
    HeadlessGame game;
    const auto place = [&] {
        const auto node = game.Build(R"({"PlacementComponent": {"tag": "Quest"}})");
        game.Frames();
        return node;
    };
    // This placement exists before the manager and is found by its constructor; the later one
    // arrives through the registry's event.
    const auto early = place();
    auto manager = Make<UiSiteManager>();
    const auto late = place();
    CHECK(The<GameData>().Objects.Get<UiSiteManager>() == manager.get());
    CHECK(!manager->GetSite("Shop"));
    CHECK(manager->GetSite("Quest")->pivot == early);

    early->Destroy();
    CHECK(manager->GetSite("Quest")->pivot == late);
    late->Destroy();
    CHECK(!manager->GetSite("Quest"));

    manager.reset();
    // A placement that registers now must not reach the manager that has just been destroyed.
    place();
    CHECK(!The<GameData>().Objects.Get<UiSiteManager>());
}

TEST_CASE("a panel waits for a site that is taken") {
    HeadlessGame game;
    UiSiteManager manager;
    const auto slot =
        game.Build(R"({"PlacementComponent": {"tag": "Quest"}, "children": [{"name": "Old"}]})");
    // The child named Old makes the site start as taken, which keeps the new panel without a
    // parent.
    game.Frames();
    const auto site = manager.GetSite("Quest");
    const auto panel = Node::Create("New");
    const auto waiting = StartTask(UiSiteManager::SetupElement(site, panel));
    game.Frames(5);
    REQUIRE(!panel->Parent());

    SUBCASE("and moves in when the other is removed") {
        UiSiteManager::RemoveElement(site, slot->Find("Old"));
        CHECK(site->free);
        game.Frames();
        CHECK(panel->Parent() == slot);
        CHECK(!site->free);
    }
    SUBCASE("and gives up when the site goes") {
        slot->Destroy();
        game.Frames();
        // The routine has to end by itself, although the site never became free.
        CHECK(waiting->Finished());
    }
}

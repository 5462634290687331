/*
 * Tests the avatars from purchase to stored record, with the real templates in a game without a
 * window. The first case drives the grid by clicks and collects what the manager reports in one
 * string, so that it checks order as well as content. The others cover a second manager after a
 * change of scene, and records that cannot be read or name an unknown avatar.
 */
#include "platform/storage/Settings.h"
#include "progression/avatars/AvatarManager.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("an avatar is bought once, with enough gold, and is still owned after a restart") {
    HeadlessGame game;
    const auto grid = game.Spawn("avatars/Grid", game.Spawn("start/Stage")->Find("Canvas"));
    const auto manager = AvatarManager::Instance();
    std::string heard;
    const auto init = [&](int gold) {
        manager->Init(gold, game, [&](const auto& id) { heard += id + " "; });
    };
    manager->OnSelectionChanged.Add(game, [&](int cost) { heard += std::to_string(cost) + " "; });
    CHECK(manager->GetSprite() == "user_avatar1");

    // One short of the price of 400.
    init(399);
    game.Frames(2);
    CHECK_FALSE(game.CanPress("user_avatar5"));
    game.Click(*grid->Find("user_avatar5"));
    CHECK(grid->Find("user_avatar5/Why")->ActiveSelf());
    // Calls the manager directly, past the disabled button: one avatar is too dear and the other
    // does not exist.
    for (const char* avatar : {"user_avatar5", "nobody"})
        manager->SelectOrUnlock(avatar);
    // `SelectOrUnlock` returned before `Save`, so there is no record yet.
    CHECK_FALSE(The<Settings>().Has("PlayerAvatars"));
    init(400);
    game.Seconds(1);
    // The first click buys for 400 and leaves 0 gold. "user_avatar6" is then too dear and adds
    // nothing to `heard`; "user_avatar2" is owned already, and so is "user_avatar5" by the last
    // click, so both report 0.
    for (const char* tile : {"user_avatar5", "user_avatar6", "user_avatar2", "user_avatar5"})
        game.Click(*grid->Find(tile));
    CHECK(heard == "400 user_avatar5 0 user_avatar2 0 user_avatar5 ");
    CHECK(manager->gold == 0);
    CHECK(grid->ChildCount() == 12);
    CHECK(grid->Find("user_avatar5/Chosen")->ActiveSelf());
    CHECK_FALSE(grid->Find("user_avatar2/Chosen")->ActiveSelf());
    CHECK_FALSE(grid->Find("user_avatar5/Price")->ActiveSelf());
    CHECK(grid->Find("user_avatar6/Locked")->ActiveSelf());

    // Only the stored record can carry the purchase over to the new manager.
    game.Restart();
    game.Spawn("avatars/Manager");
    CHECK(AvatarManager::Instance()->GetSprite() == "user_avatar5");
    CHECK(AvatarManager::Instance()->Find("user_avatar5")->unlocked);
    CHECK_FALSE(AvatarManager::Instance()->Find("user_avatar6")->unlocked);
}

TEST_CASE("the first manager outlasts its scene, and a second one gives way") {
    HeadlessGame game;
    game.Spawn("start/Stage");
    const auto first = AvatarManager::Instance();
    // The stage brings a manager of its own, so this scene wakes a second one while the first is
    // alive.
    game.Data("scenes/other.json", R"({ "children": [ { "from": "start/Stage" } ] })");
    The<Scene>().Load("other");
    CHECK(first);
    CHECK(The<Scene>().GetAll<AvatarManager>().size() == 1);
}

TEST_CASE("a damaged record of avatars is logged and left alone, and an unknown choice has no picture") {
    HeadlessGame game;
    SUBCASE("damaged") {
        // The list is a number here, which cannot be read as avatars.
        The<Settings>().SetText("PlayerAvatars", R"({"list":7})");
        game.Spawn("avatars/Manager");
        CHECK(TakeErrors("PlayerAvatars") == 1);
        CHECK(AvatarManager::Instance()->GetSprite() == "user_avatar1");
        // Loading must not write over a record that it could not read.
        CHECK(The<Settings>().GetText("PlayerAvatars") == R"({"list":7})");
    }
    SUBCASE("unknown") {
        // The choice is loaded as stored, but `Find` has no entry for "x", so `GetSprite` answers
        // an empty name instead of the standard avatar.
        The<Settings>().SetText("PlayerAvatars", R"({"list":[{"id":"x","unlocked":true}],"selectedId":"x"})");
        game.Spawn("avatars/Manager");
        CHECK(AvatarManager::Instance()->GetSprite() == "");
    }
}

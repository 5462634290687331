/*
 * Plays the lobby's menus as a player would: the tests press controls by name, let time pass, and
 * then look at the profile, the stored settings, the sounds and the scene. Many of them load the
 * game again halfway, by a restart, another language or a deleted account, and check what has to
 * survive that and what must be gone. Where an account is deleted, the new player has to accept
 * the terms before the game goes on.
 */
#include "app/analytics/AppMetricController.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localization.h"
#include "foundation/achievements/AchievmentSimple.h"
#include "platform/device/Notifications.h"
#include "platform/device/UrlOpener.h"
#include "platform/device/Vibrator.h"
#include "platform/storage/Files.h"
#include "player/local/FakeServerAPI.h"
#include "player/parts/TroopParametersUtils.h"
#include "progression/avatars/AvatarManager.h"
#include "progression/upgrades/UnitPager.h"
#include "settlement/base/BaseReminders.h"
#include "testing/LobbyGame.h"

#include <doctest/doctest.h>

using namespace std::string_literals;
using Hexmap::HexOwner;

// The name is typed with markup in it, and has to be shown and stored letter for letter.
TEST_CASE("settings, name and face outlast a restart") {
    LobbyGame game(LobbyGame::Seasoned);
    for (const char* control : {"Settings", "SoundSwitch", "ShakeSwitch", "ChangeFace", "400", "Rename"})
        game.Press(control);
    game.Seconds(0.5);
    game.Type("<b>Oak</b>");
    game.Press("Confirm");
    game.Seconds(1);
    CHECK(game.Shows("<b>Oak</b>"));
    CHECK_FALSE(game.CanPress("CloudSwitch"));
    // The button for a mail needs an address, which the last test of this file puts in place.
    CHECK_FALSE(game.CanPress("Write"));

    game.Reopen();
    // One press on each switch has silenced the sound and turned the vibration on, and both have
    // to be read back from storage.
    CHECK(The<Sounds>().GlobalVolume() == 0);
    CHECK(The<Vibrator>().enabled);
    CHECK(game.Me().Name == "<b>Oak</b>");
    CHECK(game.Me().AvatarURL == "user_avatar5");
    // This is the gold left after the face for 400, so the price is neither forgotten nor taken
    // again at the restart.
    CHECK(game.Me().MoneyPoint == 4600);
}

TEST_CASE("each tab has its own music and ambience and what lies beside its page, and no other's") {
    LobbyGame game(LobbyGame::Seasoned);
    // The map is visited twice, once after the backpack and once after the troops. The backpack
    // lies over the map page, which is why both are heard with the same loop.
    const std::pair<const char*, const char*> visits[] = {{"Base", "ambientBaza"},
                                                          {"Bag", "ambientTavern"},
                                                          {"Map", "ambientTavern"},
                                                          {"Troops", "ambientWork"},
                                                          {"Map", "ambientTavern"}};
    for (const auto& [tab, heard] : visits) {
        CAPTURE(std::string(tab));
        game.Press(tab);
        game.Seconds(1);
        // All three loops are asked for at each visit, so one left running from the tab before
        // fails the test as well as a missing one.
        for (const std::string loop : {"ambientBaza", "ambientTavern", "ambientWork"})
            CHECK(The<Sounds>().IsPlaying(loop) == (loop == heard));
        CHECK(static_cast<bool>(The<Scene>().Find("UpgradeSurroundings(Clone)")) ==
              (tab == std::string("Troops")));
    }
}

// Each case names the kind seen last, the one sort of gear the player has, and the kind the page
// must open with. With "defence" a player who saw troop2 last stays there, while one who saw
// troop3 is led to troop1. With "armorLegion" he goes on from troop1 to troop2.
TEST_CASE("the bubble of the troops leads to one that the player has gear for") {
    struct Case {
        const char *seenLast, *gear, *shown;
    };
    for (const auto& [seenLast, gear, shown] : {Case{"troop3", "defence", "troop1"},
                                                {"troop3", "armorArcher", "troop1"},
                                                {"troop1", "armorLegion", "troop2"},
                                                {"troop2", "defence", "troop2"}}) {
        CAPTURE(std::string(seenLast));
        LobbyGame game([&](CommanderInfo& me) {
            LobbyGame::Seasoned(me);
            me.Experience = 100;
            // The same key is read after the visit, since the page stores there the kind that it
            // shows.
            The<Settings>().SetText(UnitPager::storedKindKey, seenLast);
            const auto& kinds = TroopParametersUtils::Catalogue();
            me.Fleet.units.Units.assign(kinds.begin(), kinds.begin() + 2);
            // The comparison gives one piece of the chosen gear and none of any other.
            for (auto& stack : me.PartsShip)
                stack.Count = stack.ID == gear;
        });
        game.Press("Troops");
        CHECK(The<Settings>().GetText(UnitPager::storedKindKey) == shown);
    }
}

TEST_CASE("another language loads the game anew, and leaves the map usable") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Press("Settings");
    game.Press("Languages");
    game.Press("Deutsch");
    // The choice leaves the lobby at once, so the loading has to be finished before anything else
    // can be pressed.
    CHECK_FALSE(game.IsIn<StateOrvikLobby>());
    game.FinishLoading();
    // The button carries the language's own name, but the settings store the English one.
    CHECK(The<Settings>().GetText("Language") == "German");
    game.DragArmy(0, 5);
    CHECK(game.Battles().size() == 1);
    game.Press("Settings");
    CHECK(game.Until([&] { return game.CanPress("Delete"); }));
}

TEST_CASE(
    "a deleted account leaves nothing of the player but how he set the device, and the next has terms") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.Name = "Ann";
    });
    // The sound, the vibration and the language belong to the device, and are checked again at the
    // very end.
    for (const char* control : {"Settings", "SoundSwitch", "ShakeSwitch", "Languages", "Deutsch"})
        game.Press(control);
    game.FinishLoading();
    game.DragArmy(0, 5);
    game.Round(Verdict::WIN);
    game.Press("Base");
    game.Seconds(1);
    // Leaves a reminder waiting, which must not reach the next player. The count of pending
    // notifications below would show it.
    BaseReminders::RemindOfBuild(600);
    for (const char* control : {"Settings", "ChangeFace", "400", "Delete", "No"})
        game.Press(control);
    game.Seconds(3);
    // Answering No must leave the account as it was, so this is checked before the real deletion.
    CHECK(game.Me().Stats.FightsWin == 10);

    game.Press("Delete");
    game.Press("Yes");
    game.Seconds(5);
    // The new game stops at the terms, and no fight can begin until they are accepted.
    CHECK_FALSE(game.CanPress("Fight"));
    game.Press("Accept");
    game.Seconds(1);
    game.FinishLoading();
    const std::string name = game.Me().Name;
    CHECK(name.starts_with("Player_"));
    CHECK_FALSE(game.GetGame()->User->lastFight);
    // This is the face that the old player bought for 400.
    CHECK_FALSE(AvatarManager::Instance()->Find("user_avatar5")->unlocked);
    const auto& achievments = game.GetGame()->Achievments;
    CHECK(std::ranges::none_of(achievments, [](const auto& one) { return one->StateData.isCompleted; }));
    // Only the five that call back whoever stays away.
    CHECK(The<Notifications>().Pending().size() == 5);
    // A second manager would mean that the old player's map had outlived the deletion.
    CHECK(The<Scene>().GetAll<Hexmap::HexMapManager>().size() == 1);
    game.Press("Next");
    game.Press("Skip");
    game.DragArmy(0, 5);
    CHECK(game.Battles().size() == 1);

    game.Restart();
    // Looked at between closing and launching, when the old village could have been written back
    // by a page as it ended.
    CHECK(The<Files>().List("settlement_").empty());
    game.Launch();
    game.FinishLoading();
    CHECK(game.Me().Name == name);
    CHECK(game.Me().Stats.FightsWin == 0);
    // The old player won his fight for this cell, while the new one has merely begun his, so it
    // has to be Red again.
    CHECK(game.Cell(5).owner == HexOwner::Red);
    CHECK(game.Me().TotalArmySize == 28);
    CHECK(The<Localization>().Language() == "German");
    CHECK(The<Sounds>().GlobalVolume() == 0);
    CHECK(The<Vibrator>().enabled);
}

TEST_CASE("who starts anew in a running game is greeted, and hears of his first wall after a new start") {
    LobbyGame game;
    // Used before and after the deletion, and ends the test at once if the greeting does not come.
    const auto hearTheKing = [&] {
        REQUIRE(game.Until([&] { return game.Tip() == "Tip.Hello"; }));
        game.Press("Skip");
    };
    hearTheKing();
    for (const char* control : {"Settings", "Delete", "Yes", "Accept"})
        game.Press(control);
    game.Seconds(1);
    game.FinishLoading();
    hearTheKing();

    game.Me().Experience = 500;
    // The profile is changed directly, so it has to be saved by hand for the restart to find it.
    game.GetGame()->Server.As<FakeServerAPI>()->Save();
    game.Restart();
    game.Enter();
    CHECK(game.Until([&] { return game.Shows(Localized("NewBuilding.Title")); }));
}

TEST_CASE("the analytics count anew for who starts anew in a running game") {
    LobbyGame game;
    // Starts a level and gives back the stored count. Three such calls in one game would give 1, 2
    // and 3, so the third has to give 1 because the account was deleted between them.
    const auto levelsStarted = [] {
        AppMetricController::Instance()->LevelStart(1, "classic");
        return The<Settings>().GetInt(AppMetricController::KeyLevelCount);
    };
    // Compares just the beginning of the stored text, so whatever follows the seconds does not
    // matter.
    const auto hasPlayed = [](const char* seconds) {
        return The<Settings>().GetText("SessionTimerDay1").starts_with(R"({"durationSecDay":)"s + seconds);
    };
    CHECK(levelsStarted() == 1);
    CHECK(levelsStarted() == 2);
    game.Seconds(61);
    CHECK(hasPlayed("60"));
    for (const char* control : {"Settings", "Delete", "Yes", "Accept"})
        game.Press(control);
    game.Seconds(31);
    CHECK(levelsStarted() == 1);
    // A timer carried over from the old player would stand at more than 60 by now.
    CHECK(hasPlayed("30"));
}

TEST_CASE("with an address for it, the settings open a mail that names the player") {
    LobbyGame game(LobbyGame::Seasoned);
    // Has to be written before the game is opened again, so that the loading finds it.
    game.disk->files["services.json"] = R"({"supportMail": "help@example.org"})";
    game.Reopen();
    game.Press("Settings");
    game.Press("Write");
    REQUIRE(The<RecordingUrlOpener>().opened.size() == 1);
    const std::string& draft = The<RecordingUrlOpener>().opened[0];
    CHECK(draft.starts_with("mailto:help@example.org?subject="));
    // The text of the mail is encoded for an address: %20 is a space and %3A a colon, so it reads
    // "id user : " and then the player's ID.
    CHECK(draft.find("&body=id%20user%20%3A%20" + game.Me().ID) != std::string::npos);
}

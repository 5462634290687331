/*
 * Checks that profile, cards and history survive restarts, damaged files, new ids, deletion and
 * answers from the cloud. The tests change the player through the server or directly, restart the
 * game over the same fake disk, and look at what was loaded. Several set some experience or begin
 * a fight first, because an unused profile would be replaced by a new player and hide the result.
 */
#include "app/user/User.h"
#include "platform/crypto/TextCipher.h"
#include "platform/device/FakeCloudSaves.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

namespace {

constexpr auto safeFile = "user_safe.info";

// Uses the same key as the game, so a test can compare the safe file or put a forged one in its
// place.
std::string Encrypted(const std::string& plain) {
    return TextCipher::Encrypt(plain, The<Services>().Get("saveKey"));
}

/// Starts again on a device whose cloud holds a player with that many fights, and keeps its answer back.
FakeCloudSaves& ReopenWithCloud(LocalGame& game, int fights) {
    // The old server goes first, because its destructor writes a save that is still due.
    game.server.reset();
    game.Restart();
    auto& cloud = The<FakeCloudSaves>();
    cloud.signedIn = true;
    // Held during the load, so that a test can act before the answer; the timing set afterwards
    // lets it come with the next frame.
    cloud.timing = FakeCloudSaves::Timing::Held;
    // Doubled braces are literal ones for fmt, and the inventory is JSON inside a JSON string,
    // hence the escaped quotes.
    cloud.saves["SaveGame"].data = fmt::format(
        R"({{"ID":"me","MoneyPoint":77,"Stats":{{"FightsFinish":{}}},"GachaUserJson":"{{\"Energy\":9}}"}})",
        fights);
    game.LoadPlayer();
    cloud.timing = FakeCloudSaves::Timing::NextFrame;
    return cloud;
}

} // namespace

TEST_CASE_FIXTURE(LocalGame, "a first start makes a player and saves it encrypted, with a plain copy") {
    CHECK(me->Name == "Ann");
    CHECK(me->MoneyPoint == startGold);
    CHECK(me->ArmySettlementHex == 20);
    CHECK(me->Baza.Structures.size() == 3);
    CHECK(me->PartsShip.size() == 11);
    CHECK(me->Fleet.units.Find("troop1")->armor);
    CHECK(ToJson(Cards().Cards) == R"({"gateKey":3,"worker":5,"tileBooster60":5})");

    CHECK(disk->files.at(safeFile) == Encrypted(ToJson(*me)));
    CHECK(The<Settings>().GetText(id) == ToJson(*me));
    CHECK(The<Settings>().GetText("history") == "null");
    // A second load answers the profile already held, not another one.
    CHECK(Answer(server->LoadPlayerProfile2(id)) == me);
}

TEST_CASE_FIXTURE(LocalGame, "the saves of a frame reach the disk once") {
    const int before = disk->writes;
    for (int level = 1; level <= 5; ++level)
        server->ChangeHexMap(level);
    // Each change only marks the save; nothing is written before the frame ends.
    CHECK(disk->writes == before);
    Frames();
    // One write for the safe file and one for the settings, however many changes there were.
    CHECK(disk->writes == before + 2);
}

TEST_CASE_FIXTURE(LocalGame, "a player without experience is replaced only if nothing was played") {
    bool kept = true;
    SUBCASE("untouched") {
        kept = false;
    }
    // The cases each meet another condition of ShowsUse: the statistics here, then the transaction
    // history, then the payments.
    SUBCASE("a fight begun") {
        StartFight();
    }
    SUBCASE("a free claim") {
        Answer(server->SavePurchasing(id, "freegold200", ""));
    }
    SUBCASE("a payment") {
        me->Payments = 1;
    }
    // The avatar is the mark that only a kept profile still carries, and changing it also marks
    // the save.
    server->ChangeAvatar("fox", 0);
    Reopen();
    CHECK(me->AvatarURL == (kept ? "fox" : ""));
}

TEST_CASE_FIXTURE(LocalGame, "a save that cannot be read is kept aside and the next copy is used") {
    // Makes the profile count as used, so that whichever copy is loaded is not replaced by a new
    // player.
    me->Experience = 10;
    // The avatar names the copy it comes from, which tells at the end which one was loaded.
    server->ChangeAvatar("settings", 0);
    std::string damaged = "not base64!", expected = "settings", plain;
    SUBCASE("garbage") {}
    SUBCASE("the text null") {
        damaged = Encrypted("null");
    }
    // Decrypts and parses, but has no ID.
    SUBCASE("a record that is no player") {
        damaged = Encrypted("{}");
    }
    SUBCASE("an older plain file goes before the settings") {
        plain = R"({"ID":"me","Experience":5,"AvatarURL":"plain"})";
        expected = "plain";
    }
    // The files are changed after the old server's last write and before the new one reads them.
    Reopen([&] {
        disk->files[safeFile] = damaged;
        if (!plain.empty())
            disk->files["user_nosafe.info"] = plain;
    });
    CHECK(TakeErrors("Failed to load user_safe.info: ") == 1);
    CHECK(me->AvatarURL == expected);
    // The damaged text is kept unchanged, although a new save has its own file.
    CHECK(disk->files.at("user_safe.info.damaged") == damaged);
}

TEST_CASE_FIXTURE(LocalGame, "the copy in the settings is found by a player who signs in under a new id") {
    me->Experience = 10;
    server->Save();
    // Leaves the safe file and the settings as the last server wrote them, but for what whileOff
    // changes, and answers the experience that was loaded.
    const auto signInAnew = [&](const std::function<void()>& whileOff) {
        server.reset();
        Restart(whileOff);
        server = Make<FakeServerAPI>();
        return Answer(server->LoadPlayerProfile2("new id"))->Experience;
    };
    // Only the safe file is left here. This load marks a save, which puts a copy back into the
    // settings for the next check.
    CHECK(signInAnew([&] { disk->files.erase("settings.json"); }) == 10);
    // Now only the settings can help, and their copy was written under the old id.
    CHECK(signInAnew([&] { disk->files[safeFile] = "torn"; }) == 10);
    CHECK(TakeErrors("Failed to load user_safe.info: ") == 1);
}

TEST_CASE_FIXTURE(LocalGame, "a copy in the settings that cannot be read is kept aside, needed or not") {
    bool fileIsLost = false;
    SUBCASE("beside a sound file") {}
    SUBCASE("as the last copy") {
        fileIsLost = true;
    }
    // JSON that breaks off in the middle of a name.
    The<Settings>().SetText(id, R"({"ID":"me","Exper)");
    Reopen([&] { disk->files.erase(fileIsLost ? safeFile : ""); });
    CHECK(TakeErrors("Failed to load the copy in the settings") == 1);
    CHECK(disk->files.at("user_copy.info.damaged") == R"({"ID":"me","Exper)");
    // The load marks a save of its own, so a whole copy stands in the settings again.
    CHECK(The<Settings>().GetText(id) == ToJson(*me));
}

TEST_CASE_FIXTURE(LocalGame, "what was bought or earned is there after a restart, and so is its price") {
    me->Experience = 10;
    // What the gold falls by, so a gain is negative: -6000 leaves startGold + 6000.
    int cost = 0;
    std::function<bool()> isThere;
    SUBCASE("a product") {
        cost = -6000;
        REQUIRE(Answer(server->SavePurchasing(id, "gold2", "")));
        isThere = [&] { return me->TransactionHistory.Items().size() == 1; };
    }
    SUBCASE("a rank") {
        cost = 400;
        me->Fleet.units.Units[0].attackSide->countDetails = 2;
        REQUIRE(Answer(server->InstallPartShip(id, "troop1", "attack", 0)));
        isThere = [&] { return me->Fleet.units.Units[0].attackSide->currentRank == 1; };
    }
    SUBCASE("an avatar") {
        cost = 250;
        server->ChangeAvatar("fox", cost);
        isThere = [&] { return me->AvatarURL == "fox"; };
    }
    SUBCASE("a boosted wall") {
        server->BuyUpgradeForBaza(id, "wall1", 1, {});
        Frames();
        server->BoostUpgrade(id, 1, {});
        // The boost price depends on the time already gone, so it is read off the gold instead of
        // being fixed.
        cost = startGold - me->MoneyPoint;
        isThere = [&] { return me->Baza.At(1)->id == "wall1"; };
    }
    SUBCASE("a part in its slot") {
        me->Fleet.units.Units[0].attackSide->countDetails = 1;
        REQUIRE(Answer(server->UsePartShip2(id, "troop1", "attack")));
        isThere = [&] { return me->Fleet.units.Units[0].attackSide->countDetails == 1; };
    }
    SUBCASE("a quest's chest") {
        cost = -2400;
        const int parts = CountOf(me->PartsShip);
        REQUIRE(Answer(server->RewardQuestChest(id)));
        // Captures by value, because the local count is gone when isThere is called after the
        // subcase.
        isThere = [=, this] { return CountOf(me->PartsShip) > parts; };
    }
    // The test calls no Save itself: each operation has to mark its own.
    Reopen();
    CHECK(isThere());
    CHECK(me->MoneyPoint == startGold - cost);
}

TEST_CASE_FIXTURE(LocalGame, "an older profile gains what was added since, and keeps its cards") {
    me->Experience = 10;
    // Bare troops without armor, as a profile from before armor would hold them; troop2 is to gain
    // the slot and troop6 is not.
    me->Fleet.units.Units = {{"troop2"}, {"troop6"}};
    Cards().AddCard("heroJudge", 2);
    server->Save();
    Reopen();
    // The 11 stacks of a new player and 4 later ones that were absent, the last of them with a
    // count of 0.
    CHECK(me->PartsShip.size() == 15);
    CHECK(me->PartsShip.back() == PartShipData{"armorSword", 0});
    CHECK(me->Fleet.units.Find("troop2")->armor);
    CHECK_FALSE(me->Fleet.units.Find("troop6")->armor);
    CHECK(Cards().GetCardCount("heroJudge") == 2);
}

TEST_CASE_FIXTURE(LocalGame, "a card that is named after a part becomes that part") {
    Cards().AddCard("attack", 3);
    // The stack begins with 2, and each of the three cards adds one and is removed.
    CHECK(me->FindPart("attack")->Count == 5);
    CHECK_FALSE(Cards().Cards.contains("attack"));
}

TEST_CASE_FIXTURE(LocalGame, "the profile of a rival is a copy under the rival's name") {
    const auto best = Answer(server->LoadScores("", 0, 1)).at(0);
    const auto rival = Answer(server->LoadPlayerProfile2(best.IDUser));
    CHECK(rival->Name == best.NameUser);
    // The gold is the player's own, since only the name differs in the copy.
    CHECK(rival->MoneyPoint == startGold);
    CHECK(me->Name == "Ann");
}

TEST_CASE_FIXTURE(LocalGame, "a player who signs in under a new id is no rival at the second load") {
    // Without a fight begun the profile would count as unused and be made anew under the new id.
    StartFight();
    server.reset();
    Restart();
    server = Make<FakeServerAPI>();
    me = Answer(server->LoadPlayerProfile2("new id"));
    CHECK(me->ID == id);
    // Both the id signed in with and the one in the profile lead to the player, not to a rival's
    // copy.
    CHECK(Answer(server->LoadPlayerProfile2("new id")) == me);
    CHECK(Answer(server->LoadPlayerProfile2(id)) == me);
}

TEST_CASE_FIXTURE(LocalGame, "a deleted account does not come back with the next save") {
    StartFight();
    FinishFight("rival");
    Cards().AddCard("heroRobin", 1);
    // Files of several kinds, of which only services.json may outlive the deletion.
    for (const auto* name : {"settlement_1_v1_me.info", "map_3_v1_me.info", "fb.data",
                             "user_safe.info.damaged", "user_copy.info.damaged", "services.json"})
        The<Files>().Write(name, "{}");
    The<Settings>().SetInt("Win", 3);
    Frames();

    CHECK(Answer(server->DeleteAccount(id, "")) == "OK");
    CHECK(The<Files>().List() == std::vector<std::string>{"services.json", "settings.json"});
    CHECK_FALSE(The<Settings>().Has("Win"));
    // The new player keeps the name and gets the first gold again.
    CHECK(me->Name == "Ann");
    CHECK(me->MoneyPoint == startGold);
    CHECK(Cards().Heroes().List.empty());
    CHECK(Cards().GetCardCount("gateKey") == 3);

    server->Save();
    Frames();
    // Reads the stored profile afresh, so it shows what the save after the deletion wrote.
    CHECK(FakeServerAPI::LoadLocalUserInfo(id)->Stats.FightsFinish == 0);
    CHECK(The<Settings>().GetText("history") == "null");
}

TEST_CASE_FIXTURE(
    LocalGame,
    "a profile from the cloud that has more fights replaces profile and cards, and tells the user") {
    StartFight();
    FinishFight(id);
    // One fight is finished here, so two in the cloud are just enough to win.
    auto& cloud = ReopenWithCloud(*this, 2);
    User user;
    user.Info = me;
    int goldShown = 0;
    user.Info.Subscribe(*this, [&](const auto& info) { goldShown = info->MoneyPoint; });
    // Taken before the answer, to prove below that the same inventory object is filled again.
    const Ref<GachaUser> cards = Cards();

    Frames(2);
    CHECK(goldShown == 77);
    CHECK(me->FindPart("armorSword")); // Younger than that profile.
    CHECK(cards->Energy() == 9);
    CHECK(FakeServerAPI::LoadLocalUserInfo(id)->MoneyPoint == 77);
    // The forged save had no played time, so this one was written by the save after the
    // replacement.
    CHECK(cloud.saves.at("SaveGame").playedTime == TimeSpan::FromMinutes(6));
}

TEST_CASE_FIXTURE(LocalGame,
                  "the cloud does not win with as many fights, nor after the account was deleted") {
    StartFight();
    FinishFight(id);
    SUBCASE("as many") {
        ReopenWithCloud(*this, 1);
    }
    SUBCASE("deleted") {
        // Fifty fights would surely win, so only the dropped question can keep this profile out.
        auto& cloud = ReopenWithCloud(*this, 50);
        cloud.saves["Settlement_1_v1_me"] = cloud.saves["HexMap_3_v1_me"] = {"{}"};
        Answer(server->DeleteAccount(id, ""));
        CHECK(cloud.saves.empty());
    }
    Frames(2);
    CHECK(me->MoneyPoint != 77);
}

/*
 * Checks the village through what its saves keep and bring back. The first case tests the bare
 * sums for an absence; the others play whole games in which the village is founded, left, closed,
 * killed and opened again. Several write a save as JSON text, let the village restore itself from
 * it, and read the result from the buildings and the state. The cloud cases hold back or fail the
 * answers of a fake store, to see which copy wins and that an unread one is not overwritten.
 */
#include "engine/sound/Sounds.h"
#include "platform/device/FakeCloudSaves.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/state/OfflineGains.h"
#include "testing/Near.h"
#include "testing/VillageGame.h"

namespace {

constexpr auto cloudSave = "Settlement_1_v1_me";

std::string Workers(int count) {
    return ToJson(std::vector<CitizenState>(static_cast<size_t>(count)));
}

/// A save with that many workers at field, mill and camp, and empty stores.
std::string Staffed(int farmers, int bakers, int woodcutters, int secondsAgo) {
    // The empty stores are written as objects, not left out, because Complete would give missing
    // ones the starting stock. Doubled braces are how fmt writes a single one.
    return fmt::format(R"({{"currentPopulation":{},"lastSaveUtc":{},"field":{{"recruitedWorkers":{}}},
        "mill":{{"recruitedWorkers":{}}},"cutblock":{{"recruitedWorkers":{}}},"breadStorage":{{}},"woodStorage":{{}}}})",
                       farmers + bakers + woodcutters, UnixNow() - secondsAgo, Workers(farmers),
                       Workers(bakers), Workers(woodcutters));
}

} // namespace

TEST_CASE("an absence makes bread by the weaker workshop, wood by the woodcutters, and settlers after 80 s") {
    // One baker beside two farmers makes a loaf in 15 seconds, and 5400 / 15 is 360. In the next
    // line two of each would make 80 in 600 seconds, and the factors 1.5 and 2 raise that to 240.
    CHECK(OfflineGains::Bread(90 * 60, 2, 1, 1, 1) == 360);
    CHECK(OfflineGains::Bread(600, 2, 2, 1.5f, 2) == 240);
    CHECK(OfflineGains::Wood(600, 3, 1) == 90);
    // A clock that was set back gives a negative absence, which earns nothing.
    CHECK(OfflineGains::Wood(-600, 3, 1) == 0);
    // The 80 seconds must be exceeded, not just reached. Three settlers then bring nine people to
    // twelve, while a village of twenty gets none.
    CHECK(OfflineGains::Settlers(80, 9) == 0);
    CHECK(OfflineGains::Settlers(81, 9) == 3);
    CHECK(OfflineGains::Settlers(81, 20) == 0);
}

TEST_CASE_FIXTURE(VillageGame,
                  "nothing lives or is saved before the first showing, which founds the village") {
    Cards().AddCard("warrior", 1);
    CHECK(manager->GetState({me, server})->stageTutorialComplete == 0);
    CHECK(manager->Stock()->wood == 100);
    CHECK(manager->Stock()->population == 7);
    // Many autosave intervals pass, yet before Initialize no task runs and Save returns at once.
    Seconds(65);
    manager->Save();
    CHECK(page->GetAllInChildren<CitizenController>().empty());
    CHECK(Cards().GetCardCount("warrior") == 1);
    CHECK_FALSE(The<Files>().Exists(saveFile));

    Open();
    CHECK(State().stageTutorialComplete == 1);
    CHECK(People().FreeCitizens().size() == 7);
    CHECK(TextAt("Gate/Population/Face/Board/Label") == "7/30");
    CHECK(manager->breadStorage->Stock() == 12);
    CHECK(manager->fieldGrain->Goods() == 4);
    // Just over the autosave interval of 2 seconds, so the file must exist without a call to Save.
    Seconds(2.2);
    CHECK(FromJson<SettlementManagerState>(disk->files.at(saveFile))->freeCitizens.size() == 7);
}

TEST_CASE_FIXTURE(VillageGame, "the save has its fixed keys, and brings everybody back where he was") {
    Open();
    Seconds(5);
    // Three of the seven founders take up work, which leaves the four free ones expected below.
    Hire("Field");
    Hire("Camp");
    Hire("Camp");
    manager->houses[3]->state->currentLevel = 4;
    manager->mill->Slots()->Tool.Level = 6;
    const Vec3 farmer = CitizenResourceWorker::WorkingOn("Field").at(0)->GetNode().Position();
    ComeBack(0);

    CHECK(Working("Field") == 1);
    CHECK(Working("CutBlock") == 2);
    CHECK(People().FreeCitizens().size() == 4);
    CHECK(CitizenResourceWorker::WorkingOn("Field").at(0)->GetNode().Position() == Near(farmer, 0.1f));
    CHECK(manager->houses[3]->state->currentLevel == 4);
    CHECK(manager->mill->maxWorkers == 4);

    const auto saved = Json::Parse(disk->files.at(saveFile));
    CHECK(fmt::format("{}", fmt::join(saved.Keys(), " ")) ==
          "currentPopulation freeCitizens lastSaveUtc houses field mill breadStorage woodStorage cutblock "
          "wallsUpgradeState castle stageTutorialComplete stepTutorialComplete");
    CHECK(saved["freeCitizens"].Items()[0]["position"].Keys() == std::vector<std::string>{"x", "y", "z"});
    // An entry is written for each wall place, although nobody builds here.
    CHECK(saved["wallsUpgradeState"]["wallsWorkers"].Size() == 4);
}

TEST_CASE_FIXTURE(VillageGame,
                  "coming back credits goods up to the capacity, and helps only after three wins") {
    SUBCASE("a minute") {
        // In 60 seconds two bakers make 60 / 15 * 2 = 8 loaves, and two woodcutters 60 / 20 * 2 =
        // 6 logs.
        OpenSaved(Staffed(2, 2, 2, 60));
        CHECK(manager->breadStorage->Stock() == 8);
        CHECK(manager->woodStorage->Stock() == 6);
    }
    SUBCASE("a month") {
        // One win short of help, so a month fills the stores to their capacity but brings nobody.
        me->Stats.HexMapWinBattle = 2;
        OpenSaved(Staffed(1, 1, 1, 30 * 86400));
        CHECK(manager->breadStorage->Stock() == 30);
        CHECK(manager->woodStorage->Stock() == 300);
        CHECK(People().CountActiveCitizens() == 3);
    }
    SUBCASE("three wins") {
        me->Stats.HexMapWinBattle = 3;
        // TopUpWorkers adds two farmers and a baker before the goods are credited, so one baker
        // makes 120 / 15 = 8 loaves. Settlers then bring the five people to twelve.
        OpenSaved(Staffed(0, 0, 2, 120));
        CHECK(Working("Field") == 2);
        CHECK(Working("Mill") == 1);
        CHECK(manager->breadStorage->Stock() == 8);
        CHECK(People().CountActiveCitizens() == 12);
        CHECK(State().currentPopulation == 12);
    }
    SUBCASE("a full village") {
        me->Stats.HexMapWinBattle = 3;
        // Without lastSaveUtc the absence runs from 1970. The 29 and three helpers make 32, which
        // the limit cuts to 30.
        OpenSaved(fmt::format(R"({{"currentPopulation":29,"freeCitizens":{}}})", Workers(29)));
        CHECK(Working("Field") == 2);
        CHECK(State().currentPopulation == 30);
        CHECK(People().CountActiveCitizens() == 30);
    }
}

TEST_CASE_FIXTURE(VillageGame,
                  "a village whose window was minimised has worked on, as if the game had been closed") {
    me->Stats.HexMapWinBattle = 3;
    OpenSaved(Staffed(2, 2, 2, 0));
    // A house with a settler on the way keeps CreditSettlers from adding others, so the 300
    // seconds below leave the count at 6.
    manager->houses.at(0)->Render().StartProducingCitizen(0);
    const auto tell = [this] {
        return fmt::format("{} loaves, {} logs, {} people", manager->breadStorage->Stock(),
                           manager->woodStorage->Stock(), State().currentPopulation);
    };
    LookAway(10);
    CHECK(tell() == "1 loaves, 1 logs, 6 people");
    // 300 seconds are worth 40 loaves, of which the store holds 30, and 30 logs on top of the 1
    // already there.
    LookAway(300);
    CHECK(tell() == "30 loaves, 31 logs, 6 people");
    Seconds(1.2); // the settler was on his way
    CHECK(State().currentPopulation == 7);
    // No settler is on the way now and 90 seconds are more than 80, so the village fills up from 7
    // to 12.
    LookAway(90);
    CHECK(State().currentPopulation == 12);
}

TEST_CASE_FIXTURE(VillageGame, "what a minimised village has made is kept, however the game ends") {
    me->Experience = 1; // A profile that shows no use is made anew.
    OpenSaved(Staffed(2, 2, 2, 0));
    SUBCASE("killed in the frame of the return") {
        // CreditAbsence ends with a Save of its own, so the loaves need not wait for the autosave.
        LookAway(300);
        Kill();
    }
    SUBCASE("closed without a return") {
        The<Loop>().Rest(true);
        The<Loop>().Frame(300);
        StartAgain();
    }
    CHECK(manager->breadStorage->Stock() == 30);
}

TEST_CASE_FIXTURE(VillageGame, "the builders of a finished wall come back free") {
    Open();
    People().FreeCitizens().front()->Worker().StartWallWork(2);
    REQUIRE(People().FreeCitizens().size() == 6);
    ComeBack(10);
    // Six are listed as free while seven are counted, so Restore fetches the seventh from the
    // pool.
    CHECK(State().currentPopulation == 7);
    CHECK(People().FreeCitizens().size() == 7);
}

TEST_CASE_FIXTURE(VillageGame, "a damaged save is kept aside, and an odd one is mended") {
    SUBCASE("damaged") {
        std::string text;
        SUBCASE("cut short") {
            text = R"({"currentPopulation":12,"hou)";
        }
        SUBCASE("a wrong letter") {
            text = R"({"currentPopulation":12,"housez":[{"currentLevel":3}]})";
        }
        The<Files>().Write(saveFile, text);
        Open();
        Seconds(2.2);
        CHECK(TakeErrors("Failed to load settlement from file") == 1);
        CHECK(disk->files.at(std::string(saveFile) + ".damaged") == text);
        CHECK(State().currentPopulation == 7);
    }
    SUBCASE("a wrong letter in the name of one number") {
        Open();
        manager->houses[1]->state->currentLevel = 4;
        manager->Save();
        Frames();
        auto& saved = disk->files.at(saveFile);
        // The name saved is a reference into the disk's files, so this changes what the next start
        // reads.
        const auto text = saved = Strings::Replace(saved, R"("warriorCount")", R"("warriorCoumt")");
        // The second start must neither lose the level nor overwrite the copy that the first one
        // set aside.
        for (int start = 0; start < 2; ++start)
            Kill();
        CHECK(manager->houses[1]->state->currentLevel == 4);
        CHECK(disk->files.at(std::string(saveFile) + ".damaged") == text);
        CHECK(The<Files>().List(saveFile).size() == 2);
    }
    SUBCASE("odd") {
        // Numbers out of range go to the nearest bound, and null records give way to the starting
        // ones. The population is cut to 30, so the one listed citizen is joined by 29 from the
        // pool.
        OpenSaved(
            R"({"currentPopulation":2000000000,"extra":1,"field":null,"houses":[{"currentLevel":99},null],
            "freeCitizens":[{"position":{"x":900,"y":5,"z":0},"layer":"Moon"}],
            "mill":{"currentBread":-4,"slots":{"Gear":{"Level":-3}}},
            "breadStorage":{"currentLevel":0,"currentBread":-9},"woodStorage":{"currentLevel":70}})");
        CHECK(manager->houses[0]->state->currentLevel == 20);
        CHECK(State().houses.size() == 5);
        CHECK(manager->mill->Goods() == 0);
        CHECK(manager->mill->Slots()->Tool.Level == 1);
        CHECK(manager->breadStorage->Capacity() == 30);
        CHECK(manager->breadStorage->Stock() == 0);
        CHECK(manager->woodStorage->Level() == 20);
        CHECK(manager->fieldGrain->Slots()->Workers.size() == 6);
        CHECK(People().FreeCitizens().size() == 30);
        CHECK(glm::length(People().Citizens().front()->GetNode().Position()) < 10);
    }
    SUBCASE("more houses than the village has") {
        // Six records for five houses: the sixth belongs to no house and must still pass through a
        // save unchanged.
        OpenSaved(R"({"houses":[{},{"currentLevel":3},{},{},{},{"currentLevel":8}]})");
        REQUIRE(manager->houses[1]->UpgradeHouse());
        ComeBack(0);
        CHECK(manager->houses[1]->state->currentLevel == 4);
        CHECK(State().houses.at(5)->currentLevel == 8);
    }
    SUBCASE("an id that is a path") {
        me->ID = "../me";
        Open();
        manager->Save();
        Frames();
        CHECK(The<Files>().List("settlement_") ==
              std::vector{"settlement_1_v1_" + Files::EscapeName("../me") + ".info"});
    }
}

TEST_CASE_FIXTURE(VillageGame, "a level and its price are saved together, whoever saves") {
    me->Experience = 1; // A profile that shows no use is made anew.
    Open();
    const auto buy = [&] { REQUIRE(manager->breadStorage->UpgradeStorage()); };
    SUBCASE("the village") {
        buy();
        manager->Save();
    }
    SUBCASE("the server, in the frame of the purchase") {
        // This save is asked for before the purchase but in the same frame, and must still hold
        // both the level and the price.
        server->ChangeAvatar("fox", 0);
        buy();
    }
    SUBCASE("the end of the game") {
        buy();
        The<Loop>().onQuit.Raise();
    }
    Frames();
    Kill();
    CHECK(me->MoneyPoint == startGold - 200);
    CHECK(manager->breadStorage->Level() == 2);
}

TEST_CASE_FIXTURE(VillageGame, "the village of a deleted account is not saved again") {
    Open();
    Seconds(2.2);
    Answer(server->DeleteAccount(id, ""));
    // Longer than one autosave interval, so a task that went on saving would have made the file
    // again.
    Seconds(2.2);
    CHECK_FALSE(The<Files>().Exists(saveFile));
}

TEST_CASE_FIXTURE(VillageGame,
                  "a new device takes the village from the cloud, and never writes before it has read") {
    auto& cloud = Provide<CloudSaves, FakeCloudSaves>();
    cloud.signedIn = true;
    const std::string backup = R"({"currentPopulation":12,"houses":[{}]})";
    cloud.saves[cloudSave] = {backup};

    SUBCASE("the answer comes while the lobby loads") {
        manager->GetState({me, server});
        Frames(2);
        Open();
        CHECK(People().FreeCitizens().size() == 12);
        manager->Save();
        Frames();
        CHECK(cloud.saves[cloudSave].data == The<Files>().Read(saveFile));
    }
    SUBCASE("no answer") {
        // The village is founded without an answer, so its save must stay out of the cloud.
        cloud.timing = FakeCloudSaves::Timing::Held;
        Open();
        manager->Save();
        Frames();
        CHECK(cloud.saves[cloudSave].data == backup);
    }
    SUBCASE("a failure") {
        cloud.outcome = CloudSaves::Result::Failed;
        Open();
        Frames();
        CHECK(TakeErrors("Failed to read settlement from cloud") == 1);
        // A cloud that works again is not enough, since the backup there has still not been read.
        cloud.outcome = CloudSaves::Result::Ok;
        manager->Save();
        Frames();
        CHECK(cloud.saves[cloudSave].data == backup);
    }
    SUBCASE("the file goes first") {
        manager->GetState({me, server});
        Frames(2);
        // The file holds 3 people and the cloud 12, so the count tells which of them was taken.
        OpenSaved(R"({"currentPopulation":3})");
        CHECK(State().currentPopulation == 3);
    }
}

TEST_CASE_FIXTURE(VillageGame,
                  "a village founded before the cloud answers gives way to the older one there") {
    auto& cloud = Provide<CloudSaves, FakeCloudSaves>();
    cloud.signedIn = true;
    cloud.timing = FakeCloudSaves::Timing::Held;
    // Growth gives this village 5: 3 for stage 4 of the tutorial and 2 for level 3 of the wood
    // storage.
    const std::string backup =
        R"({"houses":[{}],"stageTutorialComplete":4,"woodStorage":{"currentLevel":3}})";
    cloud.saves[cloudSave] = {backup};
    Open();
    // The cloud answers from here on, but the autosaves of these 5 seconds must still leave the
    // older village alone.
    cloud.timing = FakeCloudSaves::Timing::InsideCall;
    Seconds(5);
    CHECK(cloud.saves[cloudSave].data == backup);

    ComeBack(10);
    CHECK(manager->woodStorage->Level() == 3);
    CHECK(The<Files>().Exists(saveFile + std::string(".damaged")));
    // Now that the cloud's village has been read, saves go there again and match the file.
    Seconds(3);
    CHECK(cloud.saves[cloudSave].data == The<Files>().Read(saveFile));
}

TEST_CASE_FIXTURE(VillageGame, "a time is read in the ISO form, and any other text means now") {
    // One day is 864000000000 ticks, and 1.5 seconds are 15000000 more.
    CHECK(SettlementManager::GetTime("0001-01-02T00:00:01.5000000Z") == 864'015'000'000);
    CHECK(SettlementManager::GetTime("yesterday") == The<Clock>().UtcNow().ticks);
}

TEST_CASE_FIXTURE(VillageGame, "the village is lit and heard only while it is shown") {
    Open();
    CHECK(At("Sun")->ActiveSelf());
    manager->Hide();
    CHECK_FALSE(At("Sun")->ActiveSelf());
    CHECK(The<Sounds>().CategoryVolume("SettlementAmbient") == 0);
    manager->Show();
    CHECK(The<Sounds>().CategoryVolume("Settlement") == 1);
}

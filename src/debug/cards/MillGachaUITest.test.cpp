/*
 * Checks the bench's save file by pressing its buttons, as a player would. One case spoils the
 * state after saving and expects the load to undo it; the other feeds unreadable texts and expects
 * no change.
 */
#include "platform/storage/Files.h"
#include "testing/CardsBench.h"

TEST_CASE_FIXTURE(CardsBench, "the bench brings back cards and slots, with the hero at his post") {
    const auto mill = Workshop("Mill");
    // Taken before the load and checked after it, so loading has to fill these same slots and not
    // put new ones in their place.
    const auto shared = mill->Slots();
    Press("Populate");
    mill->LevelUpGear();
    mill->PostHero(user->Heroes().Get("heroGeneral"));
    Press("SaveJson");

    Press("Populate");
    // The saved 16 and 20 more from the second Populate; loading goes back to 16.
    CHECK(user->GetCardCount("gearCard") == 36);
    mill->LevelUpGear();
    Press("CreateUI");
    Press("LoadJson");
    CHECK(user->GetCardCount("gearCard") == 16);
    CHECK(shared->Tool.Level == 2);
    CHECK(shared->Hero.AbilityCard == user->Heroes().Get("heroGeneral"));
    CHECK(mill->ui->txtGearLvl->Text() == "2");
}

TEST_CASE_FIXTURE(CardsBench, "a bench file that cannot be read is named, and changes nothing") {
    Press("Populate");
    const auto state = [&] { return user->Write() + Workshop("Mill")->ToJson(); };
    const std::string before = state();
    // The last two texts pair a sound half with a bad one, so a load that applied one half before
    // reading the other would show here.
    for (const char* broken :
         {"{", "[]", R"({"user":{}})", R"({"user":{"Cards":3},"slots":{"Gear":{"Level":9}}})",
          R"({"user":{"Energy":1},"slots":{"Workers":3}})"}) {
        The<Files>().Write("mill_test.json", broken);
        Press("LoadJson");
        CHECK(TakeErrors("mill_test.json cannot be read") == 1);
        CHECK(state() == before);
    }
}

/*
 * Plays the village through saved numbers, taps and button presses, and checks the storages by
 * their own methods as well as by what the scene shows. A change made directly on a storage needs
 * Frames() before labels and piles are read, because these follow the stock frame by frame.
 * Opening or closing a panel needs Seconds() before its effect on the rest of the page is checked.
 */
#include "app/scene/ClickBlocker.h"
#include "engine/paint/TextFaults.h"
#include "engine/text/Localization.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/buildings/houses/UIHouseInfo.h"
#include "testing/VillageGame.h"

namespace {

struct Storages : VillageGame {
    int Pieces(std::string_view pile) const { return static_cast<int>(At(pile)->Descendants().size()); }
    size_t Blockers() const { return page->GetAllInChildren<ClickBlocker>().size(); }
    // Needs an open panel, and reads the first one found on the page.
    std::string OnPanel(std::string_view path) const {
        return page->GetInChildren<UIBuildingInfo>()->GetNode().Find(path)->Get<Wording>()->Text();
    }
};

} // namespace

TEST_CASE_FIXTURE(Storages, "a storage holds up to its capacity, and its pile follows its stock") {
    OpenSaved(R"({"breadStorage":{"currentBread":11},"woodStorage":{"currentLevel":2,"currentWood":31}})");
    CHECK(Pieces("BreadStorage/Models/Table/Pile") == 22);
    CHECK(Pieces("WoodStorage/Models/Pile") == 12);
    CHECK(At("WoodStorage/Models/Middle")->ActiveSelf());
    CHECK_FALSE(At("WoodStorage/Models/Small")->ActiveSelf());

    // At level 2 the wood storage holds 300 * 2 = 600. Beside the saved 31 there is room for 569,
    // so the largest int fills it without overflowing the sum.
    manager->woodStorage->AddWood(std::numeric_limits<int>::max());
    // A negative amount changes nothing. The 25 that follow meet room for 30 - 11 = 19, yet the
    // notice names all 25.
    manager->breadStorage->AddBread(-5);
    manager->breadStorage->AddBread(25);
    Frames();
    CHECK(manager->woodStorage->Stock() == 600);
    CHECK(TextAt("BreadStorage/Stock/Face/Board/Label") == "30");
    CHECK(At("BreadStorage/Notices")->GetInChildren<Wording>()->Text() == "+25");
    CHECK(At("BreadStorage/Stock/Face/Board/Full")->ActiveSelf());
    CHECK(manager->breadStorage->TakeBread(40) == 30);
    Frames();
    CHECK(Pieces("BreadStorage/Models/Table/Pile") == 0);
}

TEST_CASE_FIXTURE(Storages, "the prices of the storages rise to their last one") {
    CHECK(manager->breadStorage->GetCostUpgrade(2) == 600);
    CHECK(manager->woodStorage->GetCostUpgrade(2) == 1000);
    CHECK(manager->breadStorage->GetCostUpgrade(20) == 3000);
    // Level 0 is answered with the last price and one logged error. The calls with 2 and 20 are in
    // range and log none.
    CHECK(manager->woodStorage->GetCostUpgrade(0) == 4000);
    CHECK(TakeErrors("Level 0 is out of range (1..20)") == 1);
}

TEST_CASE_FIXTURE(Storages,
                  "the panel of a storage sells levels while there is gold, and keeps taps off the village") {
    manager->data.maxStorageLevel = 3;
    // One gold short of two levels, which cost 200 and 600. The first purchase leaves 599, so Buy
    // stays blocked until one more gold arrives, and the second leaves exactly 0.
    me->MoneyPoint = 799;
    Open();
    int goldChanges = 0;
    manager->player->onChangeGold.Add(*this, [&] { ++goldChanges; });
    Click(At("BreadStorage"));
    Seconds(1);
    CHECK(OnPanel("Content/Values/Bar/Label") == "12 / 30");
    CHECK_FALSE(CanPress("Roll"));
    CHECK_FALSE(CanPress("OpenGate"));
    // The sign over the field must not react while the panel is open. The same call succeeds after
    // Close.
    Hire("Field");
    CHECK(Working("Field") == 0);

    Press("Buy");
    CHECK(OnPanel("Content/Offer/Buy/Label") == "600");
    CHECK_FALSE(CanPress("Buy"));
    ++me->MoneyPoint;
    Press("Buy");
    CHECK(me->MoneyPoint == 0);
    CHECK(goldChanges == 2);
    CHECK(Posted(TutorialActions::UpgradeStorage) == 2);
    CHECK(manager->breadStorage->Capacity() == 50);
    // Level 3 is the limit set above, so gold no longer matters: neither the button nor the marker
    // may offer a further level.
    me->MoneyPoint = 9999;
    Frames();
    CHECK_FALSE(CanPress("Buy"));
    CHECK_FALSE(At("BreadStorage/Stock/Upgrade")->ActiveSelf());

    Press("Close");
    Seconds(0.5);
    CHECK(CanPress("Roll"));
    Hire("Field");
    CHECK(Working("Field") == 1);
}

TEST_CASE_FIXTURE(Storages, "a panel that is open while the page is hidden leaves no blocker behind") {
    Open();
    Click(At("WoodStorage/Stock/Face/Board"));
    manager->uiCanvas->SetActive(false);
    CHECK(Blockers() == 0);
    manager->uiCanvas->SetActive(true);
    CHECK(Blockers() == 1);
    Press("Close");
    // Hides the page straight after Close, before the half second that closing is given elsewhere,
    // so a close that is cut short must still remove its blocker.
    manager->uiCanvas->SetActive(false);
    manager->uiCanvas->SetActive(true);
    Seconds(0.5);
    CHECK(Blockers() == 0);
}

TEST_CASE_FIXTURE(Storages,
                  "the badge of a house opens its panel, and all panels read well in both languages") {
    Open();
    for (const auto* language : {"English", "Russian"}) {
        The<Localization>().SetLanguage(language);
        for (const auto* tapped :
             {"BreadStorage", "WoodStorage/Stock/Face/Board", "House3/Side/Badge/Face/Board"}) {
            // Each round starts from the same camera position, wherever the last one left it.
            page->Find("World/Home/Camera")->Get<CameraBaseSwipe>()->MoveLocalTo(Math::zero, 0.1f);
            Seconds(5);
            Click(At(tapped));
            Seconds(1);
            INFO(std::string(language), " ", std::string(tapped));
            CHECK(fmt::format("{}", fmt::join(TextFaults(), "; ")) == "");
            if (page->GetInChildren<UIHouseInfo>())
                Press("Buy");
            Press("Close");
        }
    }
    // The house panel is opened once for each language and sells one level each time, which takes
    // the house from 1 to 3.
    CHECK(manager->houses[2]->state->currentLevel == 3);
    CHECK_FALSE(manager->houses[2]->IsProduction());
}

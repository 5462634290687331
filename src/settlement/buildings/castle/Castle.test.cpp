/*
 * Plays the castle's recruiting through a whole village: what a recruit costs, when he counts as a
 * warrior, and what survives a quit or a kill. Most cases open a village, tap the castle or hand
 * out cards, let game time pass, and then compare the player's army, the population and the
 * figures on the square. A recruit is paid for at the tap and counted later, so the tests tell
 * `RecruitingCount` from `WarriorCount`. The formation case builds a castle alone, without the
 * village.
 */
#include "platform/audio/RecordingAudio.h"
#include "settlement/people/WarriorController.h"
#include "testing/Near.h"
#include "testing/VillageGame.h"

TEST_CASE("a recruit costs more bread the larger the army is") {
    for (const auto [army, bread] : {std::pair{0, 2}, {50, 2}, {100, 5}, {200, 13}, {500, 62}, {1000, 211}})
        CHECK(Castle::RecruitCost(army) == bread);
}

// The numbers rest on a fresh village: the first recruit costs 2, which leaves 10 of 12 loaves,
// and takes one of 7 citizens, which leaves 6.
TEST_CASE_FIXTURE(VillageGame, "bread and a free citizen make a warrior, who marches to his place") {
    Open();
    TapCastle();
    CHECK(manager->breadStorage->Stock() == 10);
    CHECK(TextAt("Castle/Army/Face/Board/Coming") == "+1");
    // The tap only sends him on his way; the army and the population label are compared once he
    // counts.
    REQUIRE(Until([&] { return manager->castle->WarriorCount() == 1; }));
    CHECK(me->TotalArmySize == 1);
    CHECK(me->ArmySettlementHex == 1);
    CHECK(TextAt("Gate/Population/Face/Board/Label") == "6/30");
    CHECK(People().CountActiveCitizens() == 6);
    // Being counted and ending the tutorial step are separate moments: here he is a warrior
    // already, and nothing has been posted.
    CHECK(Posted(TutorialActions::RecrutingSoldiers) == 0);

    Seconds(3);
    const Node& warrior = page->GetInChildren<Settlement::WarriorController>()->GetNode();
    CHECK(warrior.Position() == Near(At("Castle/FormationPoint_0_0")->Position(), 0.02f));
    CHECK(warrior.Forward() == Near({0, 0, -1}));
    TapCastle();
    CHECK(Until([&] { return Posted(TutorialActions::RecrutingSoldiers) == 1; }));
}

TEST_CASE_FIXTURE(VillageGame, "recruits who are on their way when the game ends have arrived") {
    me->Experience = 1; // A profile that shows no use is made anew.
    Open();
    TapCastle();
    TapCastle();
    // Raised by hand, so that the quit handlers run while both recruits are still under way.
    The<Loop>().onQuit.Raise();
    Reopen();
    CHECK(me->ArmySettlementHex == 2);
    CHECK(FromJson<SettlementManagerState>(disk->files.at(saveFile))->currentPopulation == 5);
}

TEST_CASE_FIXTURE(VillageGame, "a recruit who was on his way when the game was killed has arrived, once") {
    me->Experience = 1;
    Open();
    TapCastle();
    // Saved by hand in the middle of his way, since the kill below comes without a quit.
    manager->Save();
    Frames();
    // The save must have caught him under way, or the loop below would prove nothing.
    REQUIRE(manager->castle->RecruitingCount() == 1);
    // The first start has to bring him from the save, and the second must not bring him again:
    // army 1 and population 6 hold both times.
    for (int starts = 0; starts < 2; ++starts) {
        Kill();
        CHECK(me->ArmySettlementHex == 1);
        CHECK(State().currentPopulation == 6);
        CHECK(People().FreeCitizens().size() == 6);
        CHECK(manager->castle->WarriorCount() == 1);
        Seconds(2.2);
    }
}

// Both refusals in turn: first 1 loaf against a price of 2, then 2 loaves but the only citizen
// hired by the field. The stock of 2 afterwards shows that the second refusal took nothing.
TEST_CASE_FIXTURE(VillageGame, "without the bread, or with workers only, nothing is paid") {
    OpenSaved(R"({"currentPopulation":1,"breadStorage":{"currentBread":1}})");
    TapCastle();
    CHECK(At("Castle/Short")->GetInChildren<Wording>()->Text() == "You need 2");

    manager->breadStorage->AddBread(1);
    Hire("Field");
    TapCastle();
    CHECK(At("Castle/NobodyFree")->ActiveSelf());
    CHECK(manager->breadStorage->Stock() == 2);
    CHECK(manager->castle->RecruitingCount() == 0);
    Seconds(3.1);
    CHECK_FALSE(At("Castle/NobodyFree")->ActiveSelf());
}

// Cards are turned in one after another: two of the three are used by 2.7 seconds. Drawing a
// fourth makes one warrior at once, before another frame, and the last card follows within 2
// seconds. The population stays at 7, because a card takes no citizen.
TEST_CASE_FIXTURE(VillageGame, "warrior cards that are held or drawn become warriors") {
    Cards().AddCard("warrior", 3);
    Open();
    Seconds(2.7);
    CHECK(me->TotalArmySize == 2);
    Cards().AddCard("warrior", 1);
    CHECK(me->TotalArmySize == 3);
    Seconds(2);
    CHECK(me->TotalArmySize == 4);
    CHECK(Cards().GetCardCount("warrior") == 0);
    CHECK(State().currentPopulation == 7);
}

TEST_CASE_FIXTURE(VillageGame, "a large army is counted in full, and shown by a full square with one sound") {
    me->TotalArmySize = me->ArmySettlementHex = 500;
    Open();
    Seconds(5);
    CHECK(TextAt("Castle/Army/Face/Board/Label") == "500");
    CHECK(TextAt("Castle/Price/Face/Board/Label") == "62");
    CHECK(page->GetAllInChildren<Settlement::WarriorController>().size() == 25);
    CHECK(The<RecordingAudio>().Count("recruited") == 1);
    // The tip that asks for a recruit ends also where he finds no place on the square.
    const int posted = Posted(TutorialActions::RecrutingSoldiers);
    manager->castle->RecruitNewWarrior();
    CHECK(Posted(TutorialActions::RecrutingSoldiers) == posted + 1);

    // The figures must follow the number downwards as well, from 25 to 4.
    me->ArmySettlementHex = 4;
    manager->SetWarriors();
    CHECK(page->GetAllInChildren<Settlement::WarriorController>().size() == 4);
}

// With a single point in x there is no width to spread over, so x has to come out as 0. The first
// number in the point's name therefore counts along z.
TEST_CASE("a single point on an axis of the formation stands in the middle") {
    HeadlessGame game;
    const auto castle = game.Build(R"({ "from": "village/buildings/Castle", "active": false,
        "Castle": { "enabled": false, "formationPointsX": 1 } })");
    castle->SetActive(true);
    CHECK(castle->Find("FormationPoint_3_0")->Position() == Near({0, 0, 3.1f}));
}

TEST_CASE_FIXTURE(VillageGame, "recruiting on and on uses the same figures again") {
    // More than the 25 places on the square, so recruits come to a full formation from the first
    // wave on.
    me->ArmySettlementHex = 30;
    Open();
    const auto figuresAfterWaves = [&](int waves) {
        for (int i = 0; i < waves; ++i) {
            Cards().AddCard("gateKey", 1);
            Press("OpenGate", 15);
            Seconds(5);
            manager->breadStorage->AddBread(30);
            for (int recruit = 0; recruit < 7; ++recruit)
                manager->castle->OnTapNoDrag();
            Seconds(7);
        }
        return At("People")->ChildCount();
    };
    // Two waves fill the stock of figures; the three after them must not add a node under
    // `People`.
    const int figures = figuresAfterWaves(2);
    CHECK(figuresAfterWaves(3) == figures);
    // 30 warriors and five waves of seven taps could make 65. More than 60 shows that the taps did
    // recruit, so the equal counts above are not those of an idle castle.
    CHECK(manager->castle->WarriorCount() > 60);
}

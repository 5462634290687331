/*
 * Plays the village in simulated time and checks what citizens, workers, warriors and the gate
 * have come to. Cases about routes build their own stops on a layer called "Round", while those
 * that hire, save or spend keys first call Open or OpenSaved. Then taps and direct calls set
 * things going, and Seconds or Until lets the game run before the checks. The expected numbers
 * depend on all the time spent earlier in a case, so an added wait can shift the later ones.
 */
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavSurface.h"
#include "engine/paint/TextFaults.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "platform/audio/RecordingAudio.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/people/CitizenWaveSpawner.h"
#include "settlement/people/WarriorController.h"
#include "settlement/people/WaypointSystem.h"
#include "testing/VillageGame.h"

namespace {

struct Village : VillageGame {
    CitizenWaveSpawner& Gate() const { return *At("Gate")->Get<CitizenWaveSpawner>(); }
    int Waiting() const { return static_cast<int>(Gate().Waiting().size()); }
    std::string OnButton(const std::string& path) const {
        return page->Find("CanvasBaza/GateButton/Shown/" + path)->Get<Wording>()->Text();
    }
    /// What the key button says for a moment to a tap in vain.
    std::string Refusal() const {
        const bool stands = page->Find("CanvasBaza/GateButton/Shown/OpenGate/Why")->ActiveSelf();
        return stands ? OnButton("OpenGate/Why/Label") : "";
    }
    Ref<InterestPoint> Stop(const std::string& layer, int number, Vec3 place) {
        const auto node = Node::Create("Stop");
        // The node is off while the fields are set, because the point registers under its layer
        // when it is enabled. Set later, the layer would leave it filed under the default "World".
        node->SetActive(false);
        node->SetPosition(place);
        const auto point = node->Add<InterestPoint>();
        point->waypointLayer = layer;
        point->cycleNumber = number;
        node->SetActive(true);
        return point;
    }
};

std::string ModelAt(const CitizenController& citizen, std::string_view path) {
    return citizen.GetNode().Find(path)->Get<MeshRenderer>()->model;
}

} // namespace

TEST_CASE_FIXTURE(Village, "every stop, door and place in the formation can be reached from the gate") {
    std::vector<Ref<Node>> goals;
    for (const auto& point : page->GetAllInChildren<InterestPoint>())
        goals.emplace_back(point->GetNode());
    for (const auto& point : page->GetAllInChildren<FormationPoint>())
        goals.emplace_back(point->GetNode());
    for (const auto& house : manager->houses)
        goals.push_back(house->pointSpawnNewSettlement);
    // More than 73 goals must be found, so that the loop below cannot pass merely because the
    // searches came back almost empty.
    CHECK(goals.size() > 44 + 24 + 5);

    const auto gate = NavSurface::Nearest(People().spawnArea->Position(), 0.1f).value();
    for (const auto& goal : goals) {
        INFO(goal->Path(), " ", goal->SiblingIndex());
        // The end of the path is compared with the goal, so a path that stops short of it fails as
        // well.
        const Vec3 end = gate.surface->Mesh().FindPath(gate.point, goal->Position()).back();
        CHECK(glm::distance(end, goal->Position()) < 0.16f);
    }
}

TEST_CASE_FIXTURE(Village,
                  "a route ends at its first missing number, and locked or disabled stops do not count") {
    const auto first = Stop("Round", 0, {0, 0, 0}), second = Stop("Round", 1, {0, 0, 1});
    const auto locked = Stop("Round", 2, {0, 0, 2}), beyond = Stop("Round", 3, {0, 0, -1});
    // Numbers 0 and 1 can be used, and 2 has only a locked stop. Number 3 exists, but it lies
    // behind the gap, so after 1 the citizen must turn back to 0.
    locked->isLocked = true;
    const auto citizen = People().GetCitizenFromPool(Vec3(0, 0, -0.5f));
    citizen->timeSecondsIdle = 0.5f;
    citizen->SetWaypointLayer("Round");
    CHECK(first->isBusy);
    REQUIRE(Until([&] { return citizen->CurrentTarget() == second; }));
    // Once he heads for the second stop, the first must be free again for others.
    CHECK_FALSE(first->isBusy);
    REQUIRE(Until([&] { return citizen->CurrentTarget() != second; }));
    CHECK(citizen->CurrentTarget() == first);

    // Disabling takes the point out of the system and enabling enters it again. Its kind is still
    // None, so the last query, which asks for a Gate, finds nothing.
    beyond->SetEnabled(false);
    CHECK_FALSE(The<WaypointSystem>().HasWaypointNumber("Round", 3));
    beyond->SetEnabled(true);
    CHECK(The<WaypointSystem>().GetNextPoint("Round", 3) == beyond);
    CHECK_FALSE(The<WaypointSystem>().GetNextPoint("Round", 3, PlaceKind::Gate));
}

TEST_CASE_FIXTURE(Village, "a citizen waits for a taken stop, goes indoors at a door, and comes out again") {
    const auto door = Stop("Round", 0, {0, 0, 1});
    door->placeKind = PlaceKind::House;
    // The stop is marked as taken before the citizen gets his route, so he has a target layer but
    // nowhere to go yet.
    door->isBusy = true;
    const auto citizen = People().GetCitizenFromPool(Vec3(0));
    citizen->SetWaypointLayer("Round");
    CHECK_FALSE(citizen->ShouldWalk());
    door->isBusy = false;
    // The second stop gives him somewhere to go once he comes out of the door.
    Stop("Round", 1, {0, 0, -2});

    int arrivals = 0;
    citizen->citizenArrivedCallback = [&](CitizenController&) { ++arrivals; };
    REQUIRE(Until([&] { return !citizen->renderUnit->ActiveSelf(); }));
    CHECK_FALSE(citizen->Agent().HasPath());
    REQUIRE(Until([&] { return citizen->renderUnit->ActiveSelf(); }));
    Seconds(5);
    CHECK(citizen->renderUnit->LocalScale().y == doctest::Approx(1));
    CHECK(arrivals == 1);
}

TEST_CASE_FIXTURE(Village, "two workers at each place make their bread and wood, and nobody gets stuck") {
    Open();
    for (const auto* workshop : {"Field", "Field", "Mill", "Mill", "Camp", "Camp"})
        Hire(workshop);
    // The first 40 seconds let the work get going. What is stored in that time is not counted,
    // since the counters are attached afterwards.
    Seconds(40);

    int bread = 0, wood = 0, longestStand = 0;
    manager->breadStorage->onAdded.Add(*this, [&](int amount) { bread += amount; });
    manager->woodStorage->onAdded.Add(*this, [&](int amount) { wood += amount; });
    std::map<int, int> framesStood;
    for (int frame = 0; frame < 180 / step; ++frame) {
        Frames();
        for (const auto& citizen : People().Citizens()) {
            int& stood = framesStood[citizen->ID];
            // Counts the frames in a row in which a citizen ought to walk but has no speed. Any
            // movement, or a reason to stand, sets his count back to zero.
            stood = citizen->ShouldWalk() && citizen->Agent().Velocity() == Math::zero ? stood + 1 : 0;
            longestStand = std::max(longestStand, stood);
        }
    }
    // Three minutes are measured, so a third of the total is the yield per minute. The tolerance
    // is relative: bread may lie between about 7.4 and 9.8, and wood between about 8.2 and 10.8.
    CHECK(bread / 3.0 == doctest::Approx(8.5).epsilon(0.12));
    CHECK(wood / 3.0 == doctest::Approx(9.4).epsilon(0.12));
    // Two frames of standing are allowed, for instance one without speed before a walk begins.
    CHECK(longestStand <= 2);
    CHECK(People().CountActiveCitizens() == State().currentPopulation);
}

TEST_CASE_FIXTURE(Village, "a tap dismisses a carrier, who drops load, hat and job for good") {
    Open();
    Hire("Camp");
    const auto worker = CitizenResourceWorker::WorkingOn("CutBlock").at(0);
    auto& citizen = *worker->citizenController;
    REQUIRE(Until([&] { return worker->state == WorkerState::GoingStorage; }, 30));
    // He is given time to be on his way with the load before his models are checked.
    Seconds(2);
    CHECK(ModelAt(citizen, "Figure/Body") == "woodcutterTorso");
    CHECK(ModelAt(citizen, "Figure/Body/Load") == "woodLoad");

    Click(citizen.renderUnit->Find("Body/ArmR"));
    CHECK(citizen.isFree());
    // The wait is long enough for a load that was still being carried to show up in the stock,
    // which must stay at 100.
    Seconds(40);
    CHECK(manager->woodStorage->Stock() == 100);
    CHECK(worker->carryAmount == 0);
    CHECK(ModelAt(citizen, "Figure/Body") != "woodcutterTorso");
    CHECK(ModelAt(citizen, "Figure/Body/Load").empty());
    CHECK(TextAt("Camp/Hire/Over/Sign/Face/Board/Label") == "0/2");
}

TEST_CASE_FIXTURE(Village,
                  "one who is dismissed while loading takes nothing, and a recruit is not dismissed") {
    Open();
    Hire("Field");
    const auto worker = CitizenResourceWorker::WorkingOn("Field").at(0);
    REQUIRE(Until([&] { return worker->state == WorkerState::PickingUp; }, 30));
    // The dismissal falls into the loading itself, before anything is carried, and the wait that
    // follows would reveal a load handed over late.
    worker->citizenController->Dismiss();
    Seconds(3);
    CHECK(worker->carryAmount == 0);

    TapCastle();
    // Everybody is dismissed, the one just called to the castle included. He must become a soldier
    // all the same.
    for (const auto& citizen : People().Citizens())
        citizen->Dismiss();
    CHECK(Until([&] { return me->TotalArmySize == 1; }));
}

TEST_CASE_FIXTURE(Village, "a builder keeps to his wall until he is stopped") {
    Open();
    const auto builder = People().FreeCitizens().front();
    builder->Worker().StartWallWork(3);
    // The second order comes while he has wall work, and must not take him away from it: his layer
    // is still that of wall 3 after 15 seconds.
    builder->Worker().StartFieldWork();
    Seconds(15);
    CHECK(builder->currentWaypointLayer == "Wall3");
    // The place is measured relative to the settlement's node, so the check does not depend on
    // where the settlement stands in the scene.
    const Vec3 place = manager->GetNode().InverseTransformPoint(builder->GetNode().Position());
    CHECK(glm::distance(place, Vec3(-1.63f, 0, 7.1f)) < 0.8f);
    builder->Worker().StopWork();
    CHECK(People().FreeCitizens().size() == 7);
}

TEST_CASE_FIXTURE(Village, "the gate lets a wave in at regular times, but no more than there is room for") {
    OpenSaved(R"({"currentPopulation":18})");
    Seconds(78);
    // The saved 18 and a full wave of 7 make 25. The settlement holds 30, as the end of this case
    // shows, so the next crowd stops at 5.
    CHECK(Waiting() == 7);
    CHECK(State().currentPopulation == 18);
    Seconds(14);
    CHECK(State().currentPopulation == 25);
    CHECK(Waiting() == 5);
    CHECK(OnButton("Wave/Label") == "+5");

    // Two settlers take the room of two who have waited, and these wait on.
    manager->AddSettler();
    manager->AddSettler();
    Press("OpenGate");
    REQUIRE(Until([&] { return !Gate().IsOpen(); }));
    Seconds(0.3);
    // The two settlers raise 25 to 27, which leaves room for three of the five who wait. The other
    // two stay outside.
    CHECK(People().CountActiveCitizens() == 30);
    CHECK(Waiting() == 2);
    CHECK_FALSE(CanPress("OpenGate"));
    CHECK(page->Find("CanvasBaza/GateButton/Shown/Full")->ActiveSelf());
    // The button cannot be pressed now, but a tap on it still brings up the reason.
    Click(page->Find("CanvasBaza/GateButton/Shown/OpenGate"));
    CHECK(Refusal() == "The village is full");
}

TEST_CASE_FIXTURE(Village, "no key is taken while the gate stands open, and the button says so") {
    Open();
    REQUIRE(Until([&] { return Gate().IsOpen(); }, 100));
    Seconds(0.3);
    CHECK(Waiting() > 0);
    CHECK_FALSE(CanPress("OpenGate"));
    Click(page->Find("CanvasBaza/GateButton/Shown/OpenGate"));
    CHECK(Refusal() == "Not yet!");

    // A large number of keys makes the text on the button long, and no text may have a fault
    // because of it.
    Cards().AddCard("gateKey", 8000);
    Seconds(0.3);
    CHECK(fmt::format("{}", fmt::join(TextFaults(), "; ")) == "");
}

TEST_CASE_FIXTURE(Village, "a key opens the gate at once, and puts the next opening off by a whole period") {
    Open();
    Seconds(30);
    const int keys = Cards().GetCardCount("gateKey");
    Press("OpenGate");
    // This second use comes while the gate is already open, so it must cost nothing: only one key
    // is gone below.
    Gate().UseGateKey();
    Seconds(70);
    // About 100 seconds into the game there are 7 + 7 = 14 citizens, so only the key's wave has
    // come in. The next one follows within 15 seconds more, a whole period after the key.
    CHECK(State().currentPopulation == 14);
    CHECK(OnButton("OpenGate/Label") == std::to_string(keys - 1));
    Seconds(15);
    CHECK(State().currentPopulation == 21);

    // The gate has to be closed again here, so that the lack of keys is what stops the next use.
    // One key was spent, and removing the other keys - 1 leaves none.
    Seconds(8);
    Cards().RemoveCards("gateKey", keys - 1);
    Gate().UseGateKey();
    CHECK_FALSE(Gate().IsOpen());
    Seconds(0.3);
    Click(page->Find("CanvasBaza/GateButton/Shown/OpenGate"));
    CHECK(Refusal() == "No keys!");
}

TEST_CASE_FIXTURE(Village, "the wave that a key has let in is inside when the game ends at the gate, once") {
    me->Experience = 1; // A profile that shows no use is made anew.
    Open();
    Seconds(3);
    const int keys = Cards().GetCardCount("gateKey");
    Press("OpenGate");
    Seconds(0.7);
    // Makes sure that the save happens while part of the wave is still outside. Otherwise the case
    // would prove nothing.
    REQUIRE(State().currentPopulation < 14);
    manager->Save();
    Frames();
    // The first restart must bring in the rest of the wave, and the second must not bring it in
    // again. The key stays spent both times.
    for (int starts = 0; starts < 2; ++starts) {
        Kill();
        CHECK(Cards().GetCardCount("gateKey") == keys - 1);
        CHECK(State().currentPopulation == 14);
        CHECK(People().CountActiveCitizens() == 14);
        Seconds(2.2);
    }
}

TEST_CASE_FIXTURE(Village, "the war horn stops everybody, and then recruits for all the bread") {
    Open();
    Seconds(2);
    Click(At("WarHorn/Horn"));
    Seconds(1.2);
    for (const auto& citizen : People().Citizens()) {
        CHECK(citizen->Agent().isStopped);
        CHECK(citizen->GetNode().FindBelow("CallMark(Clone)"));
    }
    int mostTexts = 0;
    std::string paid;
    // Looks every half second for 12 seconds. The highest number of texts seen at once is kept,
    // and of the payments the last one seen.
    for (int i = 0; i < 24; ++i) {
        Seconds(0.5);
        mostTexts = std::max<int>(mostTexts, At("Castle/Called")->GetAllInChildren<Wording>().size());
        if (const auto text = At("Castle/Paid")->GetInChildren<Wording>())
            paid = text->Text();
    }
    CHECK(mostTexts == 1);
    CHECK(paid == "-12");
    // Twelve bread make six soldiers, so one of the seven citizens is left over. He must be
    // walking again, without his mark.
    CHECK(me->TotalArmySize == 6);
    CHECK(manager->breadStorage->Stock() == 0);
    const auto left = People().FreeCitizens().at(0);
    CHECK_FALSE(left->Agent().isStopped);
    CHECK_FALSE(left->GetNode().FindBelow("CallMark(Clone)"));
}

TEST_CASE_FIXTURE(Village, "the war horn repeats no refusal that still stands") {
    OpenSaved(R"({"currentPopulation":7,"breadStorage":{"currentBread":0}})");
    Seconds(2);
    Click(At("WarHorn/Horn"));
    int seen = 0;
    for (bool before = false, stands = false; The<Clock>().Time() < 20; before = stands) {
        Frames();
        stands = manager->castle->IsRefusing();
        // Adds one only when a refusal appears after a frame without one. A refusal that stands
        // for many frames counts once, and its sound must have been played just as often.
        seen += stands && !before;
    }
    CHECK(seen > 0);
    CHECK(The<RecordingAudio>().Count("refused") == seen);
}

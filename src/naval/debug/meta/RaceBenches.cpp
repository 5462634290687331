/*
 * Puts the naval meta screens on a debug panel: the island map, the window after a race, the race
 * for a chest and the score track. The components build their object from what the scene sets, and
 * the buttons then feed it made-up racers. The map is built late and a race or a track can be
 * destroyed, so buttons that need such an object test its pointer first. The chest race also keeps
 * its racers as JSON, and its simulation and battle buttons read that text back before they change
 * anything.
 */
#include "engine/overlay/DebugPanel.h"
#include "naval/meta/map/GlobalMap.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/meta/race/RaceTrack.h"
#include "platform/time/Clock.h"

namespace Tessaron {
namespace {

constexpr Vec2 largeButton{200, 100};
constexpr int benchScore = 12023;

// Makes the racer that carries the player flag. The default score of 12023 ties with Enemy5 and
// Enemy1 in Field.
Racer::Data BenchPlayer(int position, int score = benchScore) {
    return {.id = "0", .name = "You", .score = score, .position = position, .player = true};
}

} // namespace

/// The island map, with its fights on buttons.
class TestGlobalMap : public DebugPanel {
public:
    GlobalMapData globalMapData;
    int currentMyIsland = 1;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Build()); }

    void OnOverlay(Overlay& overlay) override {
        // The button stands left of the &&, so it is asked for even while there is no map. A press
        // during the two seconds before Build makes one does nothing.
        if (overlay.Button("Attack") && globalMap)
            globalMap->Attack();
        if (overlay.Button("Win") && globalMap)
            globalMap->Win();
        if (overlay.Button("Fail") && globalMap)
            globalMap->Fail();
    }

private:
    Routine Build() {
        co_await GameSeconds(2);
        globalMap = Make<GlobalMap>(globalMapData, currentMyIsland);
        // The island number goes to all three calls unchanged, so that the player's island, the
        // enemies and the camera agree.
        globalMap->CreatePlayerIsland(currentMyIsland);
        globalMap->CreateIslandsEnemy(currentMyIsland);
        globalMap->CreateCamera(currentMyIsland);
        globalMap->AttackMarker().name1->SetText("Player 1");
        globalMap->AttackMarker().name2->SetText("Player 2");
    }

    Owned<GlobalMap> globalMap;
};
COMPONENT(TestGlobalMap, globalMapData, currentMyIsland)

/// The window at the end of a race.
class TestRaceLeaderboad : public Component {
public:
    Required<Node> prefab;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        window = Make<RaceLeaderboadRenderer>(prefab);
        window->Update({"Player1", "Player2", "Player3", "User", "Player5"}, "User");
        window->Open();
    }

private:
    Owned<RaceLeaderboadRenderer> window;
};
COMPONENT(TestRaceLeaderboad, prefab)

/// The race for a chest, with its steps, its clock and the player's battles on buttons.
class TestRaceForChest : public DebugPanel {
public:
    Required<Node> trackPrefab;
    std::string nameSceneTrack;
    RaceForChest::Data racerChestData;
    /// How many minutes ago the racers last fought.
    int minuteStartBattle = 0;

    void Fields(FieldVisitor& v) override;

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Start Position", largeButton))
            StartRace();
        // Puts the player at 5 and Enemy5, Enemy6, Enemy1 and Enemy2 at 0, 2, 1 and 1.
        if (overlay.Button("Next 1 Position", largeButton) && race)
            race->UpdateRacerState(Field(5, {0, 2, 1, 1}));
        if (overlay.Button("Next 2 Position", largeButton) && race)
            race->UpdateRacerState(Field(2, {1, 3, 1, 1}));
        if (overlay.Button("Destroy", largeButton))
            race.reset();
        // Passes the race's own time, not the clock's, so minutes added with "Up Time one Min"
        // count here.
        if (overlay.Button("Sim", largeButton) && race)
            ChangeStored([this] { race->Sim(race->currentTime); });
        // The minute is added inside the logged expression, so the log shows the new time. Nothing
        // is simulated by this button.
        if (overlay.Button("Up Time one Min", largeButton) && race)
            Console::Info("{}", (race->currentTime += TimeSpan::FromMinutes(1)).ToIso({}));
        // A win draws its number from 10 to 20 and a defeat from 1 to 7, so a win's number is the
        // larger one.
        if (overlay.Button("Player is Win of the Battle") && race)
            ChangeStored([this] { race->PlayerWin(The<Random>().Range(10.f, 20.f)); });
        if (overlay.Button("Player is Defeat of the Battle") && race)
            ChangeStored([this] { race->PlayerDefeat(The<Random>().Range(1.f, 7.f)); });
        if (overlay.Button("Recreate", largeButton) && race)
            Recreate();
    }

private:
    // Builds the four rivals and then the player, so the player is last in the list.
    Racers Field(int playerPosition, std::array<int, 4> positions) const {
        Racers racers{{.name = "Enemy5", .score = 12023},
                      {.name = "Enemy6", .score = 13023},
                      {.name = "Enemy1", .score = 12023},
                      {.name = "Enemy2", .score = 16023}};
        // The name doubles as the id, which keeps the rivals apart from one another and from the
        // player's "0". Ways count from 1: Enemy1 is third, so it takes positions[2] and way 3.
        for (int i = 0; i < std::ssize(racers); ++i) {
            racers[i].id = racers[i].name;
            racers[i].position = positions[i];
            racers[i].numberWay = i + 1;
        }
        // Added after the loop, because positions has four entries and a fifth racer would read
        // past its end. The player thus keeps the default numberWay.
        racers.push_back(BenchPlayer(playerPosition));
        for (auto& racer : racers)
            racer.SetLastBattleDate(The<Clock>().UtcNow() - TimeSpan::FromMinutes(minuteStartBattle));
        return racers;
    }

    // Destroys the old race before the new one is made; the assignment alone would let both exist
    // for a moment. The text in racersJson is written last, from the list the race then holds,
    // since ChangeStored has to find something to parse.
    void StartRace() {
        race.reset();
        race = Make<RaceForChest>(trackPrefab, nameSceneTrack);
        race->onFinishRace.Add(*this, [](const Racer::Data&) { Console::Info("Finish"); });
        race->InitRace(racerChestData);
        race->CreateRacerState(Field(0, {0, 0, 1, 0}));
        race->Show();
        race->currentTime = The<Clock>().UtcNow();
        racersJson = ToSmallJson(StoredRacers{race->currentsRacerData});
    }

    void Recreate() {
        const auto next = Field(0, {});
        // The callback holds its own copy of the list, as it may run after this method has
        // returned. The stored text changes only when the callback runs, so until then it
        // describes the old race.
        race->Recreate(next, 3, [this, next] {
            racersJson = ToSmallJson(StoredRacers{next});
            Console::Info("New Race");
        });
    }

    /// The list goes through its stored form, as it does between two visits to the lobby.
    void ChangeStored(const std::function<void()>& change) {
        // The race gets the parsed copy before the change, so whatever the JSON does not carry is
        // already gone when the change runs.
        race->UpdateRacerState(FromSmallJson<StoredRacers>(racersJson)->Items);
        change();
        // Hands the changed list back, so the race also updates from the result before it is
        // stored.
        race->UpdateRacerState(race->currentsRacerData);
        racersJson = ToSmallJson(StoredRacers{race->currentsRacerData});
    }

    Owned<RaceForChest> race;
    std::string racersJson;
};
COMPONENT(TestRaceForChest, trackPrefab, nameSceneTrack, racerChestData, minuteStartBattle)

/// The score track with made-up boards. Their racers have no ids, so all rivals start as the first one.
class TestRaceTrack : public DebugPanel {
public:
    Required<Node> trackPrefab;

    void Fields(FieldVisitor& v) override;
    void Start() override { track = Make<RaceTrack>(trackPrefab); }

    void OnOverlay(Overlay& overlay) override {
        // The two update buttons need ships on the track, so they do nothing before "Static
        // Position" has added racers.
        const bool hasRacers = track && !track->Ships().empty();
        if (overlay.Button("Static Position", largeButton) && track)
            track->AddRacers(BenchPlayer(125), Board({5, 6, 1, 2, 3, 7, 8}, {12, 13, 12, 16, 20, 24, 26}),
                             Current());
        if (overlay.Button("New Position", largeButton) && hasRacers)
            track->UpdateRacers(BenchPlayer(125), Current());
        if (overlay.Button("New Position UpgradePlayer", largeButton) && hasRacers)
            track->UpdateRacers(BenchPlayer(80, 40023),
                                Board({15, 16, 11, 12, 13, 14, 11}, {32, 33, 36, 38, 40, 44, 46}));
        if (overlay.Button("Destroy", largeButton))
            track.reset();
    }

private:
    // Pairs both arrays by index and spaces the rivals ten apart. The first entries 5 and 12 give
    // Enemy5 with a score of 12023 at position 135, and the seventh rival stands at 75.
    static Racers Board(std::array<int, 7> numbers, std::array<int, 7> thousands) {
        Racers board;
        for (int i = 0; i < std::ssize(numbers); ++i)
            board.push_back({.name = "Enemy" + std::to_string(numbers[i]),
                             .score = thousands[i] * 1000 + 23,
                             .position = 135 - 10 * i});
        return board;
    }
    static Racers Current() { return Board({5, 6, 1, 2, 3, 4, 10}, {12, 13, 16, 18, 20, 24, 26}); }

    Owned<RaceTrack> track;
};
COMPONENT(TestRaceTrack, trackPrefab)

} // namespace Tessaron

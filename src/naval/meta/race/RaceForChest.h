#pragma once

#include "engine/core/Random.h"
#include "naval/meta/map/CameraRig.h"
#include "naval/meta/race/LaneRacer.h"
#include "naval/meta/race/RaceRecord.h"
#include "naval/meta/race/RaceWindows.h"
#include "player/profile/FlagStats.h"
#include "screens/leaders/LeaderboardRender.h"

namespace Tessaron {

/// What the race for a chest is made of.
class RaceForIslandSettings : public Component {
public:
    Required<Node> camera, racerEnemy, racerPlayer;
    MoveProcess::MoveData moveData;
    WayRender::Data wayRenderData, wayRenderForEnemyData;
    Required<Node> prefabRaceLeaderboad, prefabRewardChestRace;
    /// The player's first.
    std::vector<Ref<WaySettings>> ways;

    void Fields(FieldVisitor& v) override;
};

/// The player races four rivals to a chest: each battle that he wins is a step, while they move by a
/// simulation in real time. It knows neither server nor profile; the lobby hands it rivals and battles, and
/// pays the prize.
class RaceForChest : public Tracked {
public:
    using Data = RaceRecord;

    /// A ship has reached the finish. `Recreate` drops all handlers.
    Event<const Racer::Data&> onFinishRace;
    /// The next race is stored, and its ships lie at the start.
    Event<> onNewRace;
    /// The player has taken the gold out of the chest that he won.
    Event<> onChestTaken;
    Data data;
    Racers currentsRacerData;
    /// Of the last simulation.
    DateTime currentTime;
    /// For the lobby's fetching of new rivals, which then ends with the race.
    Task TaskCreatingNewRacers;

    // RaceForChest.cpp

    /// Adds the scene to those that are open. Its root is named like it, and is all that the race's camera
    /// sees.
    RaceForChest(const Ref<Node>& prefab, const std::string& sceneName);

    void CreateRacerState(Racers currents);
    /// Sends every ship on whose racer has made steps.
    void UpdateRacerState(Racers currents);
    void RenamePlayer(const std::string& name);
    /// Simulates, moves and saves every five seconds.
    void StartUpdateSim();
    /// From the end of a race to the start of the next, which is that of `currents`: tells the result, and
    /// waits for its windows, each of which comes in its turn. `onFinished` also runs when a later call takes
    /// over.
    void Recreate(Racers currents, int countWins, std::function<void()> onFinished);
    /// Whether that is under way.
    bool IsRecreating() const { return recreate && recreate->Running(); }
    void Stop();
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

    // RaceForChestData.cpp

    /// A missing or damaged record gives the defaults.
    static Data LoadRaceTrackDataFromLocalStorage();
    /// Nothing for a missing or damaged list.
    static std::optional<Racers> LoadRacerDataFromLocalSorage();
    static Racers ConvertRow(const std::string& idUser, const std::vector<FlagStats>& rows);
    static Racers ConvertRow(const std::string& idUser, const std::vector<LeaderboardRender::Row>& rows);
    /// The player's entry comes last in `listPlayers`.
    static Racers CreateRacerFromLeaderboadRow(const std::string& idPlayer,
                                               const std::vector<FlagStats>& listPlayers, int countRace);

    /// Whether the player has won the race, and has yet to open its chest.
    bool HasClosedChest() const;
    void InitRace(Data record) { data = std::move(record); }
    /// Starts the race of the present racers now, and saves.
    void InitNewRace();
    /// Ends a race, also one that nobody has won, and saves.
    void EndRace();
    void SaveRaceData() const;
    Racers& Sim(DateTime now) { return Sim(currentsRacerData, now); }
    Racers& Sim(Racers& lastStateRacer, DateTime now);
    // Neither of these two saves.
    Racer::Data PlayerWin(float durationBattleSec);
    void PlayerDefeat(float durationBattleSec);
    /// Once a race, when the list has a finisher: ends it, plans the next and saves.
    Data& SaveResultRace(const Racers& currents);
    Racers SortRacer() const;

private:
    void AddRacer(Racer::Data racer, int lane);
    void SetShown(bool shown);
    void HoldFinish();
    Vec3 CameraHome() const;
    Routine UpdateSim();
    Routine RecreateProcess(Racers currents, int countWins);
    Routine SwingToChest();
    Routine ShowChest(std::string winner);
    Routine ShowOrder(Racers order);
    Routine RacerStart(int countWins);

    OwnNode world;
    Ref<RaceForIslandSettings> settings;
    /// The player's first.
    OwnedList<LaneRacer> racers;
    Owned<CameraRig> camera;
    Owned<RaceLeaderboadRenderer> rendererLeaderboard;
    Owned<RewardGoldChestRenderer> rendererRewardRace;
    Task updateSim;
    Ref<RoutineTask> recreate;
    Random chance;
    bool isShown = true;
    /// The ship of the winner has reached the finish before the player's eyes.
    bool isFinishSeen = false;
};

} // namespace Tessaron

#pragma once

#include "naval/meta/map/CameraRig.h"
#include "naval/meta/race/ScoreRacer.h"
#include "screens/leaders/LeaderboardRender.h"

namespace Tessaron {

/// What the score track is made of. Its node is all that the track's camera sees.
class RaceTrackSettings : public Component {
public:
    Required<Node> camera, racerEnemy, racerPlayer, startPos;
    /// How far the best of the previous scores lies ahead of the player.
    float maxDistanceEnemy = 400;
    float sideStep = 35;
    MoveProcess::MoveData moveData;

    void Fields(FieldVisitor& v) override;
};

/// The board as ships on one straight track: each lies ahead of the player by as much as its score does.
class RaceTrack : public Tracked {
public:
    explicit RaceTrack(const Ref<Node>& prefab);

    static Racers ConvertRow(const std::string& idUser, const std::vector<LeaderboardRender::Row>& rows);

    /// `currents` are the rivals. One who has a previous score starts from that.
    void AddRacers(const Racer::Data& playerPrevious, const Racers& previous, const Racers& currents);
    /// Moves each ship by the difference to the score with which it was added. Rivals are found by name.
    void UpdateRacers(const Racer::Data& playerCurrents, const Racers& currents);
    Vec3 GetPoint(Vec3 startPos, int scoreDiff) const;

    /// The player's first.
    const OwnedList<ScoreRacer>& Ships() const { return racers; }

    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

private:
    Vec3 SideSlot(int rival) const;
    void SetShown(bool shown);

    OwnNode world;
    Ref<RaceTrackSettings> settings;
    OwnedList<ScoreRacer> racers;
    Owned<CameraRig> camera;
    float oneScoreEqualDistance = 0;
};

} // namespace Tessaron

/*
 * Lays out leaderboard scores as distances on a straight track and sails the ships on when scores
 * change. AddRacers must come first: it creates the ships and the camera and fixes the distance
 * per point, which UpdateRacers then uses for every gain. That scale stays the same until racers
 * are added again, so old and new places remain comparable.
 */
#include "naval/meta/race/RaceTrack.h"

#include "engine/core/Find.h"

namespace Tessaron {

COMPONENT(RaceTrackSettings, camera, racerEnemy, racerPlayer, startPos, maxDistanceEnemy, sideStep, moveData)

RaceTrack::RaceTrack(const Ref<Node>& prefab)
    : world(Instantiate(prefab)), settings(world->Get<RaceTrackSettings>()) {
    world->SetActive(true);
}

Racers RaceTrack::ConvertRow(const std::string& idUser, const std::vector<LeaderboardRender::Row>& rows) {
    Racers list;
    for (const auto& row : rows)
        list.push_back({.name = row.namePlayer,
                        .score = row.score,
                        .position = row.position,
                        .player = row.idUser == idUser});
    return list;
}

void RaceTrack::AddRacers(const Racer::Data& playerPrevious, const Racers& previous, const Racers& currents) {
    const int lead = previous.empty()
                         ? 0
                         : std::ranges::max(previous, {}, &Racer::Data::score).score - playerPrevious.score;
    // The best previous score is placed maxDistanceEnemy ahead: a lead of 1000 points over 400
    // units gives 0.4 per point. Without a lead the scale is 0, which avoids the division and
    // keeps the ships abreast.
    oneScoreEqualDistance = lead == 0 ? 0 : settings->maxDistanceEnemy / static_cast<float>(lead);

    const Vec3 start = settings->startPos->Position();
    // The player's ship goes in first, and Ships() relies on that order.
    racers.clear();
    racers.push_back(
        Make<ScoreRacer>(settings->racerPlayer, playerPrevious, start, settings->moveData, world));
    int rivals = 0;
    for (auto rival : currents) {
        // A previous score of 0 counts as none, and such a rival starts from the current score.
        if (const auto* before = FindBy(previous, &Racer::Data::id, rival.id); before && before->score != 0)
            rival = {
                .id = before->id, .name = before->name, .score = before->score, .position = before->position};
        const Vec3 place = GetPoint(start + SideSlot(rivals++), rival.score - playerPrevious.score);
        racers.push_back(Make<ScoreRacer>(settings->racerEnemy, rival, place, settings->moveData, world));
    }
    camera = Make<CameraRig>(settings->camera, start, settings->moveData, world);
}

// With a side step of 35 the first four rivals lie at 35, 105, -35 and -105, the next four at 70,
// 140, -70 and -140. From the ninth on the slots of the second four repeat.
Vec3 RaceTrack::SideSlot(int rival) const {
    // Every second slot is taken first, so that a few ships keep apart.
    constexpr std::array<float, 4> first{1, 3, -1, -3}, later{2, 4, -2, -4};
    return Math::right * settings->sideStep * (rival < 4 ? first : later)[rival % 4];
}

void RaceTrack::UpdateRacers(const Racer::Data& playerCurrents, const Racers& currents) {
    constexpr float secondsOfPlayersCount = 8, secondsOfRivalsCount = 7;
    const auto player = PlayerShipOf(racers);
    if (!player)
        return;
    for (const auto& ship : racers) {
        // The player's ship is told by identity and takes its new score straight from the
        // argument; only rivals are looked up by name.
        const bool isPlayer = ship.get() == &*player;
        const auto* found =
            isPlayer ? &playerCurrents : FindBy(currents, &Racer::Data::name, ship->Data().name);
        const auto next = found ? *found : Racer::Data();
        const int gain = next.score - ship->Data().score;
        // An unchanged score leaves the ship alone, and a new position by itself is not passed on
        // either.
        if (gain == 0)
            continue;
        ship->Advance(oneScoreEqualDistance * static_cast<float>(gain), next.position,
                      isPlayer ? secondsOfPlayersCount : secondsOfRivalsCount);
        if (isPlayer)
            camera->GlideTo(GetPoint(ship->Position(), gain));
    }
}

// A negative difference gives a point behind the start.
Vec3 RaceTrack::GetPoint(Vec3 startPos, int scoreDiff) const {
    return startPos + Math::forward * oneScoreEqualDistance * static_cast<float>(scoreDiff);
}

void RaceTrack::SetShown(bool shown) {
    // There is no camera until racers have been added, and until then the call does nothing.
    if (camera)
        camera->Root()->SetActive(shown);
}

} // namespace Tessaron

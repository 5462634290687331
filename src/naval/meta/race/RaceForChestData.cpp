/*
 * Keeps the chest race going between sessions and leaves its arithmetic to RaceRules. The record
 * and the racers are stored as JSON under two settings keys; loading checks both, and saving
 * writes both together. Battles and elapsed time change the racers in memory only, so they last no
 * longer than the session unless a save follows.
 */
#include "engine/core/Find.h"
#include "foundation/log/Log.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/meta/race/RaceRules.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"

namespace Tessaron {
namespace {

constexpr auto raceRecordKey = "RaceState";
constexpr auto racerListKey = "ListPlayersRace";

Racer::Data RacerAtStart(const std::string& idUser, const std::string& id, const std::string& name,
                         int score) {
    Racer::Data racer{.id = id, .name = name, .score = score, .player = id == idUser};
    // Dating the last battle now leaves a rival no lost time to catch up on. The date must also
    // parse, or IsSound would refuse the stored list.
    racer.SetLastBattleDate(The<Clock>().UtcNow());
    return racer;
}

} // namespace

// A first run stores the defaults at once. A damaged record yields the defaults too, but stays in
// the store until the next save.
RaceRecord RaceForChest::LoadRaceTrackDataFromLocalStorage() {
    auto& stored = The<Settings>();
    if (!stored.Has(raceRecordKey)) {
        stored.SetText(raceRecordKey, ToSmallJson(Data()));
        return {};
    }
    if (const auto record = FromSmallJson<Data>(stored.GetText(raceRecordKey)); record && record->IsSound())
        return *record;
    Console::Warning("The stored record of the race is damaged; the defaults are taken");
    return {};
}

std::optional<Racers> RaceForChest::LoadRacerDataFromLocalSorage() {
    const auto text = The<Settings>().GetText(racerListKey);
    Log::Info(text);
    if (text.empty())
        return {};
    auto list = FromSmallJson<StoredRacers>(text);
    if (!list || !RaceRules::IsSound(list->Items)) {
        Console::Warning("The stored racers are damaged; a new race begins");
        return {};
    }
    // Lanes follow the stored order from 1, whatever numbers were saved: three racers get 1, 2 and
    // 3.
    int lane = 0;
    for (auto& racer : list->Items)
        racer.numberWay = ++lane;
    return std::move(list->Items);
}

Racers RaceForChest::ConvertRow(const std::string& idUser, const std::vector<FlagStats>& rows) {
    Racers list;
    for (const auto& row : rows)
        list.push_back(RacerAtStart(idUser, row.IDUser, row.NameUser, row.Score));
    return list;
}

Racers RaceForChest::ConvertRow(const std::string& idUser, const std::vector<LeaderboardRender::Row>& rows) {
    Racers list;
    for (const auto& row : rows)
        list.push_back(RacerAtStart(idUser, row.idUser, row.namePlayer, row.score));
    return list;
}

// Pick takes the rivals from just before the last row, so the player's row has to come at the end.
Racers RaceForChest::CreateRacerFromLeaderboadRow(const std::string& idPlayer,
                                                  const std::vector<FlagStats>& listPlayers, int countRace) {
    const auto picked = RaceRules::Pick(ConvertRow(idPlayer, listPlayers), countRace, The<Random>());
    for (const auto& racer : picked)
        Log::Info(std::to_string(racer.numberWay));
    return picked;
}

bool RaceForChest::HasClosedChest() const {
    const auto* player = FindIf(currentsRacerData, &Racer::Data::player);
    return data.stage != RaceStage::Told && player && player->HasFinished();
}

// The racers must be in place before this call, because the save writes them too. Saving comes
// before the event, so that a listener finds the new race stored.
void RaceForChest::InitNewRace() {
    data.SetStartRaceDate(The<Clock>().UtcNow());
    data.stage = RaceStage::Sailing;
    SaveRaceData();
    onNewRace.Raise();
}

void RaceForChest::EndRace() {
    // This has to precede the change of stage: the next race is planned only while the stage is
    // Sailing.
    SaveResultRace(currentsRacerData);
    data.stage = RaceStage::Finished;
    SaveRaceData();
}

void RaceForChest::SaveRaceData() const {
    The<Settings>().SetText(raceRecordKey, ToSmallJson(data));
    The<Settings>().SetText(racerListKey, ToSmallJson(StoredRacers{currentsRacerData}));
}

// Changes the caller's list in place and returns that same list; nothing is saved here.
Racers& RaceForChest::Sim(Racers& lastStateRacer, DateTime now) {
    currentTime = now;
    RaceRules::Simulate(lastStateRacer, data, now, chance);
    return lastStateRacer;
}

Racer::Data RaceForChest::PlayerWin(float durationBattleSec) {
    const auto player = RaceRules::BookBattle(currentsRacerData, data, true, durationBattleSec);
    Log::Info("PlayerWin " + std::to_string(player.position));
    return player;
}

void RaceForChest::PlayerDefeat(float durationBattleSec) {
    RaceRules::BookBattle(currentsRacerData, data, false, durationBattleSec);
}

// The first finisher in list order counts as the winner. Once the stage has left Sailing, a
// further call just returns the record, so one result is not planned from twice.
RaceRecord& RaceForChest::SaveResultRace(const Racers& currents) {
    const auto* winner = FindIf(currents, &Racer::Data::HasFinished);
    if (data.stage == RaceStage::Sailing && winner && !winner->id.empty()) {
        RaceRules::PlanNextRace(data, *winner);
        data.stage = RaceStage::Finished;
        SaveRaceData();
    }
    return data;
}

Racers RaceForChest::SortRacer() const {
    return RaceRules::FinishingOrder(currentsRacerData);
}

} // namespace Tessaron

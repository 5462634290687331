#include "naval/states/lobby/LobbyRace.h"

#include "app/Game.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/leaders/Standings.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/meta/race/RaceRules.h"
#include "player/fights/LastFight.h"
#include "player/local/FakeServerAPI.h"

namespace Tessaron {
namespace {

constexpr int prize = 1000;
/// Rivals come from that many places below the player or, where too few new ones stand there, above.
constexpr int placesToRivals = 20, entriesOfRivals = 15;

} // namespace

Routine LobbyRace::SetUp() {
    auto record = RaceForChest::LoadRaceTrackDataFromLocalStorage();
    auto& racers = track->currentsRacerData;
    racers = RaceForChest::LoadRacerDataFromLocalSorage().value_or(Racers());
    RaceRules::TakeUp(record, racers, The<Clock>().UtcNow());
    track->InitRace(record);
    track->onNewRace.Add(*this, [this] { Follow(); });

    auto* player = FindIf(racers, &Racer::Data::player);
    const bool hasMoved = player && player->position > 0;
    if (player && !hasMoved && HasRunOutOfTime()) {
        Log::Info("Remove");
        LastFight::Forget();
        track->EndRace();
    }
    // A ship may have been on its way to the finish when the player left.
    const auto stage = track->SaveResultRace(racers).stage;
    // Nobody is told of the end of a race in which he never moved.
    if (!player || stage == RaceStage::Told || (stage == RaceStage::Finished && !hasMoved)) {
        co_await LoadNewRacer();
        track->CreateRacerState(next);
        track->InitNewRace();
        co_return;
    }
    // The stored list knows nothing of a new name.
    player->name = game->User->Profile().Name;
    track->CreateRacerState(racers);
    if (stage == RaceStage::Sailing)
        Follow();
    else
        track->TaskCreatingNewRacers = StartTask(CallNextRace());
}

int LobbyRace::GoldInChest() const {
    return track->HasClosedChest() ? prize : 0;
}

bool LobbyRace::HasRunOutOfTime() const {
    const auto& race = track->data;
    return race.stage == RaceStage::Sailing &&
           (The<Clock>().UtcNow() - race.StartRaceDate()).TotalMinutes() > race.durationLastRace;
}

// A battle that was fought after the end of a race waits for the next one.
void LobbyRace::Follow() {
    BookLastBattle();
    track->onFinishRace.Add(*this, [this](const Racer::Data&) {
        Log::Info(track->SaveResultRace(track->currentsRacerData).ToString());
        track->TaskCreatingNewRacers = StartTask(CallNextRace());
    });
}

// The key goes, and step and prize are stored, in one frame: leaving neither loses the one nor repeats the
// other.
void LobbyRace::BookLastBattle() {
    const auto battle = LastFight::Stored();
    LastFight::Forget();
    if (!battle || battle->verdict == Verdict::NONE)
        return;

    auto& me = game->User->Profile();
    if (battle->idWinner != me.ID) {
        track->PlayerDefeat(battle->duration);
    } else if (track->PlayerWin(battle->duration).HasFinished()) {
        me.AddGold(prize);
        ++me.Stats.CountWinRace;
        track->SaveResultRace(track->currentsRacerData);
    }
    track->SaveRaceData();
    if (const auto local = Ref<IServerAPI>(game->Server).As<FakeServerAPI>())
        local->Save();
}

Routine LobbyRace::CallNextRace() {
    isLost = !track->HasClosedChest();
    co_await LoadNewRacer();
    track->Recreate(next, game->User->Profile().Stats.CountWinRace, [] { Log::Info("New Race"); });
}

Routine LobbyRace::LoadNewRacer() {
    const auto isInRace = [this](const FlagStats& entry) {
        return entry.IDUser == game->User->Profile().ID ||
               FindBy(track->currentsRacerData, &Racer::Data::id, entry.IDUser);
    };
    std::vector<FlagStats> entries;
    for (const int offset : {placesToRivals, -placesToRivals})
        if (std::ssize(entries) < RaceRules::mostRacers - 1) {
            entries = (co_await game->Server
                           ->LoadScores(Standings::boardName, currentPosition + offset, entriesOfRivals)
                           .Answer())
                          .value_or(entries);
            std::erase_if(entries, isInRace);
        }

    const auto& me = game->User->Profile();
    entries.push_back({.IDUser = me.ID, .NameUser = me.Name});
    next = RaceForChest::CreateRacerFromLeaderboadRow(me.ID, entries, RaceRules::mostRacers);
}

} // namespace Tessaron

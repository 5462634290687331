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

/// Rivals come from that many places below the player or, where fewer stand there than a race needs, above.
constexpr int placesToRivals = 20, entriesOfRivals = 15;

} // namespace

Routine LobbyRace::SetUp() {
    track->InitRace(RaceForChest::LoadRaceTrackDataFromLocalStorage());
    racers = RaceForChest::LoadRacerDataFromLocalSorage().value_or(Racers());

    const bool isMissed = HasRunOutOfTime();
    if (isMissed) {
        Log::Info("Remove");
        LastFight::Forget();
    }
    if (FindIf(racers, &Racer::Data::HasFinished))
        missedResult = RaceRules::FinishingOrder(racers);
    const bool isOver = isMissed || racers.empty() || !missedResult.empty();
    if (isOver) {
        // Without a start date, the windows of its end were due when the player left: the next race is
        // planned.
        if (!track->data.startRaceStringDate.value_or("").empty())
            track->SaveResultRace(racers);
        co_await LoadNewRacer();
    }
    // The stored list knows nothing of a new name.
    if (auto* player = FindIf(racers, &Racer::Data::player))
        player->name = game->User->Profile().Name;
    track->CreateRacerState(racers);
    if (isOver)
        track->InitNewRace();

    BookLastBattle();
    track->onFinishRace.Add(*this, [this](const Racer::Data&) {
        track->SaveResultRace(racers = track->currentsRacerData);
        Log::Info(track->data.ToString());
        track->TaskCreatingNewRacers = StartTask(CallNextRace());
    });
}

Routine LobbyRace::TellMissedResult() {
    if (!missedResult.empty())
        co_await track->ShowOrder(std::exchange(missedResult, {}));
}

bool LobbyRace::HasRunOutOfTime() const {
    const auto* player = FindBy(racers, &Racer::Data::id, game->User->Profile().ID);
    return player && player->position == 0 &&
           (The<Clock>().UtcNow() - track->data.StartRaceDate()).TotalMinutes() >
               track->data.durationLastRace;
}

// The key goes, and step and prize are stored, in one frame: leaving neither loses the one nor repeats the
// other.
void LobbyRace::BookLastBattle() {
    const auto battle = LastFight::Stored();
    LastFight::Forget();
    if (!battle)
        return;

    auto& me = game->User->Profile();
    if (battle->idWinner != me.ID) {
        track->PlayerDefeat(battle->duration);
    } else if (track->PlayerWin(battle->duration).HasFinished()) {
        me.AddGold(prize);
        prizeInChest = prize;
        ++me.Stats.CountWinRace;
    }
    track->SaveRaceData();
    if (const auto local = Ref<IServerAPI>(game->Server).As<FakeServerAPI>())
        local->Save();
}

Routine LobbyRace::LoadNewRacer() {
    std::vector<FlagStats> entries;
    for (const int offset : {placesToRivals, -placesToRivals})
        if (std::ssize(entries) < RaceRules::mostRacers - 1)
            entries = (co_await game->Server
                           ->LoadScores(Standings::boardName, currentPosition + offset, entriesOfRivals)
                           .Answer())
                          .value_or(entries);

    const auto& me = game->User->Profile();
    std::erase_if(entries, [&](const FlagStats& entry) {
        return entry.IDUser == me.ID || FindBy(racers, &Racer::Data::id, entry.IDUser);
    });
    entries.push_back({.IDUser = me.ID, .NameUser = me.Name});
    racers = RaceForChest::CreateRacerFromLeaderboadRow(me.ID, entries, RaceRules::mostRacers);
}

Routine LobbyRace::CallNextRace() {
    co_await LoadNewRacer();
    track->Recreate(racers, game->User->Profile().Stats.CountWinRace, [track = track] {
        Log::Info("New Race");
        track->InitNewRace();
    });
}

} // namespace Tessaron

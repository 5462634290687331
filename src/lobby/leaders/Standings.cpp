/*
 * Loads the stretch of the leaderboard around the player and turns it into numbered rows.
 * LoadLeaderboadData repeats LoadStandings until that fills a shared optional, and between two
 * tries WaiteInternetConnect waits for the server to answer an echo. The calls of one try run in a
 * fixed order, because the position needs the score from the profile and the entries need the
 * position. Around then merges the player into the entries, and ShowOn hands the rows to a board
 * and remembers the place for the next climb.
 */
#include "lobby/leaders/Standings.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "engine/text/Localization.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/Console.h"
#include "player/leaderboard/LastPlace.h"
#include "player/server/IServerAPI.h"

namespace {

constexpr auto boardName = Standings::boardName;
constexpr int entriesInWindow = 21, emptyRows = 5;
constexpr int winsAgainstTheTrainer = 2;
constexpr double secondsBetweenEchoes = 2;

} // namespace

Standings Standings::Around(const std::vector<FlagStats>& entries, const FlagStats& player,
                            int currentPosition, int positionsUp) {
    Standings standings;
    auto& rows = standings.rows;
    // Place 112 with 12 positions up starts at 101, and place 5 gives max(0, -7) + 1 = 1. With no
    // entries the player stands alone as number 1, whatever his place was.
    const int first = entries.empty() ? 1 : std::max(0, currentPosition - positionsUp) + 1;
    std::optional<size_t> own;
    // The number follows from the count of rows, so a player who is inserted moves everybody after
    // him down by one. It returns an index because a later push_back may move the rows in memory.
    const auto append = [&](const FlagStats& entry) {
        rows.push_back({entry.IDUser, first + int(rows.size()), entry.Score, entry.NameUser});
        return rows.size() - 1;
    };

    for (const auto& entry : entries) {
        // Going in before the first lower score puts the player after all who have as much.
        if (!own && entry.Score < player.Score)
            own = append(player);
        const size_t listed = append(entry);
        if (!own && entry.IDUser == player.IDUser)
            own = listed;
    }
    if (own) {
        standings.playerRow = rows[*own];
    } else if (auto* equal = FindBy(rows, &Row::score, player.Score)) {
        // Here nobody has less and the player's id is not listed. He takes over a row with his
        // score, so its number stays and no row is added.
        equal->idUser = player.IDUser;
        equal->namePlayer = player.NameUser;
        standings.playerRow = *equal;
    } else {
        // Everybody listed has more, so the player closes the list.
        append(player);
        standings.playerRow = rows.back();
    }
    return standings;
}

void Standings::ShowOn(LeaderboardRender& board) const {
    // The fill may run long after this call, so it holds copies of the rows. The last place is
    // read now, before the Store below overwrites it; read later, it would already be the new
    // place and there would be no climb.
    const auto fill = [&board, rows = rows, own = playerRow, before = LastPlace::Stored()] {
        board.SetRows(rows, own, before, emptyRows);
    };
    // On a hidden board nobody would see the climb.
    if (RemoteConfig::Bool("racetrack_bool") && !board.Root()->ActiveSelf())
        board.TaskSetRows = fill;
    else
        fill();
    LastPlace::Store(playerRow.position);
}

namespace {

/// They stay empty where a call has failed.
Routine LoadStandings(Ref<Game> game, std::shared_ptr<std::optional<Standings>> standings) {
    Log::AddEvent("Leaderboads", "StartLoad", "Scores");
    const auto profile = co_await game->Server->LoadPlayerProfile2(game->User->Profile().ID).Answer();
    if (!profile)
        co_return;
    game->User->Info.Force(*profile);
    const FlagStats player{
        .IDUser = (*profile)->ID, .Score = (*profile)->Experience, .NameUser = (*profile)->Name};

    // This brings the player's own entry up to date. With its old score he would stand on the board twice.
    co_await TaskEnd(game->Server->LoadScore(boardName, player.IDUser, {}));
    const auto place =
        co_await game->Server->LoadPositionOrMax(boardName, player.IDUser, player.Score).Answer();
    if (!place)
        co_return;
    // The answer counts from 0, the positions from 1. For position 112 the window starts at 100,
    // and its 21 entries become rows 101 to 121. Around must get the same maxPositionsUp, or the
    // numbers would not fit the entries.
    const int currentPosition = *place + 1;
    const auto entries =
        co_await game->Server
            ->LoadScores(boardName, currentPosition - Standings::maxPositionsUp, entriesInWindow)
            .Answer();
    if (!entries)
        co_return;

    std::optional<FlagStats> opponent = FlagStats{.IDUser = "Trainer", .NameUser = "Trainer"};
    std::string why;
    // With fewer than two wins the trainer stays the opponent and the server is not asked.
    if ((*profile)->Stats.FightsWin >= winsAgainstTheTrainer)
        opponent = co_await game->Server->FindEnemey(player.IDUser, boardName).Answer(&why);
    // The result is still empty here, so the caller starts the whole load again.
    if (!opponent)
        co_return Console::Error("ErrorInFindEnemey={}", why);

    *standings = Standings::Around(*entries, player, currentPosition);
    (*standings)->opponent = *opponent;
}

Routine WaiteInternetConnect(Ref<Game> game) {
    const std::array<Ref<LoadingForm>, 2> forms{game->LoadForm, game->LoadForm2};
    for (bool answered = false; !answered;) {
        const auto echo = co_await game->Server->Echo().Answer();
        answered = echo.has_value();
        if (answered)
            Log::Info(*echo);
        else
            for (const auto& form : forms)
                form->ShowMessage(Localized("NoInternet"));
        // The pause follows a successful echo too, so the messages stay up for two more seconds.
        co_await GameSeconds(secondsBetweenEchoes);
    }
    for (const auto& form : forms)
        form->HideMessage();
}

} // namespace

Routine LoadLeaderboadData(Ref<Game> game, std::shared_ptr<Standings> standings) {
    // Empty means that the try has failed. The caller's standings are written only after a
    // success.
    const auto answer = std::make_shared<std::optional<Standings>>();
    while (true) {
        co_await LoadStandings(game, answer);
        game->LoadForm->Progress(0.8f, 0.9f);
        if (*answer)
            break;
        Log::AddEvent("Leaderboads", "Loading", "NoInternet");
        co_await WaiteInternetConnect(game);
    }
    *standings = std::move(**answer);
    Log::AddEvent("Leaderboads", "RANK", {{"rank", std::to_string(game->User->GetRank())}});
}

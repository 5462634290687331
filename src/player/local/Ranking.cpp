/*
 * Answers questions about scores and places from one board of rivals and the player. Each path
 * goes through LoadOrCreate, which loads the board at first use, keeps it in leaderboard and
 * updates the rivals before anything is read. ScoreOf also brings the player's own entry up to
 * date when it is asked for the player.
 */
#include "player/local/FakeServerAPI.h"

#include "engine/core/Globals.h"

Rivals::Board& FakeServerAPI::LoadOrCreate() {
    const auto& me = Me();
    if (!leaderboard)
        leaderboard = Rivals::LoadBoard({me.ID, The<Clock>().LocalNow().Date(), me.Experience, me.Name});
    Rivals::UpdateTop20Scores(*leaderboard, me.ID);
    return *leaderboard;
}

FlagStats FakeServerAPI::ScoreOf(Text userID) {
    auto& board = LoadOrCreate();
    const auto& me = Me();
    const auto listed = board.Find(userID);
    // The player's entry is good only while it shows the present experience; otherwise it is
    // replaced below.
    if (listed && (userID != me.ID || listed->Score == me.Experience))
        return *listed;
    // Someone who is not on the board gets an answer with 0 points but is not added to it.
    if (userID != me.ID)
        return {userID, The<Clock>().UtcNow(), 0, "Trainer"};

    const FlagScore own{{me.ID, The<Clock>().UtcNow(), me.Experience, me.Name}};
    board.RemoveUser(me.ID);
    board.AddOrUpdateUserScore(std::make_shared<FlagScore>(own), 2);
    board.RecalculatePosition();
    return own;
}

std::vector<FlagStats> FakeServerAPI::Scores(int startPos, int countUsers) {
    const auto& board = LoadOrCreate();
    const int total = board.TotalScores();
    // On a board of 21, a start of 19 with 5 wanted gives the last 2, and a start of -5 begins at
    // the top. The count is never negative, since start is at most total.
    const int start = std::clamp(startPos, 0, total);
    std::vector<FlagStats> scores;
    for (const auto& entry : board.GetRange(start, std::clamp(countUsers, 0, total - start)))
        scores.push_back(*entry);
    return scores;
}

Ref<RoutineTask> FakeServerAPI::LoadScore(Text, Text userID, Reply<FlagStats> callback) {
    return callback.From(GET(ScoreOf(userID)));
}

Ref<RoutineTask> FakeServerAPI::LoadScore(Text nameLeaderboard, Text userID, Text, int,
                                          Reply<FlagStats> callback) {
    return LoadScore(nameLeaderboard, userID, std::move(callback));
}

Ref<RoutineTask> FakeServerAPI::LoadPosition(Text nameLeaderboard, Text userID, Reply<int> callback) {
    return callback.From(LoadPosition(nameLeaderboard, userID, Me().Experience));
}

Request<int> FakeServerAPI::LoadPosition(Text, Text userID, int) {
    // Called for its effect: it loads the board, which the next line dereferences, and renews the
    // player's entry if the id is the player's.
    ScoreOf(userID);
    return GET(leaderboard->FindIndex(Me().Experience));
}

Request<int> FakeServerAPI::LoadPositionOrMax(Text, Text, int score) {
    return GET(LoadOrCreate().FindIndex(score));
}

Ref<RoutineTask> FakeServerAPI::LoadScores(Text, int startPos, int countUsers,
                                           Reply<std::vector<FlagStats>> callback) {
    return callback.From(GET(Scores(startPos, countUsers)));
}

Request<std::vector<FlagStats>> FakeServerAPI::LoadScores(Text, int startPos, int countUsers) {
    return GET(Scores(startPos, countUsers));
}

Request<FlagStats> FakeServerAPI::FindEnemey(Text userID, Text) {
    return Request<FlagStats>([server = Ref(this), userID](auto response, auto) {
        return server->FindEmenyTask(userID, response);
    });
}

// The id is taken by value, because a reference could dangle once the coroutine is suspended.
Routine FakeServerAPI::FindEmenyTask(std::string userID, Request<FlagStats>::Ok response) {
    // Places count from 1 and the range from 0, so this starts at the player's own place. Three
    // entries leave room to skip the player.
    const auto nearby = Scores(LoadOrCreate().FindIndex(Me().Experience) - 1, 3);
    const auto* rival = FindIf(nearby, [&](const FlagStats& entry) { return entry.IDUser != userID; });
    response(rival ? *rival : FlagStats());
    co_return;
}

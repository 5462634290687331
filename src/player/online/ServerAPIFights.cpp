/*
 * Turns fight and leaderboard requests into calls of the web service. A method names the service
 * part and its function, adds its arguments as named fields, and picks the way of sending and the
 * type that the answer is read as. The `Request` forms hand the call back to the caller, while the
 * forms with a `Reply` pass it to `callback.From` and return the task. `FinishCall` and
 * `BoardCall` hold the fields that several overloads share, and those overloads add only what
 * differs.
 */
#include "player/online/ServerAPI.h"
#include "player/online/ServerCall.h"

Request<FlagStats> ServerAPI::FindEnemey(Text userID, Text nameLeaderboard) {
    return CallFor(userID, "GoodEnemy2").With("nameLeaderboard", nameLeaderboard).GetJson<FlagStats>();
}

// The last three flags are fixed here, so a caller chooses only the players and the reward.
Ref<RoutineTask> ServerAPI::StartFight(Text player1, Text player2, int rewardAmount, Reply<Fight> callback) {
    return callback.From(Call("Player", "GetFight")
                             .With("player1", player1)
                             .With("player2", player2)
                             .With("rewardAmount", rewardAmount)
                             .With("randomShips", false)
                             .With("twelveShips", true)
                             .With("fourteenBuilding", true)
                             .GetJson<Fight>());
}

// Returns the call unsent, so that an overload can still add fields before it posts. `repeat` goes
// to `Call` and is not a field of the request.
ServerCall ServerAPI::FinishCall(int idFight, Text idWinner, bool capitulation, bool repeat) const {
    return Call("Player", "SetFight", repeat)
        .With("idFight", idFight)
        .With("idWinner", idWinner)
        .With("capitualtion", capitulation);
}

// Sends neither `draw` nor `mode`, and passes true for `repeat`; the next overload leaves that
// choice to the caller.
Request<std::string> ServerAPI::FinishFight(int idFight, Text idWinner, bool capitulation) {
    return FinishCall(idFight, idWinner, capitulation, true).Post<std::string>();
}

Request<std::string> ServerAPI::FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                            ModeBattle mode, bool repeat) {
    // The mode travels as its number, so renumbering `ModeBattle` would change what is sent.
    return FinishCall(idFight, idWinner, capitulation, repeat)
        .With("draw", draw)
        .With("mode", int(mode))
        .Post<std::string>();
}

// Throws at the call itself, before there is a `Request` that could report an error.
Request<std::string> ServerAPI::FinishFight(int, Text, bool, bool, ModeBattle, const Statistics*,
                                            const Statistics*, bool) {
    throw NotImplemented("FinishFight with statistics");
}

// Without statistics the field is still sent, holding the text `null`.
Request<std::string> ServerAPI::StatsFight(Text idPlayer, const Statistics* stats) {
    return Call("Player", "SetStatsFight")
        .With("idPlayer", idPlayer)
        .With("stats", stats ? ToJson(*stats) : "null")
        .Post<std::string>();
}

Request<bool> ServerAPI::SaveRaceResult(Text userID, Text winnerID) {
    return CallFor(userID, "SaveRaceResult").With("winnerID", winnerID).Post<bool>();
}

ServerCall ServerAPI::BoardCall(Text method, Text userID, Text nameLeaderboard) const {
    return Call("Leaderboard", method).With("userID", userID).With("nameLeaderboard", nameLeaderboard);
}

// Sends no `score` field; the overload below asks the same `Position` function with one.
Ref<RoutineTask> ServerAPI::LoadPosition(Text nameLeaderboard, Text userID, Reply<int> callback) {
    return callback.From(BoardCall("Position", userID, nameLeaderboard).Get<int>());
}

Request<int> ServerAPI::LoadPosition(Text nameLeaderboard, Text userID, int score) {
    return BoardCall("Position", userID, nameLeaderboard).With("score", score).Get<int>();
}

Request<int> ServerAPI::LoadPositionOrMax(Text nameLeaderboard, Text userID, int score) {
    return BoardCall("PositionOrMax", userID, nameLeaderboard).With("score", score).Get<int>();
}

Ref<RoutineTask> ServerAPI::LoadScore(Text, Text, Reply<FlagStats>) {
    throw NotImplemented("LoadScore without a score");
}

// The unnamed third text is ignored and not sent.
Ref<RoutineTask> ServerAPI::LoadScore(Text nameLeaderboard, Text userID, Text, int score,
                                      Reply<FlagStats> callback) {
    return callback.From(
        BoardCall("Score", userID, nameLeaderboard).With("score", score).GetJson<FlagStats>());
}

Ref<RoutineTask> ServerAPI::LoadScores(Text nameLeaderboard, int startPos, int countUsers,
                                       Reply<std::vector<FlagStats>> callback) {
    return callback.From(LoadScores(nameLeaderboard, startPos, countUsers));
}

Request<std::vector<FlagStats>> ServerAPI::LoadScores(Text nameLeaderboard, int startPos, int countUsers) {
    return Call("Leaderboard", "Scores")
        .With("nameLeaderboard", nameLeaderboard)
        .With("startPos", startPos)
        .With("countUsers", countUsers)
        .GetJson<std::vector<FlagStats>>();
}

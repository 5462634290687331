/*
 * Builds the requests for the profile, friends, account and configuration, and keeps the
 * connection to the server alive. An operation starts a call, adds its fields and chooses how the
 * answer is read. What returns a `Request` sends nothing until it is run, while the forms that
 * take a callback start at once and return the running task.
 */
#include "player/online/ServerAPI.h"

#include "foundation/log/Log.h"
#include "player/online/ServerCall.h"

namespace {

constexpr double secondsBetweenEchoes = 30;

// The request is taken by value so that it lives as long as the coroutine. The loop has no end of
// its own and does not wait for an answer, so a slow echo does not delay the next.
Routine KeepAlive(Request<std::string> echo) {
    for (;;) {
        echo.Run();
        co_await GameSeconds(secondsBetweenEchoes);
    }
}

} // namespace

ServerCall ServerAPI::Call(Text controller, Text method, bool repeat) const {
    return ServerCall({url, controller, method, repeat});
}

ServerCall ServerAPI::CallFor(Text userID, Text method) const {
    return Call("Player", method).With("userID", userID);
}

void ServerAPI::SetURL(Text next) {
    // The address has to change first: the restarted loop builds its echo from it once and keeps
    // that request.
    url = next;
    RunIntervalCallServer();
}

void ServerAPI::RunIntervalCallServer() {
    // Storing the new task ends the former loop, so two of them do not run side by side.
    intervalCallerServer = StartTask(KeepAlive(Echo()));
}

Ref<RoutineTask> ServerAPI::Echo(Reply<std::string> callback, Reply<std::string> onError) {
    // Without a repeat, `onError` hears of the first failure. It is attached before `callback`
    // starts the request.
    return callback.From(onError.FromErrorOf(Call("Player", "Echo", false).Get<std::string>()));
}

Request<std::string> ServerAPI::Echo() {
    return Call("Player", "Echo").Get<std::string>();
}

Request<std::string> ServerAPI::Redirect() {
    return Call("Admin", "Redirect", false).Get<std::string>();
}

Request<IServerAPI::SheetRows> ServerAPI::LoadGameConfig(Text sheet) {
    return ServerCall::Sheet(sheet, "GetData").GetJson<SheetRows>();
}

ServerCall ServerAPI::ProfileCall(Text userID, Text name, Text urlAvatar, bool repeat) const {
    // Empty texts are left out altogether, so the server sees a missing field and not an empty
    // one.
    return Call("Player", "PlayerProfile", repeat)
        .WithUnlessEmpty("userID", userID)
        .WithUnlessEmpty("name", name)
        .WithUnlessEmpty("urlAvatar", urlAvatar);
}

Request<IServerAPI::Profile> ServerAPI::LoadPlayerProfile2(Text userID) {
    return ProfileCall(userID, "", "", true).Post<Profile>();
}

Request<IServerAPI::Profile> ServerAPI::LoadPlayerProfile2(Text userID, Text name, Text urlAvatar,
                                                           int startMoney, bool repeat) {
    // Unlike the texts, `startMoney` is sent even when it is 0.
    return ProfileCall(userID, name, urlAvatar, repeat).With("startMoney", startMoney).Post<Profile>();
}

Ref<RoutineTask> ServerAPI::LoadPlayerProfile(Text userID, Reply<Profile> callback) {
    return callback.From(LoadPlayerProfile2(userID));
}

Ref<RoutineTask> ServerAPI::LoadPlayerProfile(Text userID, Text name, Text urlAvatar, Reply<Profile> callback,
                                              Reply<std::string> onError) {
    return callback.From(onError.FromErrorOf(ProfileCall(userID, name, urlAvatar, true).Post<Profile>()));
}

Request<bool> ServerAPI::ChangeNickname(Text userID, Text newNickname) {
    return CallFor(userID, "ChangeNickname").With("newnickname", newNickname).Get<bool>();
}

Request<std::string> ServerAPI::DeleteAccount(Text idUser, Text idSocial) {
    return ServerCall::Sheet("DeleteAccount", "SetData4")
        .With("val1", idUser)
        .With("val2", idSocial)
        .Get<std::string>()
        .OnOk(*this, Log::Info);
}

Request<std::string> ServerAPI::SocialLink(Text socialID, Text token, Text namePlatform, Text userID) {
    // `With` changes `call` itself, so its result can be ignored below. Without a social id the
    // other three fields are dropped as well, even the user's id.
    auto call = Call("Player", "SocialLink", false);
    if (!socialID.empty())
        call.With("socialID", socialID)
            .With("token", token)
            .With("namePlatform", namePlatform)
            .With("userID", userID);
    return call.Get<std::string>();
}

Request<bool> ServerAPI::AddFriend(Text userID, Text friendID) {
    return CallFor(userID, "AddFriend").With("friendID", friendID).Post<bool>();
}

Request<std::vector<FriendData>> ServerAPI::LoadFriends(Text userID) {
    return CallFor(userID, "LoadFriends").GetJson<std::vector<FriendData>>();
}

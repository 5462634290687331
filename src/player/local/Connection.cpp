/*
 * Answers calls about the connection, social links and friends at once with fixed values, so
 * callers go on as if a server had agreed. Only the game's configuration is really requested, as
 * rows of a named sheet.
 */
#include "player/local/FakeServerAPI.h"

#include "player/online/ServerCall.h"

Ref<RoutineTask> FakeServerAPI::Echo(Reply<std::string> callback, Reply<std::string>) {
    return callback.From(Echo());
}

Request<std::string> FakeServerAPI::Echo() {
    return GET("OK");
}

Request<std::string> FakeServerAPI::Redirect() {
    return GET("OK");
}

Request<IServerAPI::SheetRows> FakeServerAPI::LoadGameConfig(Text sheet) {
    return ServerCall::Sheet(sheet, "GetData").GetJson<SheetRows>();
}

Request<std::string> FakeServerAPI::SocialLink(Text, Text, Text, Text) {
    return GET("1");
}

Request<bool> FakeServerAPI::AddFriend(Text, Text) {
    return GET(true);
}

Request<std::vector<FriendData>> FakeServerAPI::LoadFriends(Text) {
    return GET(std::vector<FriendData>());
}

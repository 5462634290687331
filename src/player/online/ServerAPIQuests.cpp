#include "platform/storage/Settings.h"
#include "player/online/ServerAPI.h"
#include "player/online/ServerCall.h"

namespace {

/// A request that answers inside `Run`.
template <class T> Request<T> AtOnce(T value) {
    return Request<T>([value](auto ok, auto) {
        ok(value);
        return Routine();
    });
}

template <class T> T Stored(const T& fallback) {
    return FromSmallJson<T>(The<Settings>().GetText(T::settingsKey)).value_or(fallback);
}

} // namespace

Request<std::optional<TurretModeQuestData>> ServerAPI::QuestState(Text userID) {
    return Call("Quest", "State").With("userID", userID).GetJson<std::optional<TurretModeQuestData>>();
}

Request<bool> ServerAPI::RewardQuestChest(Text userID) {
    return CallFor(userID, "RewardQuestChest").Post<bool>();
}

Request<ShipQuest> ServerAPI::LoadShipQuest() {
    return AtOnce(Stored(ShipQuest{.ship1 = "shun", .ship2 = "kamikaze", .ship3 = "frig", .countDone = 1}));
}

Request<bool> ServerAPI::UpShipQuest(const ShipQuest& shipQuest) {
    The<Settings>().SetText(ShipQuest::settingsKey, ToSmallJson(shipQuest));
    return AtOnce(true);
}

Request<QuestAward> ServerAPI::LoadQuestAward() {
    return AtOnce(Stored(QuestAward()));
}

Request<bool> ServerAPI::TakeQuestAward() {
    return AtOnce(true);
}

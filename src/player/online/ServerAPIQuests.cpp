/*
 * Asks the server for the state of the turret quest and for its chest, whereas ship quests and the
 * quest award go through `KeptOnDevice` and build no `ServerCall`.
 */
#include "player/online/ServerAPI.h"
#include "player/online/ServerCall.h"
#include "player/server/KeptOnDevice.h"

Request<std::optional<TurretModeQuestData>> ServerAPI::QuestState(Text userID) {
    return Call("Quest", "State").With("userID", userID).GetJson<std::optional<TurretModeQuestData>>();
}

Request<bool> ServerAPI::RewardQuestChest(Text userID) {
    return CallFor(userID, "RewardQuestChest").Post<bool>();
}

Request<ShipQuest> ServerAPI::LoadShipQuest() {
    return KeptOnDevice::Load(ShipQuest{"shun", "kamikaze", "frig", 1});
}

Request<bool> ServerAPI::UpShipQuest(const ShipQuest& shipQuest) {
    return KeptOnDevice::Store(shipQuest);
}

Request<QuestAward> ServerAPI::LoadQuestAward() {
    return KeptOnDevice::Load(QuestAward());
}

// Answers a fixed true, and neither reads nor changes an award.
Request<bool> ServerAPI::TakeQuestAward() {
    return KeptOnDevice::AtOnce(true);
}

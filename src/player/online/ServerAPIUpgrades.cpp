/*
 * Sends the calls that add ships, change the attacking ship, and use, buy or speed up upgrades.
 * Most methods are one chain of fields ending in the way of sending. The two part methods keep the
 * call in a variable, because they fill it only for a known user.
 */
#include "player/online/ServerAPI.h"
#include "player/online/ServerCall.h"

Request<std::vector<GroupUnitInfo::Unit>> ServerAPI::LoadShipsInfo() {
    return Call("Player", "ShipsInfo").With("twelveShips", true).GetJson<std::vector<GroupUnitInfo::Unit>>();
}

Ref<RoutineTask> ServerAPI::AddShip(Text userID, Reply<std::string> callback) {
    return callback.From(CallFor(userID, "AddShip").With("twelveShips", true).Get<std::string>());
}

Request<std::vector<std::string>> ServerAPI::ChangeAttackShip(Text userID) {
    return CallFor(userID, "ChangeAttackShip").GetJson<std::vector<std::string>>();
}

Request<std::vector<std::string>> ServerAPI::ChangeAttackShip(Text userID, Text shipID) {
    return CallFor(userID, "ChangeAttackShip2").With("shipID", shipID).GetJson<std::vector<std::string>>();
}

// With an empty user ID the call still goes out, but without any of its three fields. The false is
// the argument that `FinishCall` fills with `repeat`.
Request<bool> ServerAPI::UsePartShip2(Text userID, Text tagTroop, Text tagPart) {
    auto call = Call("Player", "UsePartShip2", false);
    // `With` changes `call` itself, so the reference that it returns can be dropped.
    if (!userID.empty())
        call.With("userID", userID).With("tagShip", tagTroop).With("tagPart", tagPart);
    return call.Get<bool>();
}

// Leaves out all four fields for an empty user ID, as `UsePartShip2` does, but keeps the default
// for the last argument of `Call`.
Request<bool> ServerAPI::InstallPartShip(Text userID, Text tagShip, Text tagPart, int diffPrice) {
    auto call = Call("Player", "InstallPartShip2");
    if (!userID.empty())
        call.With("userID", userID)
            .With("tagShip", tagShip)
            .With("tagPart", tagPart)
            .With("diffPrice", diffPrice);
    return call.Get<bool>();
}

Ref<RoutineTask> ServerAPI::BuyUpgradeForBaza(Text userID, Text idUpgradeStructure, int place,
                                              Reply<std::string> callback) {
    return callback.From(CallFor(userID, "BuyUpgradeForBaza")
                             .With("idUpgradeStructure", idUpgradeStructure)
                             .With("place", place)
                             .Post<std::string>());
}

// Names the upgrade by its place alone, whereas `BuyUpgradeForBaza` also sends which upgrade it
// is.
Ref<RoutineTask> ServerAPI::BoostUpgrade(Text userID, int place, Reply<std::string> callback) {
    return callback.From(CallFor(userID, "BoostUpgrade").With("place", place).Post<std::string>());
}

Ref<RoutineTask> ServerAPI::StatusUpgrades(Text userID, Reply<std::string> callback) {
    return callback.From(CallFor(userID, "StatusUpgrades").Post<std::string>());
}

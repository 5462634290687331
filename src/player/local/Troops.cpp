/*
 * Adds troops to the player's fleet, changes the attacking ships and takes the gold for installing
 * parts. The requests work on the shared profile from Me and save it after a change. Both ways of
 * adding troops pass a condition to UnlockTroops, which compares the catalogue with what the
 * player has.
 */
#include "player/local/FakeServerAPI.h"

#include "engine/core/Strings.h"
#include "platform/Console.h"
#include "player/parts/FleetData.h"
#include "player/parts/TroopParametersUtils.h"

namespace {

// The pointer leads into the player's own list, so it holds only until that list changes; null
// means that no such part is owned.
const PartShipData* FindStackInAnyCase(const CommanderInfo& player, std::string_view id) {
    return FindIf(player.PartsShip,
                  [&](const auto& stack) { return Strings::EqualsIgnoringCase(stack.ID, id); });
}

} // namespace

std::vector<GroupUnitInfo::Unit> FakeServerAPI::Catalogue() const {
    return TroopParametersUtils::Catalogue();
}

Request<std::vector<GroupUnitInfo::Unit>> FakeServerAPI::LoadShipsInfo() {
    return GET(Catalogue());
}

Ref<RoutineTask> FakeServerAPI::AddShip(Text, Reply<std::string> callback) {
    // Everything the experience allows is added at once, not just the next troop.
    return callback.From(
        GET(UnlockTroops([this](const Unit& unit) { return unit.expUnblock <= Me().Experience; })));
}

Ref<RoutineTask> FakeServerAPI::AddTroop(Text, Text troopID, Reply<std::string> callback) {
    return callback.From(
        GET(UnlockTroops([&](const Unit& unit) { return Strings::EqualsIgnoringCase(unit.id, troopID); })));
}

std::string FakeServerAPI::UnlockTroops(const std::function<bool(const Unit&)>& isDue) {
    auto& army = Me().Fleet.units;
    const size_t before = army.Units.size();
    for (const auto& unit : Catalogue())
        if (isDue(unit) && !army.Find(unit.id))
            army.Units.push_back(unit);
    Save();
    // New troops go to the end, so the old size is the index of the first one: with 3 before and 2
    // added, the answer names Units[3]. It is empty if nothing was added.
    return before < army.Units.size() ? army.Units[before].id : "";
}

Request<std::vector<std::string>> FakeServerAPI::ChangeAttackShip(Text, Text shipID) {
    auto& me = Me();
    const auto id = Strings::ToLower(shipID);
    // The chosen ship is replaced in its own slot, with the search going on from its id among the
    // ships owned. An id that is not chosen changes nothing.
    if (auto* chosen = FindBy(me.AttackShips, Strings::ToLower, id))
        *chosen = FleetData::NextShip(me.Fleet.units.Ids(), FleetData::GetTypeNumber(id), id);
    Save();
    return GET(me.AttackShips);
}

// The screen has moved the part in the shared profile already.
Request<bool> FakeServerAPI::UsePartShip2(Text, Text, Text tagPart) {
    if (!FindStackInAnyCase(Me(), tagPart)) {
        Console::Error("No part with name {}", tagPart);
        return GET(false);
    }
    Save();
    return GET(true);
}

Request<bool> FakeServerAPI::InstallPartShip(Text, Text tagShip, Text tagPart, int diffPrice) {
    const auto& rules = TroopParametersUtils::Instance();
    auto& me = Me();
    const auto* stack = FindStackInAnyCase(me, tagPart);
    if (!stack)
        return GET(false);
    // The id comes from the stack, since tagPart may differ from it in case.
    const int cost = rules.CostSetupPart(PartRules::ConvertPartIDtoSlotName(stack->ID), diffPrice);
    // Both checks come before the payment, so a part that would raise no rank costs nothing.
    if (me.MoneyPoint < cost || rules.UpRank(me.Fleet.units.Find(tagShip), stack->ID) == 0)
        return GET(false);
    me.MoneyPoint -= cost;
    Save();
    return GET(true);
}

int FakeServerAPI::UpRank(const Unit* unit, Text partTag) {
    return TroopParametersUtils::Instance().NextRank(unit, partTag);
}

/*
 * Carries out the use of parts and the purchase of ranks. `UsePart` changes the player's record
 * first and asks the server afterwards, so it has an undo. Buying goes the other way: `BuyRank` or
 * `GrantRank` calls `Install`, and `Confirm` reports the rank and raises the event after the
 * server has agreed.
 */
#include "progression/upgrades/PartActions.h"

#include "app/Game.h"
#include "app/achievements/AchievmentTessaron.h"
#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "engine/core/Strings.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/log/Log.h"
#include "player/fights/BattleCircle.h"
#include "player/server/IServerAPI.h"

void PartActions::UsePart(const std::string& kind, const std::string& partID) {
    auto* unit = Me().Fleet.units.Find(kind);
    if (!unit)
        return;
    const int count = rules.SetupPart2(FindStack(partID), *unit);
    if (count > 0)
        onPartPlaced.Raise(partID);
    // Raised even if no part moved, so a page redraws after each attempt on a known unit.
    onChanged.Raise();
    if (count <= 0)
        return;
    // A multiset, because the same part can be used again before the first answer comes.
    unconfirmed.insert(partID);
    const auto answered = [this, kind, partID, count](bool taken) {
        // `extract` takes out one entry where `erase` by key would take all. After two uses and
        // one answer the part still counts as unconfirmed.
        unconfirmed.extract(partID);
        if (taken)
            Log::ShowScreen(ScreenOfUse(partID));
        else
            Undo(kind, partID, count);
        onChanged.Raise();
    };
    game->Server->UsePartShip2(Me().ID, Strings::ToLower(kind), partID)
        .OnOk(*this, answered)
        .OnError(*this, [answered](const std::string&) { answered(false); })
        .Run();
}

void PartActions::BuyRank(const std::string& kind, const std::string& tag) {
    VibrationTessaron::Click();
    const auto* unit = Me().Fleet.units.Find(kind);
    if (!unit) {
        Game::SendLog("Exception", "unit equal Null in StateLobby " + kind, "no trace").Run();
        return;
    }
    const auto slot = rules.ConvertPartIDtoSlotName(tag);
    if (!unit->GetSlot(slot))
        Game::SendLog("Exception", "slotCheck equal Null in StateLobby " + tag, "no trace " + unit->id).Run();
    // The same difference goes into the price shown here and into the request to the server.
    const int diffPrice = RemoteConfig::Int("PartShipDiffCost_int");
    const Rank next{unit->id, tag, rules.NextRank(unit, tag), rules.MaxRankForSlot(slot),
                    rules.CostSetupPart(slot, diffPrice)};
    // A next rank below 1 means there is nothing to buy.
    if (next.rank < 1)
        return;
    if (CanPay(next.price))
        Install(next, diffPrice, "gold");
    else
        onShortOfGold.Raise(next);
}

void PartActions::GrantRank(const Rank& next) {
    // The negative of the cost without any difference cancels the price: a cost of 300 is sent
    // with -300. `next.price` keeps the normal price, which `Report` logs under the currency
    // "rewardads".
    Install(next, -rules.CostSetupPart(rules.ConvertPartIDtoSlotName(next.tag), 0), "rewardads");
}

CommanderInfo& PartActions::Me() const {
    return game->User->Profile();
}

PartShipData* PartActions::FindStack(const std::string& partID) const {
    return FindIf(Me().PartsShip,
                  [&](const PartShipData& stack) { return Strings::EqualsIgnoringCase(stack.ID, partID); });
}

void PartActions::Undo(const std::string& kind, const std::string& partID, int count) {
    // The unit and the stack are looked up again, since the record may have changed while the
    // server was answering. `count` is what was moved, so no more than that goes back.
    if (auto* unit = Me().Fleet.units.Find(kind))
        rules.UnsetupPart(FindStack(partID), *unit, count);
}

void PartActions::Install(const Rank& next, int diffPrice, const std::string& currency) {
    game->Server->InstallPartShip(Me().ID, Strings::ToLower(next.kind), next.tag, diffPrice)
        .OnOk(*this,
              [this, next, currency](bool installed) {
                  if (installed)
                      Confirm(next, currency);
              })
        .Run();
}

// An override of `Install` has to end here too, or the purchase is neither recorded nor announced.
void PartActions::Confirm(const Rank& bought, const std::string& currency) {
    BattleCircle::RecordUpgrade();
    Report(bought, currency);
    onRankBought.Raise(bought);
}

void PartActions::Report(const Rank& bought, const std::string& currency) const {
    AchievmentTessaron::Update("FirstUpgradeShip", *game->User);
    Log::AddEvent("ShipUpgrade", "spend",
                  {{"value", std::to_string(bought.price)},
                   {"currency", currency},
                   {"itemName", bought.kind + "_" + bought.tag}});
    // The second event logs the parts that the bought rank took, where the first logs its price.
    const int parts =
        rules.MaxPartsForRank(bought.kind, rules.ConvertPartIDtoSlotName(bought.tag), bought.rank);
    Log::AddEvent("Leaderboads", "spend",
                  {{"value", std::to_string(parts)},
                   {"currency", "partship_" + bought.tag},
                   {"itemName", bought.kind}});
}

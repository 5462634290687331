/*
 * Turns taps on the ship page into changes of the player's record, and draws the page again from
 * that record. The constructor hooks the page's events to BuyRank and UsePart of the base class,
 * whose own events come back here to refresh the page, show the gold on the bar or offer more of
 * it. A purchase ends in Install, which changes the record and the page first and then asks the
 * server. The gold that can be spent is asked of the bar, so the record's sum alone does not
 * decide what is affordable.
 */
#include "naval/states/lobby/ShipPartActions.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/meta/fleet/ShipValues.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/ships/growth/CircleComplexyManager.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/states/frame/TopMenuRender.h"
#include "player/ShipKind.h"
#include "player/server/IServerAPI.h"
#include "settlement/rewards/LockedTimeItem.h"
#include "shop/rewards/RewardVideo.h"

namespace Tessaron {
namespace {

constexpr int winsForGoldOffer = 3;

// A ship stops counting once the sum of its ranks reaches upgradedAtRank itself, not one rank
// later.
bool HasRoomToGrow(const GroupUnitInfo::Unit& ship) {
    return ShipValues::TotalRank(ship) < ShipKind::Of(ship.id).upgradedAtRank;
}

} // namespace

ShipPartActions::ShipPartActions(Ref<Game> givenGame, Ref<UpgradeShipRender> givenPage,
                                 Ref<TopMenuRender> givenBar)
    : PartActions(std::move(givenGame), PartShipUtils::Instance()), page(std::move(givenPage)),
      bar(std::move(givenBar)) {
    page->onSetupPart.Add(*this, [this](const std::string& kind, const std::string& tag) {
        if (!IsUnconfirmed(tag))
            BuyRank(kind, tag);
    });
    page->Dock().onUsePart.Add(*this,
                               [this](const std::string& id) { UsePart(page->GetCurrentKindShip(), id); });

    onPartPlaced.Add(*page, [this](const std::string& id) { page->RenderUsePart(id); });
    onChanged.Add(*page, [this] { Refresh(); });
    onShortOfGold.Add(*page, [this](const Rank&) { OfferGold(); });
    onRankBought.Add(*bar, [this](const Rank&) { bar->SetGold(Me().MoneyPoint, true); });
    Refresh();
}

bool ShipPartActions::HasPartsToUse(const CommanderInfo& player) {
    return std::ranges::any_of(player.PartsShip, [](const auto& stack) { return stack.Count > 0; }) &&
           std::ranges::any_of(player.Fleet.units.Units, HasRoomToGrow);
}

// Goes by the bar's Spendable and not by MoneyPoint, because gold in a race chest that is still
// closed is already in the record. With 1399 in the record and 1000 of that in the chest, a rank
// for 400 is out of reach.
bool ShipPartActions::CanReachRank(const GroupUnitInfo::Unit& ship, const std::string& part) const {
    return PartShipUtils::Instance().CanPayRank(ship, Me().FindPart(part), bar->Spendable(Me()),
                                                RemoteConfig::Int("PartShipDiffCost_int"));
}

void ShipPartActions::Refresh() {
    // Decides what a slot that cannot be paid leads to, by the same rule as OfferGold, so that a
    // slot does not point to a window that would stay shut.
    const auto otherwise = HasGoldOffer() ? PartSlotRender::Way::Shop : PartSlotRender::Way::None;
    page->UpdateParts(Me().PartsShip);
    for (const auto& ship : Me().Fleet.units.Units)
        page->UpgradeSlots(ship, game->Store->ModeData().ships, bar->Spendable(Me()), otherwise);
}

bool ShipPartActions::CanPay(int price) const {
    return bar->CanPay(Me(), price);
}

void ShipPartActions::Install(const Rank& next, int diffPrice, const std::string& currency) {
    const auto kind = Strings::ToLower(next.kind);
    PartShipUtils::Instance().UpRank(Me().Fleet.units.Find(kind), next.tag);
    Me().MoneyPoint -= next.price;
    page->SetupDetailToShip(kind, next.tag, next.rank);
    Refresh();

    // One handler serves a refusal and a failed request alike, so the price comes back in both
    // cases. It keeps its own copy of next, as the answer may come after Install has returned.
    const auto answered = [this, next, currency](bool installed) {
        if (installed)
            return Confirm(next, currency);
        Log::Info("False InstallPartShip");
        Me().AddGold(next.price);
    };
    game->Server->InstallPartShip(Me().ID, kind, next.tag, diffPrice)
        .OnOk(*this, answered)
        .OnError(*this, [answered](const std::string&) { answered(false); })
        .Run();
    // Does not wait for the server's answer.
    CircleComplexyManager::My().UpgradeSlot(next.tag, kind);
}

bool ShipPartActions::HasGoldOffer() const {
    return Me().Stats.FightsWin >= winsForGoldOffer;
}

void ShipPartActions::OfferGold() {
    if (!HasGoldOffer())
        return;
    // The window opens in either case; the video is part of it only if one can be offered and the
    // remote switch allows it. The amount is read once, so the window and the video name the same
    // sum.
    const bool hasVideo = RewardVideo::CanOffer(*game) && RemoteConfig::Bool("Ads_bool");
    const int gold = RemoteConfig::Int("RewardAdsGoldAmount_int");
    page->NoMoney().Open(hasVideo, gold, [this, gold] { ShowVideo(gold); });
}

void ShipPartActions::ShowVideo(int gold) {
    // The video may outlast the page.
    const auto finished = [page = page](bool) {
        // Counted before the page is looked at, so a video that outlasts the page still counts.
        // The flag that the callback gets is not used.
        LockedTimeItem::CountVideo();
        if (page)
            page->NoMoney().Close();
    };
    // Holds a Ref to this object and tests it, since the answer may come after the lobby is gone.
    const auto update = [self = Ref(this)](const std::string& kind, const ResourcePackage&) {
        if (self && kind == "gold")
            self->bar->ShowGain(self->Me().MoneyPoint);
    };
    if (!RewardVideo::Of(*game).Show("UpgradeShip", "gold", gold, finished, update, true))
        page->NoMoney().Close();
}

} // namespace Tessaron

/*
 * Carries presses on the page's rows and dock to PartActions and brings the outcomes back to the
 * screen. Refresh reads the profile anew and redraws the dock and each unit of the fleet, so the
 * outcome handlers need not patch single rows. A purchase that falls short of gold leads to a
 * rewarded video, whose grant goes back into PartActions.
 */
#include "progression/troops/TroopPartActions.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/store/Store.h"
#include "app/user/User.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "player/GameData.h"
#include "player/parts/TroopParametersUtils.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/top/TopMenuUI.h"
#include "shop/rewards/RewardVideo.h"

TroopPartActions::TroopPartActions(Ref<Game> givenGame, Ref<UpgradeTroopRender> givenPage,
                                   Ref<TopMenuUI> givenBar)
    : game(std::move(givenGame)), page(std::move(givenPage)), bar(std::move(givenBar)),
      actions(Make<PartActions>(game, TroopParametersUtils::Instance())) {
    page->onSetupPart.Add(*this, [this](const auto& kind, const auto& tag) { actions->BuyRank(kind, tag); });
    page->Dock().onUsePart.Add(*this,
                               [this](const auto& id) { actions->UsePart(page->GetCurrentKindTroop(), id); });

    // The page owns these handlers, so that an answer which comes after the page's end shows nothing.
    actions->onPartPlaced.Add(*page, [this](const auto& id) { PartPlaced(id); });
    actions->onChanged.Add(*page, [this] { Refresh(); });
    actions->onRankBought.Add(*page, [this](const auto& bought) { RankBought(bought); });
    actions->onShortOfGold.Add(*page, [this](const auto& next) { OfferVideo(next); });
    Refresh();
}

void TroopPartActions::Refresh() {
    const auto& me = game->User->Profile();
    const auto& troopsData = game->Store.As<OrvikStore>()->orvikModeData->troops;
    const auto otherwise = VideoCanPay() ? AbilitySlotRender::Way::Video : AbilitySlotRender::Way::None;
    // The dock comes first: UpgradeSlots holds or frees the tags that the dock has by then, and a
    // part added afterwards would miss that.
    page->UpdateParts(me.PartsShip);
    for (const auto& troop : me.Fleet.units.Units)
        page->UpgradeSlots(troop, troopsData, me.MoneyPoint, otherwise);
}

bool TroopPartActions::VideoCanPay() const {
    return RewardVideo::CanOffer(*game);
}

void TroopPartActions::PartPlaced(const std::string& partID) {
    // A part without a row on the page is not drawn, but the tab's marker is still cleared below.
    if (const auto row = page->GetUsePartRect(partID))
        page->Dock().RenderUsePart(partID, row->PartsBar());
    if (const auto tabs = The<GameData>().Objects.Get<DownMenuUI>())
        tabs->MarkerOpenUnitUpgrader(false);
}

void TroopPartActions::RankBought(const PartActions::Rank& bought) {
    bar->SetGold(game->User->Profile().MoneyPoint, true);
    // The page's record may still be the one from before the purchase, so the new rank is passed
    // along; Refresh then replaces the record.
    page->SetupDetailToTroop(bought.kind, bought.tag, bought.rank);
    Refresh();
}

void TroopPartActions::OfferVideo(const PartActions::Rank& next) {
    // Asked again because the video may have become unavailable since the rows were drawn; Refresh
    // then draws them without that way to pay.
    if (!VideoCanPay())
        return Refresh();
    // The answer may come much later, so the handler holds its own reference to the actions,
    // tested before use, and a copy of the rank instead of `this` and the caller's argument. The
    // reward's package is ignored: what is granted is the rank that was asked for.
    const auto granted = [payee = Ref<PartActions>(actions), next](const std::string&,
                                                                   const ResourcePackage&) {
        if (payee)
            payee->GrantRank(next);
    };
    RewardVideo::Of(*game).Show("UpgradeShip", "setuppart", RemoteConfig::Int("RewardAdsGoldAmount_int"), {},
                                granted, false);
}

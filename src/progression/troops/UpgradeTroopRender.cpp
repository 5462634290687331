/*
 * Builds one page for each troop kind and fits the shared dock and the offers to the kind in view.
 * Records arrive through UpgradeSlots, which redraws the page they belong to; only the record of
 * the shown kind goes on to FitToShown and from there to HoldPart, which tries the dock's parts on
 * a copy of the troop. OpenWhoTakesGear chooses by the records that the pages have kept, so it has
 * nothing to go by until UpgradeSlots has run.
 */
#include "progression/troops/UpgradeTroopRender.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "player/TroopKind.h"
#include "player/parts/PartTypes.h"
#include "player/parts/TroopParametersUtils.h"

COMPONENT_AFTER(UpgradeTroopRenderSettings, UpgradeScreenSettings, btnGoldOffer, btnBoxOffer, effectLevelUp)

void UpgradeTroopRenderSettings::AddPages() {
    for (const auto& kind : TroopKind::All()) {
        const auto page = listShips.emplace_back(Instantiate("upgrades/Page", kinds));
        // Presented at once, since the page's kind is an empty string until then.
        page->Get<UpgradePageRenderSettings>()->Present(kind);
    }
}

namespace {

/// Why the troop takes no such part now; null where it takes one.
const char* WhyNoPart(const GroupUnitInfo::Unit& troop, const std::string& part) {
    // The part is tried on a copy, so the troop itself stays as it was. The order of the tests
    // gives the reason: SetupPart2 above zero means that the part is taken; if only SetupPart
    // accepts it, other slots must rise first; if both refuse, NextRank decides between the two
    // remaining texts.
    const auto& rules = TroopParametersUtils::Instance();
    PartShipData one{part, 1};
    auto trial = troop;
    if (rules.SetupPart2(&one, trial) > 0)
        return nullptr;
    if (rules.SetupPart(&one, trial))
        return "Upgrade.OthersFirst";
    return rules.NextRank(&troop, part) > 0 ? "Tip.SetupDetailToShip" : "Cards.Full";
}

bool TakesGear(const GroupUnitInfo::Unit& troop, const PartDock& dock) {
    return std::ranges::any_of(TroopKind::Of(troop.id).upgrades, [&](const auto& upgrade) {
        return dock.Count(upgrade.part) > 0 && !WhyNoPart(troop, upgrade.part);
    });
}

} // namespace

UpgradeTroopRender::UpgradeTroopRender(const Ref<Node>& pattern, const std::vector<Unit>& troops,
                                       const std::vector<Unit>& alltroops)
    : UpgradeScreen(pattern, alltroops), goldOffer(Make<OfferButton>(settings->btnGoldOffer)),
      boxOffer(Make<OfferButton>(settings->btnBoxOffer)) {
    if (settings->effectLevelUp)
        effectLevelUp = settings->effectLevelUp->CreateEffect();
    for (const auto& image : root->GetAllInChildren<Image>())
        The<Sprites>().Prepare(image->sprite);
    // FindBy gives null for a kind the player lacks, which FitToShown treats as locked. The call
    // uses both offers, so it has to follow their making.
    FitToShown(FindBy(troops, &Unit::id, pager->Kind()));
}

void UpgradeTroopRender::UpgradeSlots(const Unit& troop, const SourceTroopsData& troopsData, int gold,
                                      AbilitySlotRender::Way otherwise) {
    const auto page = PageOf(troop.id);
    if (!page)
        return;
    // Must precede Update, which hides all the rows of a page that is not active.
    page->SetActive(true);
    ShowStock(*page);
    page->Update(troop, troopsData, gold, otherwise, false);
    // The dock serves all the pages, so a record of a kind out of view must not decide which parts
    // are held.
    if (page->Kind() == pager->Kind())
        FitToShown(&troop);
}

void UpgradeTroopRender::UpdateParts(const std::vector<PartShipData>& parts) {
    for (const auto& part : parts)
        partDockRender->AddAndUpdate(part);
}

void UpgradeTroopRender::SetupDetailToTroop(std::string_view kindTroop, std::string_view tagSlot, int rank) {
    const auto page = PageOf(kindTroop);
    if (!page)
        return;
    page->SetActive(true);
    page->Celebrate(tagSlot);
    CheerRank();
    // The larger effect marks a whole level: ranks 2, 2, 1 with the last bought up to 2 play it,
    // while 2, 1, 1 with one bought up to 2 do not.
    if (effectLevelUp && page->AllRankEqual(tagSlot, rank))
        effectLevelUp->Execute();
}

void UpgradeTroopRender::HoldPart(const Unit& troop) {
    const auto slots = Unit(troop).GetDictionary();
    for (const auto& tag : partDockRender->Tags()) {
        // Parts for slots that this troop lacks keep whatever state they had.
        if (!slots.contains(PartRules::ConvertPartIDtoSlotName(tag)))
            continue;
        // Both branches are needed, as a tag may still be held from an earlier record or from
        // another troop.
        if (const char* why = WhyNoPart(troop, tag))
            partDockRender->Hold(tag, why);
        else
            partDockRender->Unhold(tag);
    }
}

void UpgradeTroopRender::OpenWhoTakesGear() {
    // One that waits for gold or for other gear is still better than one that the player has yet to win.
    const auto need = [this](const std::string& kind) {
        const auto page = PageOf(kind);
        // Scores 0 for a kind without a page or a record, 1 for one that has a record but takes
        // nothing from the dock, and 2 for one that takes something.
        return !page || !page->InfoUnit() ? 0 : TakesGear(*page->InfoUnit(), *partDockRender) ? 2 : 1;
    };
    const auto neediest =
        std::ranges::max_element(TroopKind::All(), {}, [&](const auto& kind) { return need(kind.id); });
    // The strict comparison keeps the present page on a tie. Among equals max_element gives the
    // first, so with scores of 1 for the shown kind and 2 for two others, the earlier of those two
    // opens.
    if (need(neediest->id) > need(pager->Kind()))
        OpenShip(neediest->id);
}

void UpgradeTroopRender::StartTutorial(const Unit& troop) {
    const auto page = PageOf(TroopKind::TROOP1);
    if (tutorial || !page || page != PageOf(troop.id) || !troop.attackSide ||
        troop.attackSide->currentRank != 0)
        return;
    // The goals outlive this call, so the troop is captured by value; it stands in only until the
    // page has a record of its own.
    const auto partsMissing = [page, troop] {
        return TroopParametersUtils::Instance().PartsMissing(page->InfoUnit().value_or(troop),
                                                             PartTypes::attack);
    };
    const auto canPay = [page] { return page->GetPartSlot(PartTypes::attack)->CanSetup(); };
    const auto rankIsBought = [page] { return page->GetRank(PartTypes::attack) > 0; };
    tutorial = Make<UpgradeTutorial>(UpgradeTutorial::Goals{partsMissing, canPay, rankIsBought});
    tutorial->onBegun.Add(*this, [] { AppMetricController::ReportTutorial("06_first_upgrade_equip"); });
    tutorial->onRankBought.Add(*this, [] { AppMetricController::ReportTutorial("07_first_setup_equip"); });
    tutorial->onFinished.Add(*this,
                             [] { The<GameEventsService>().Progression("Tutorial", "FirstUpgradeTroop"); });
}

void UpgradeTroopRender::SuspendOffers(bool suspended) {
    goldOffer->Suspend(suspended);
    boxOffer->Suspend(suspended);
}

void UpgradeTroopRender::FitToShown(const Unit* troop) {
    // No record means that the kind in view is locked, so the dock's parts are put away and none
    // are tried.
    if (!troop) {
        HideOnInactive();
        return partDockRender->UnvisiblePart();
    }
    RestoreAfterActive();
    partDockRender->VisiblePart(pager->Kind());
    HoldPart(*troop);
}

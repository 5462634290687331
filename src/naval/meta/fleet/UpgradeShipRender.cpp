/*
 * Runs the upgrade screen for ships: one page for each kind and a dock of parts shared by them
 * all. Calls with new ship data go to the page of that ship, and the dock is then fitted to the
 * kind that the pager shows. FitToShown picks the parts to be seen, and HoldPart locks those that
 * can't be used any more. The attack lesson reads its progress from the page.
 */
#include "naval/meta/fleet/UpgradeShipRender.h"

#include "engine/core/Find.h"
#include "engine/scene/Templates.h"
#include "naval/meta/fleet/ShipValues.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/ships/growth/UpgraderShip.h"
#include "player/ShipKind.h"

namespace Tessaron {

COMPONENT_AFTER(UpgradeShipRenderSettings, UpgradeScreenSettings, shopButton)

void UpgradeShipRenderSettings::AddPages() {
    for (const auto& kind : ShipKind::All()) {
        const auto page = listShips.emplace_back(Instantiate("naval/fleet/Page", kinds));
        page->Get<ShipPageRenderSettings>()->Present(kind);
    }
}

UpgradeShipRender::UpgradeShipRender(const Ref<Node>& pattern, const std::vector<Unit>& ships,
                                     const std::vector<Unit>& allships)
    : UpgradeScreen(pattern, allships), shopButton(Make<OfferButton>(settings->shopButton)) {
    // If the shown kind isn't among `ships`, the search gives null and the dock shows no parts.
    FitToShown(FindBy(ships, &Unit::id, pager->Kind()));
}

void UpgradeShipRender::UpgradeSlots(const Unit& ship, const SourceShipsData& shipsData, int gold,
                                     PartSlotRender::Way otherwise) {
    if (const auto page = PageOf(ship.id)) {
        page->SetActive(true);
        ShowStock(*page);
        page->Update(ship, shipsData, gold, otherwise, false);
        // The dock serves the shown page only, so an update to a ship on another page must leave
        // it alone.
        if (page->KindShip() == pager->Kind())
            FitToShown(&ship);
    }
}

void UpgradeShipRender::UpdateParts(const std::vector<PartShipData>& parts) {
    for (const auto& part : parts)
        partDockRender->AddAndUpdate(part);
    // A new count alone would release a part whose slot is at its last rank.
    if (const auto page = PageOf(pager->Kind()); page && page->InfoUnit())
        HoldPart(*page->InfoUnit());
}

void UpgradeShipRender::RenderUsePart(const std::string& partID) {
    if (const auto row = GetUsePartRect(partID))
        partDockRender->RenderUsePart(partID, row->PartsBar());
}

void UpgradeShipRender::SetupDetailToShip(std::string_view kindShip, std::string_view tagSlot, int rank) {
    if (const auto page = PageOf(kindShip)) {
        page->SetActive(true);
        page->SetupDetail(tagSlot, rank);
        CheerRank();
    }
}

// With a last rank of 10, a slot at 9 releases its part and a slot at 10 holds it. A slot that the
// ship lacks counts as rank 0.
void UpgradeShipRender::HoldPart(const Unit& ship) {
    for (const auto& tag : partDockRender->Tags()) {
        if (ShipValues::SlotOf(ship, tag).currentRank < PartShipUtils::Instance().MaxRankForSlot(tag))
            partDockRender->Unhold(tag);
        else
            partDockRender->Hold(tag, "Cards.Full");
    }
}

void UpgradeShipRender::StartTutorial(const Unit& shun) {
    const auto page = PageOf(ShipKind::shun);
    // Comparing the pages turns away a unit of another kind, which would otherwise start the
    // lesson with the wrong ranks.
    if (tutorial || !page || page != PageOf(shun.id) ||
        ShipValues::SlotOf(shun, UpgraderShip::attack).currentRank != 0)
        return;
    // The goals are asked long after this call, so they read the unit from the page, where
    // purchases show up. The copy of `shun` stands in until the page has a unit.
    const auto partsMissing = [page, shun] {
        return PartShipUtils::Instance().PartsMissing(page->InfoUnit().value_or(shun), UpgraderShip::attack);
    };
    const auto canPay = [page] { return page->GetPartSlot(UpgraderShip::attack)->CanSetup(); };
    const auto rankIsBought = [page] { return page->GetShipSlot(UpgraderShip::attack)->Rank() > 0; };
    tutorial = Make<UpgradeTutorial>(UpgradeTutorial::Goals{partsMissing, canPay, rankIsBought});
}

void UpgradeShipRender::OpenLesson() {
    if (tutorial && !tutorial->IsOver())
        OpenShip(ShipKind::shun);
}

void UpgradeShipRender::FitToShown(const Unit* ship) {
    auto tags = partDockRender->Tags();
    // Without a ship every tag is erased, and ShowOnly gets an empty list.
    std::erase_if(tags,
                  [&](const auto& tag) { return !ship || !UpgraderShip::IsPartName(pager->Kind(), tag); });
    partDockRender->ShowOnly(tags);
    if (ship)
        HoldPart(*ship);
}

} // namespace Tessaron

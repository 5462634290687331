#include "naval/meta/fleet/UpgradeShipRender.h"

#include "engine/core/Find.h"
#include "naval/meta/fleet/ShipValues.h"
#include "naval/ships/ShipKind.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/ships/growth/UpgraderShip.h"
#include "progression/upgrades/SwipeHandler.h"

namespace Tessaron {

COMPONENT(UpgradeShipRenderSettings, rootPartDock, flyPart, rootPages, noMoneyOverlayScreen, widthPage,
          listShips, left, right, shopButton, effectUp)

UpgradeShipRender::UpgradeShipRender(const Ref<Node>& pattern, const std::vector<Unit>& ships,
                                     const std::vector<Unit>& allships)
    : ScreenOf(pattern, "Canvas"), partDockRender(Make<PartDock>(*settings->rootPartDock, settings->flyPart)),
      noMoneyScreen(Make<NoMoneyScreen>(settings->noMoneyOverlayScreen)),
      shopButton(Make<OfferButton>(settings->shopButton)), effectUp(settings->effectUp->CreateEffect()) {
    SetSiblingIndex(1);
    std::vector<std::string> kinds;
    for (const auto& page : settings->listShips) {
        const auto* kind = FindBy(allships, &Unit::id, page->kindShip);
        page->GetNode().SetActive(kind);
        if (!kind)
            continue;
        RectTransform::Of(page->GetNode())
            .SetAnchoredPosition({settings->widthPage * float(kinds.size()), 0});
        kinds.push_back(kind->id);
        shipPages.emplace_back(Make<ShipPageRender>(page->GetNode(), kind->expUnblock))
            ->onSetupPart.Add(*this, [this](const auto& id, const auto& tag) { onSetupPart.Raise(id, tag); });
    }

    pager = Make<UnitPager>(UnitPager::Parts{settings->rootPages, settings->widthPage, settings->left,
                                             settings->right, root->GetInChildren<SwipeHandler>()},
                            std::move(kinds));
    pager->onTurned.Add(*this, [this] {
        const auto& shown = PageOf(pager->Kind())->Shown();
        FitDock(shown ? &*shown : nullptr);
    });
    FitDock(FindBy(ships, &Unit::id, pager->Kind()));
}

Ref<PartSlotRow> UpgradeShipRender::GetUsePartRect(std::string_view partID) const {
    const auto page = PageOf(pager->Kind());
    return page ? page->GetPartSlot(partID) : nullptr;
}

void UpgradeShipRender::UpgradeSlots(const Unit& ship, const SourceShipsData& shipsData) {
    if (const auto page = PageOf(ship.id)) {
        page->SetActive(true);
        page->Update(ship, shipsData, false);
        if (page->KindShip() == pager->Kind())
            FitDock(&ship);
    }
}

void UpgradeShipRender::UpdateParts(const std::vector<PartShipData>& parts) {
    for (const auto& part : parts)
        partDockRender->AddAndUpdate(part);
    // A new count alone would release a part whose slot is at its last rank.
    if (const auto page = PageOf(pager->Kind()); page && page->Shown())
        HoldPart(*page->Shown());
}

void UpgradeShipRender::RenderUsePart(const std::string& partID) {
    if (const auto row = GetUsePartRect(partID))
        partDockRender->RenderUsePart(partID, row->PartsBar());
}

void UpgradeShipRender::SetupDetailToShip(std::string_view kindShip, std::string_view tagSlot, int rank) {
    if (const auto page = PageOf(kindShip)) {
        page->SetActive(true);
        SoundPlayer::PlaySound("setupPartShip");
        page->SetupDetail(tagSlot, rank);
        effectUp->Execute();
    }
}

void UpgradeShipRender::HoldPart(const Unit& ship) {
    for (const auto& tag : partDockRender->Tags()) {
        if (ShipValues::SlotOf(ship, tag).currentRank < PartShipUtils::Instance().MaxRankForSlot(tag))
            partDockRender->Unhold(tag);
        else
            partDockRender->Hold(tag);
    }
}

void UpgradeShipRender::StartTutorial(const Unit& shun) {
    const auto page = PageOf(ShipKind::shun);
    if (tutorial || !page || page != PageOf(shun.id) ||
        ShipValues::SlotOf(shun, UpgraderShip::attack).currentRank != 0)
        return;
    const auto slotIsFull = [page] {
        return page->Shown() && PartShipUtils::Instance().NextRank(&*page->Shown(), UpgraderShip::attack) > 0;
    };
    const auto rankIsBought = [page] { return page->GetShipSlot(UpgraderShip::attack)->Rank() > 0; };
    tutorial =
        Make<UpgradeTutorial>(partDockRender->onUsePart, UpgradeTutorial::Goals{slotIsFull, rankIsBought});
}

void UpgradeShipRender::Destroy() {
    pager->StoreKind();
    tutorial.reset();
    shipPages.clear();
    Mute(false);
    noMoneyScreen->Destroy();
    Screen::Destroy();
}

Ref<ShipPageRender> UpgradeShipRender::PageOf(std::string_view kind) const {
    const auto* page = FindBy(shipPages, &ShipPageRender::KindShip, Strings::ToLower(kind));
    return page ? Ref<ShipPageRender>(*page) : nullptr;
}

void UpgradeShipRender::FitDock(const Unit* ship) {
    auto tags = partDockRender->Tags();
    std::erase_if(tags,
                  [&](const auto& tag) { return !ship || !UpgraderShip::IsPartName(pager->Kind(), tag); });
    partDockRender->ShowOnly(tags);
    if (ship)
        HoldPart(*ship);
}

} // namespace Tessaron

/*
 * Fills a scroll of ship cards, with one map for full cards and one for locked ones, both keyed by
 * ship id. Add makes a card on the first call for a ship and redraws the full one on later calls.
 * When a ship turns from locked to unlocked, its full card takes over the place of the locked one.
 * AddCard sets what stays the same for a kind, and FillShipCard writes what changes with ranks and
 * parts.
 */
#include "naval/meta/fleet/ShipShortInfo.h"

#include "engine/core/Find.h"
#include "engine/scene/Templates.h"
#include "naval/meta/fleet/ShipValues.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/ships/growth/UpgraderShip.h"
#include "player/ShipKind.h"

namespace Tessaron {

COMPONENT(ParamSortInfo, id, amount, done, up)
COMPONENT(ShipShortInfoRender, previewShip, nameShip, rank, rankProgress, openShip)
COMPONENT(ShipShortInfoPanelSettings, active, unactive)

namespace {

void FillShipCard(const ShipShortInfoRender& card, const GroupUnitInfo::Unit& ship,
                  const SourceShipsData& ships, const std::vector<PartShipData>& parts) {
    const auto& rules = PartShipUtils::Instance();
    int maxTotal = 0;
    for (const auto& row : card.GetNode().GetAllInChildren<ParamSortInfo>(Among::All)) {
        row->GetNode().SetActive(UpgraderShip::IsPartName(ship.id, row->id));
        // A row that this ship has no use for adds nothing to maxTotal, so the bar is measured
        // against the shown slots alone.
        if (!row->GetNode().ActiveSelf())
            continue;
        const auto [rank, have] = ShipValues::SlotOf(ship, row->id);
        const int maxRank = rules.MaxRankForSlot(row->id);
        const auto* stack = FindBy(parts, &PartShipData::ID, row->id);
        maxTotal += maxRank;
        row->amount->SetText(std::to_string(ShipValues::Shown(ship.id, ships, row->id, rank)));
        row->done->SetActive(rank >= maxRank);
        // Parts already in the slot lower the price: if the next rank needs 10 and the slot has 4,
        // a stack of 6 lights the arrow. A part with no stack never does.
        row->up->SetActive(rank < maxRank && stack &&
                           stack->Count >= rules.MaxPartsForRank(ship.id, row->id, rank + 1) - have);
    }
    const int total = ShipValues::TotalRank(ship);
    card.rank->SetText(std::to_string(total));
    card.rankProgress->line->fill = Math::InverseLerp(0, float(maxTotal), float(total));
}

} // namespace

void ShipShortInfo::Add(const Unit& ship, bool unlock, const SourceShipsData& sourceShipsData,
                        const std::vector<PartShipData>& parts, OnOpen openShip) {
    // Indexing puts in a null reference for a new id, and null here means that no card has been
    // made yet.
    auto &locked = lockShips[ship.id], &card = listShip[ship.id];
    if (!unlock) {
        if (!locked) {
            locked = AddCard(settings->unactive, ship.id);
            locked->rank->SetText(std::to_string(ship.expUnblock));
        }
        return;
    }
    if (!card) {
        card = AddCard(settings->active, ship.id);
        // Hooked up only when the card is made, so that redrawing doesn't add a second handler.
        // The id is copied because `ship` may be gone by the time of the click.
        if (openShip)
            card->openShip->onClick.Add(*this, [openShip, id = ship.id] { openShip(id); });
    }
    if (locked) {
        // The index has to be read before the locked card is destroyed.
        card->GetNode().SetSiblingIndex(locked->GetNode().SiblingIndex());
        locked->GetNode().Destroy();
    }
    FillShipCard(*card, ship, sourceShipsData, parts);
}

Ref<ShipShortInfoRender> ShipShortInfo::AddCard(const Ref<Node>& pattern, const std::string& kind) const {
    const auto card = Instantiate(pattern, settings->active->Parent())->Get<ShipShortInfoRender>();
    card->GetNode().name = kind;
    card->GetNode().SetActive(true);
    if (const auto* record = ShipKind::Find(kind)) {
        card->previewShip->sprite = record->portrait;
        const auto showName = [card, record] { card->nameShip->SetText(record->Title()); };
        The<Localization>().onChanged.Add(*card, showName);
        // The handler runs only when the language changes, so the first name is written by hand.
        showName();
    }
    return card;
}

} // namespace Tessaron

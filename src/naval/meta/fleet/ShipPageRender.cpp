/*
 * Turns a general page into that of one kind of ship and keeps its rows and badges up to date.
 * Present comes first: it removes the slots that the kind doesn't take, so that the constructor
 * makes views only for the rest. Update then fills these views from a unit record, while presses
 * on a row go out as onSetupPart with the kind added. SetupDetail plays the effect of a new rank
 * and leaves the record and the row's figures to the next Update.
 */
#include "naval/meta/fleet/ShipPageRender.h"

#include "app/config/RemoteConfig.h"
#include "engine/core/Find.h"
#include "engine/data/DataTable.h"
#include "foundation/effects/VibrationTessaron.h"
#include "naval/meta/fleet/ShipValues.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/ships/growth/UpgraderShip.h"

namespace Tessaron {

COMPONENT(ShipPageRenderSettings, flyPart, lockImage, amountExp, title, pictures)

namespace {

constexpr float secondsOfFlightToShip = 0.8f;

template <class SlotSettings> void KeepSlotsOf(const ShipRecord& kind, const Node& page) {
    for (const auto& slot : page.GetAllInChildren<SlotSettings>(Among::All))
        if (!kind.UpgradeBy(slot->tag))
            slot->GetNode().Destroy();
}

/// Makes a hidden view of each slot below the page.
template <class SlotSettings, class View> void TakeSlots(const Node& page, OwnedList<View>& views) {
    for (const auto& slot : page.GetAllInChildren<SlotSettings>(Among::All))
        views.emplace_back(Make<View>(slot))->Hide();
}

// Compares tags exactly, so callers with mixed case must lowercase first, as SetupDetail does.
template <class View> Ref<View> SlotTagged(const OwnedList<View>& views, std::string_view tag) {
    const auto* found = FindBy(views, &View::Tag, tag);
    return found ? Ref<View>(*found) : nullptr;
}

} // namespace

void ShipPageRenderSettings::Check() const {
    // A default unit serves as the list of valid slot names, so a misspelt tag is reported when
    // the page is checked.
    const auto slots = GroupUnitInfo::Unit().GetDictionary();
    const auto requireSlots = [&](const auto& holders) {
        for (const auto& holder : holders)
            RequireData(slots.contains(holder->tag),
                        "the tag of a ship's slot, found \"" + holder->tag + '"');
    };
    requireSlots(GetNode().GetAllInChildren<PartShipSlotSettings>(Among::All));
    requireSlots(GetNode().GetAllInChildren<ShipSlotSettings>(Among::All));
}

void ShipPageRenderSettings::Present(const ShipRecord& kind) {
    GetNode().name = kindShip = kind.id;
    title->SetKey(kind.name);
    for (const auto& picture : pictures)
        picture->sprite = kind.portrait;
    KeepSlotsOf<PartShipSlotSettings>(kind, GetNode());
    KeepSlotsOf<ShipSlotSettings>(kind, GetNode());
    // The dereference relies on KeepSlotsOf above: a row without an upgrade for its tag has been
    // removed. A row whose upgrade has no name keeps the title it had.
    for (const auto& row : GetNode().GetAllInChildren<PartShipSlotSettings>(Among::All))
        if (const auto& name = kind.UpgradeBy(row->tag)->name; !name.empty())
            row->title->SetKey(name);
}

ShipPageRender::ShipPageRender(const Node& page, int requireExp)
    : settings(page.Get<ShipPageRenderSettings>()),
      flight(Make<PartFlight>(settings->flyPart, secondsOfFlightToShip)) {
    if (settings->amountExp)
        settings->amountExp->AddValue(requireExp);

    TakeSlots<PartShipSlotSettings>(page, partsRender);
    TakeSlots<ShipSlotSettings>(page, shipSlotRenders);
    // A row knows only its tag. The page adds its kind, so one listener can serve several pages.
    for (const auto& row : partsRender)
        row->onSetupPart.Add(*this, [this](const std::string& tag) { onSetupPart.Raise(KindShip(), tag); });
}

// Switches only the flag and the lock. The rows and badges of a page made active appear at the
// next Update.
void ShipPageRender::SetActive(bool on) {
    active = on;
    if (settings->lockImage)
        settings->lockImage->SetActive(!on);
}

Ref<PartSlotRender> ShipPageRender::GetPartSlot(std::string_view id) const {
    return SlotTagged(partsRender, id);
}

Ref<ShipSlotRender> ShipPageRender::GetShipSlot(std::string_view id) const {
    return SlotTagged(shipSlotRenders, id);
}

void ShipPageRender::Update(const Unit& ship, const SourceShipsData& shipsData, int gold,
                            PartSlotRender::Way otherwise, bool animate) {
    // Stores a copy, so InfoUnit stays valid after the caller's record is gone.
    shown = ship;
    for (const auto& row : partsRender)
        UpdateRow(*row, ship, shipsData, gold, otherwise);
    for (const auto& badge : shipSlotRenders) {
        // On a locked page the badges are hidden, yet they still receive their rank.
        active ? badge->Show() : badge->Hide();
        badge->SetRank(ShipValues::SlotOf(ship, badge->Tag()).currentRank, animate);
    }
}

void ShipPageRender::UpdateRow(PartSlotRender& row, const Unit& ship, const SourceShipsData& shipsData,
                               int gold, PartSlotRender::Way otherwise) const {
    const auto& rules = PartShipUtils::Instance();
    const auto [rank, have] = ShipValues::SlotOf(ship, row.Tag());
    const int maxRank = rules.MaxRankForSlot(row.Tag());
    if (active)
        row.Show();
    row.SetRank(rank, maxRank);
    // Reads the value at a chosen rank, so the current and the next one come from the same formula
    // and differ only by rank.
    const auto valueAt = [&](int someRank) {
        return ShipValues::Value(KindShip(), shipsData, row.Tag(), someRank);
    };
    // At rank 2 of 5 the row compares the values of ranks 2 and 3. At the top there is no next
    // rank, so it shows the present value, rounded, and leaves the second text empty.
    if (rank < maxRank) {
        const auto [now, next] = ShipValues::Step(valueAt(rank), valueAt(rank + 1));
        row.SetParameters(now, next);
    } else {
        row.SetParameters(std::to_string(Math::RoundToInt(valueAt(rank))), {});
    }
    // The parts in hand are weighed against the need of the rank to come: a row at rank 3 asks for
    // the parts of rank 4.
    row.Offer(have, rules.MaxPartsForRank(KindShip(), row.Tag(), rank + 1),
              rules.CostSetupPart(row.Tag(), RemoteConfig::Int("PartShipDiffCost_int")), gold, otherwise);
}

void ShipPageRender::SetupDetail(std::string_view slotTag, int rank) {
    const auto tag = Strings::ToLower(slotTag);
    const auto badge = GetShipSlot(tag);
    const auto row = GetPartSlot(tag);
    // Both ends of the flight must exist; if either is missing, nothing changes, not even the
    // badge's rank.
    if (!badge || !row)
        return;
    // The badge takes its new rank as the flight starts; the vibration and the jump of the first
    // picture wait for the flight's callback.
    badge->SetRank(rank, true);
    flight->Fly(row->Icon(), badge->Root(), [this] {
        VibrationTessaron::Completed();
        if (!settings->pictures.empty())
            Tween::PunchScale(settings->pictures.front()->GetNode(), Vec3(-0.06f, 0.12f, 0), 0.6f, 6);
    });
}

} // namespace Tessaron

/*
 * Fills and redraws the upgrade page of one troop kind. Present names the page and tags its rows
 * and badges; the constructor then wraps those same nodes in renders and hides them. Update keeps
 * a copy of the unit's record, takes the lowest rank in it as the page's level and hands that to
 * UpdateRow, which offers a row its next rank or makes it wait for the rows behind. GetRank and
 * AllRankEqual answer from the kept copy, and a press on a row leaves through onSetupPart.
 */
#include "progression/troops/TroopPageRender.h"

#include "app/config/RemoteConfig.h"
#include "battle/troops/SourceTroopsData.h"
#include "player/parts/TroopParametersUtils.h"
#include "progression/troops/UpgraderTroop.h"
#include "screens/rewards/PartLook.h"

#include <set>

COMPONENT(UpgradePageRenderSettings, title, lockImage, amountExp, rank, figure, portraits)

void UpgradePageRenderSettings::Present(const TroopRecord& kind) {
    GetNode().name = kindShip = kind.id;
    title->SetKey(kind.name);
    for (const auto& portrait : portraits)
        portrait->sprite = kind.portrait;
    const auto rows = GetNode().GetAllInChildren<AbilityUnitSlotSettings>(Among::All);
    const auto badges = GetNode().GetAllInChildren<ShipSlotSettings>(Among::All);
    // Row i and badge i belong to upgrade i purely by their order among the children, so the page
    // needs at least as many of both as the kind has upgrades.
    for (size_t i = 0; i < kind.upgrades.size(); ++i) {
        const auto& [part, name, note] = kind.upgrades[i];
        auto& row = *rows.at(i);
        auto& badge = *badges.at(i);
        // Tags are kept in lower case, and GetPartSlot compares them exactly, so an id in another
        // case finds no row.
        row.tag = badge.tag = Strings::ToLower(part);
        row.icon->sprite = badge.icon->sprite = PartLook::Icon(part);
        row.title->SetKey(name);
        row.note->GetNode().SetActive(!note.empty());
        row.note->SetKey(note);
    }
}

namespace {

/// The different ranks among the slots that the unit's kind uses.
std::set<int> RanksOf(GroupUnitInfo::Unit unit) {
    // The set is sorted and drops duplicates, and callers use both: its first element is the
    // lowest rank, and a size of one means that the slots are level. Ranks 2, 3, 2 give {2, 3}.
    std::set<int> ranks;
    for (const auto& [name, slot] : unit.GetDictionary())
        if (slot && TroopParametersUtils::IsSlotActual(unit.id, name))
            ranks.insert(slot->currentRank);
    return ranks;
}

/// The name of the only row at that rank, or nothing where there are several.
std::string OnlyRowAt(int rank, const GroupUnitInfo::Unit& unit) {
    std::string name;
    for (const auto& upgrade : TroopKind::Of(unit.id).upgrades) {
        const auto* slot = unit.GetSlot(PartRules::ConvertPartIDtoSlotName(upgrade.part));
        if (!slot || slot->currentRank != rank)
            continue;
        // A second match makes the answer empty: at rank 1, slots of 1, 2, 2 give the first row's
        // name, while 1, 1, 2 give nothing.
        if (!name.empty())
            return {};
        name = upgrade.name;
    }
    return name;
}

/// The battle's numbers are small fractions; a row shows them as whole numbers that grow. Degrees a second
/// would hardly grow, so they are shown as the share of what training can add.
std::string ShownValue(const std::string& kind, const std::string& slot, int rank, const TroopData& data) {
    const float value = UpgraderTroop::GetSlotValue(kind, slot, rank, data);
    const auto whole = [](float number) { return std::to_string(Math::RoundToInt(number)); };
    // Armour is shown as its drop from the base, so rank 0 shows 0; a base of 0.8 that has come
    // down to 0.75 shows 50.
    if (slot == UpgraderTroop::armor)
        return whole((UpgraderTroop::BaseValue(data, slot, kind) - value) * 1000);
    if (slot == UpgraderTroop::defence)
        return whole(value * 10);
    const auto& top = TroopKind::Of(kind).handling;
    // GetSlotValue has run from speedRotate towards turnShown, and InverseLerp turns that back
    // into a share: rank 25 of a top rank of 100 shows 25 percent.
    if (slot == UpgraderTroop::speed && top.turnShown > 0)
        return LocalizedShare(100 * Math::InverseLerp(data.engineData.speedRotate, top.turnShown, value));
    // A speed with a shown top of its own is scaled by 1000, so 0.123 shows 123; the rest are
    // scaled by 100, so 0.5 shows 50.
    return whole(value * (slot == UpgraderTroop::speed && top.speedShown > 0 ? 1000.f : 100.f));
}

} // namespace

TroopPageRender::TroopPageRender(const Node& page, int requireExp)
    : settings(page.Get<UpgradePageRenderSettings>()) {
    if (settings->amountExp)
        settings->amountExp->SetText(std::to_string(requireExp));
    for (const auto& rowSettings : page.GetAllInChildren<AbilityUnitSlotSettings>(Among::All)) {
        const auto& row = slotRenders.emplace_back(Make<AbilitySlotRender>(rowSettings));
        // The kind is read when the press comes, not when the handler is added.
        row->onSetupPart.Add(*this, [this](const std::string& tag) { onSetupPart.Raise(Kind(), tag); });
        row->Hide();
    }
    for (const auto& badgeSettings : page.GetAllInChildren<ShipSlotSettings>(Among::All))
        shipSlotRenders.emplace_back(Make<ShipSlotRender>(badgeSettings))->Hide();
    // The flag is false already; the call is needed to bring the lock image in line with it.
    SetActive(false);
}

// Changes only the flag and the lock. Rows and badges follow at the next Update, so call this
// before it.
void TroopPageRender::SetActive(bool on) {
    active = on;
    settings->lockImage->SetActive(!on);
}

Ref<AbilitySlotRender> TroopPageRender::GetPartSlot(std::string_view id) const {
    for (const auto& row : slotRenders)
        if (row->Tag() == id)
            return row;
    return {};
}

// Gives 0 both for a slot at rank 0 and where there is no record or no such slot, so 0 does not
// prove that the slot exists.
int TroopPageRender::GetRank(std::string_view id) const {
    const auto* slot = infoUnit ? infoUnit->GetSlot(PartRules::ConvertPartIDtoSlotName(id)) : nullptr;
    return slot ? slot->currentRank : 0;
}

bool TroopPageRender::AllRankEqual(std::string_view tagSlot, int rank) const {
    if (!infoUnit)
        return false;
    // Raises the slot in a copy, so the answer is the same whether or not the kept record already
    // includes the new rank.
    Unit raised = *infoUnit;
    raised.SetSlot(PartRules::ConvertPartIDtoSlotName(tagSlot), GroupUnitInfo::Slot{rank});
    return RanksOf(raised).size() == 1;
}

void TroopPageRender::Celebrate(std::string_view tagSlot) {
    if (const auto row = GetPartSlot(tagSlot))
        Tween::PunchScale(row->Root(), Vec3(0.04f, 0.12f, 0), 0.4f, 6);
    if (settings->figure)
        Tween::PunchScale(settings->figure, Vec3(-0.08f, 0.16f, 0), 0.6f, 6);
}

void TroopPageRender::Update(const Unit& troop, const SourceTroopsData& troopsData, int gold,
                             AbilitySlotRender::Way otherwise, bool animate) {
    // Stored before anything is drawn, because UpdateRow and GetRank read the record from here and
    // not from the argument.
    infoUnit = troop;
    const auto ranks = RanksOf(troop);
    const int lowest = ranks.empty() ? 0 : *ranks.begin();
    settings->rank->GetNode().SetActive(!ranks.empty());
    // Ranks count from 0 and the label from 1, so a unit whose lowest slot is at rank 0 shows
    // level 1.
    settings->rank->AddValue(lowest + 1);
    for (const auto& row : slotRenders)
        UpdateRow(*row, troopsData, lowest, gold, otherwise);
    for (const auto& badge : shipSlotRenders) {
        active ? badge->Show() : badge->Hide();
        badge->SetRank(GetRank(badge->Tag()), animate);
    }
}

// Reads infoUnit without a check, so it may run only after Update has stored a record.
void TroopPageRender::UpdateRow(AbilitySlotRender& row, const SourceTroopsData& troopsData, int lowestRank,
                                int gold, AbilitySlotRender::Way otherwise) {
    const auto& rules = TroopParametersUtils::Instance();
    const auto name = PartRules::ConvertPartIDtoSlotName(row.Tag());
    const auto* slot = infoUnit->GetSlot(name);
    if (!active || !slot || !TroopParametersUtils::IsSlotActual(Kind(), name))
        return row.Hide();

    const int rank = slot->currentRank, maxRank = rules.MaxRankForSlot(name);
    row.Show();
    row.SetRank(rank, maxRank);
    const auto& data = *troopsData.GetData(Kind());
    // At the top rank there is no next value, and the row gets nullopt in its place.
    row.SetParameters(ShownValue(Kind(), name, rank, data),
                      rank < maxRank ? std::optional(ShownValue(Kind(), name, rank + 1, data))
                                     : std::nullopt);

    const int need = rules.MaxPartsForRank(Kind(), name, rank + 1);
    // Only the slots at the lowest rank may rise. With ranks 1, 2, 2 the last two rows wait and
    // name the first; with 1, 1, 2 the third waits without a name, since two rows are behind it.
    if (lowestRank < rank)
        row.WaitFor(OnlyRowAt(lowestRank, *infoUnit), slot->countDetails, need);
    else
        row.Offer(slot->countDetails, need,
                  rules.CostSetupPart(name, RemoteConfig::Int("PartShipDiffCost_int")), gold, otherwise);
}

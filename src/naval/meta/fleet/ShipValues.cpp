/*
 * Works out the numbers shown for a ship's slots from its base data, its upgrade record and the
 * rank asked for. Value picks the tag and the scale, takes the base from GetAmountRankOfSlot and
 * adds the growth; Shown rounds the result. The functions keep no state, and missing records or
 * slots count as zeros.
 */
#include "naval/meta/fleet/ShipValues.h"

#include "engine/text/Localization.h"
#include "naval/ships/factory/SourceShipsData.h"
#include "naval/ships/growth/UpgraderShip.h"
#include "player/ShipKind.h"

namespace Tessaron::ShipValues {

Base GetAmountRankOfSlot(const std::string& kind, const SourceShipsData& ships, const std::string& tag) {
    const auto* record = ships.GetData(kind);
    return record ? Base{UpgraderShip::BaseValue(ships, kind, tag), record->baseRank} : Base();
}

float Value(const std::string& kind, const SourceShipsData& ships, const std::string& tag, int rank) {
    std::string valueTag = tag;
    float factor = tag == UpgraderShip::speed ? 100 : 1, divisor = 1;
    // An upgrade may raise another value than the slot's own tag; base and growth are then both
    // read under that other tag. This case comes first, so such a slot is never divided by the
    // capture interval.
    if (const auto* upgrade = ShipKind::Of(kind).UpgradeBy(tag); upgrade && !upgrade->raises.empty()) {
        valueTag = upgrade->raises;
        if (valueTag == UpgraderShip::radiusExplosion)
            factor = 300;
    } else if (const auto* capture = ships.GetCaptureData(kind); capture && tag == UpgraderShip::captured) {
        // Turns an amount per interval into a rate: 10 at an interval of 2 shows as 5.
        divisor = capture->intervalDisaster;
    }

    const auto [base, baseRank] = GetAmountRankOfSlot(kind, ships, valueTag);
    const float growth = UpgraderShip::DeltaValue("", valueTag, rank, base, baseRank);
    return (base + growth) / divisor * factor;
}

int Shown(const std::string& kind, const SourceShipsData& ships, const std::string& tag, int rank) {
    return Math::RoundToInt(Value(kind, ships, tag, rank));
}

// 12.4 and 12.6 give "12" and "13", but 12.2 and 12.4 both round to 12 and so are written with one
// decimal.
std::pair<std::string, std::string> Step(float now, float next) {
    const int whole = Math::RoundToInt(now), wholeNext = Math::RoundToInt(next);
    if (whole == wholeNext)
        return {LocalizedNumber(now, "0.0"), LocalizedNumber(next, "0.0")};
    return {std::to_string(whole), std::to_string(wholeNext)};
}

int TotalRank(const GroupUnitInfo::Unit& ship) {
    int sum = 0;
    // A ship may lack some of these slots; a null one adds 0.
    for (const auto& slot : {ship.attackSide, ship.capture, ship.defence, ship.rotate, ship.speed})
        sum += slot ? slot->currentRank : 0;
    return sum;
}

GroupUnitInfo::Slot SlotOf(const GroupUnitInfo::Unit& ship, std::string_view tag) {
    const auto* slot = ship.GetSlot(tag);
    return slot ? *slot : GroupUnitInfo::Slot();
}

} // namespace Tessaron::ShipValues

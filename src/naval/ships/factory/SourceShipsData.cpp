/*
 * Passes the templates and records of all kinds through a field visitor, and when reading lays one
 * common record under them first. Lookups by kind go through the recipes, which know the member
 * that belongs to each kind.
 */
#include "naval/ships/factory/SourceShipsData.h"

#include "naval/ships/factory/ShipRecipe.h"

namespace Tessaron {

namespace {

/// What a file says once for all kinds that have such a member.
struct CommonShipData : BaseShipData {
    SteerData steerData;
    CapitanShunData capitanData;
    CapturerColonyData capturerData;
    ShipCannonData cannonData;
    bool receiveFriendlyFire = true;

    FIELDS_AFTER(BaseShipData, steerData, capitanData, capturerData, cannonData, receiveFriendlyFire)

    template <class Member, class Value> static void Give(Member& member, const Value& value) {
        // Fills a member only if its type is that of the value or derives from it, and then only
        // that base part; what the derived type adds keeps its numbers. A member of another type
        // is passed over without a complaint.
        if constexpr (std::derived_from<Member, Value>)
            static_cast<Value&>(member) = value;
    }

    template <class Record> void ApplyTo(Record& record) const {
        Give(record, static_cast<const BaseShipData&>(*this));
        // Stands without a `requires`, so a record that has no `steerData` does not compile. The
        // members below are optional, and are asked for one by one.
        Give(record.steerData, steerData);
        if constexpr (requires { record.capitanData; })
            Give(record.capitanData, capitanData);
        if constexpr (requires { record.capturerData; })
            record.capturerData = capturerData;
        if constexpr (requires { record.cannonData; })
            Give(record.cannonData, cannonData);
        // The common cannon numbers serve for towers as well; a record with both members gets them
        // in both.
        if constexpr (requires { record.towerData; })
            Give(record.towerData, cannonData);
        if constexpr (requires { record.receiveFriendlyFire; })
            record.receiveFriendlyFire = receiveFriendlyFire;
    }
};

} // namespace

void SourceShipsData::Fields(FieldVisitor& v) {
    v("hoowerData", hoowerData);
    v.All("shunPrefab, kamikazePrefab, frigPrefab, remtoksmallPrefab, linkorPrefab, pyroPrefab, "
          "occupationPrefab, "
          "boardingshipPrefab, ironcladPrefab, aerocarrierPrefab, corvettePrefab, mortarPrefab, ramPrefab",
          shunPrefab, kamikazePrefab, frigPrefab, remtoksmallPrefab, linkorPrefab, pyroPrefab,
          occupationPrefab, boardingshipPrefab, ironcladPrefab, aerocarrierPrefab, corvettePrefab,
          mortarPrefab, ramPrefab);

    // Stays empty while writing, and where a file gives no common data; the records then keep what
    // they hold.
    std::optional<CommonShipData> common;
    if (v.reading)
        v("commonData", common);
    const auto visit = [&](auto&... records) {
        // All records get the common values before any reads its own. The other way round, the
        // common values would overwrite those of the kinds.
        if (common)
            (common->ApplyTo(records), ...);
        v.All("shun, kamikaze, frig, remtoksmall, linkor, occupation, pyro, boardingship, ironclad, "
              "aerocarrier, "
              "corvette, mortar, ram",
              records...);
    };
    // Names and records are paired by place, so this order has to match the list of names in
    // `visit`. A swap would read one kind's numbers into another's record.
    visit(shun, kamikaze, frig, remtoksmall, linkor, occupation, pyro, boardingship, ironclad, aerocarrier,
          corvette, mortar, ram);
}

const BaseShipData* SourceShipsData::GetData(std::string_view idShip) const {
    const auto* recipe = ShipRecipe::Find(idShip);
    // Points into this object, so the result must not outlive it, and shows later changes to the
    // record.
    return recipe ? &recipe->record(*this) : nullptr;
}

const CapturerColonyData* SourceShipsData::GetCaptureData(std::string_view idShip) const {
    const auto* recipe = ShipRecipe::Find(idShip);
    return recipe && recipe->isSold ? recipe->capturer(*this) : nullptr;
}

} // namespace Tessaron

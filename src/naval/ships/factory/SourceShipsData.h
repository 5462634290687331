#pragma once

#include "battle/tokens/PeopleHoowerData.h"
#include "naval/ships/ShipData.h"

namespace Tessaron {

/// The templates and numbers of all kinds. Each side grows its own copy. In a file, every kind starts from
/// `commonData`, where that is given.
struct SourceShipsData {
    PeopleHoowerData hoowerData;
    Ref<Node> shunPrefab, kamikazePrefab, frigPrefab, remtoksmallPrefab, linkorPrefab, pyroPrefab,
        occupationPrefab, boardingshipPrefab, ironcladPrefab, aerocarrierPrefab, corvettePrefab, mortarPrefab,
        ramPrefab;

    ShipData shun;
    ShipKamikazeData kamikaze;
    ShipData frig;
    ShipRemtokSmallData remtoksmall;
    ShipLinkorData linkor;
    ShipOccupationData occupation; ///< Of the kind "occupier".
    ShipPyroData pyro;
    ShipBoardingData boardingship;
    IroncladData ironclad;
    AerocarrierData aerocarrier;
    CorvetteData corvette;
    MortarData mortar;
    ShipRamData ram;

    void Fields(FieldVisitor& v);

    /// What all records have, such as `baseRank`. Null for a text that is not exactly a kind.
    const BaseShipData* GetData(std::string_view idShip) const;
    /// Null also for the kinds that take no colonies, and for the carrier.
    const CapturerColonyData* GetCaptureData(std::string_view idShip) const;
};

} // namespace Tessaron

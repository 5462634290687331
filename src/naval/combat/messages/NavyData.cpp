/*
 * Continues a group's ship ids after its greatest one, counting from 2000 times the shop ship's
 * id.
 */
#include "naval/combat/messages/NavyData.h"

namespace Tessaron::NavyData {

void ShipType::CreateShips(int count) {
    constexpr int64_t idsOfShopShip = 2000;
    const int64_t firstId = IDShopShip * idsOfShopShip;
    // For shop ship 3 and a greatest id of 6004 this is 6004 - 6000 + 1 = 5, so 6005 follows.
    int64_t local = Ships.empty() ? 1 : std::ranges::max(Ships, {}, &Ship::ID).ID - firstId + 1;
    if (local < 0)
        local = 1;
    for (int i = 0; i < count; ++i)
        Ships.push_back({static_cast<int>(firstId + local + i)});
    Quantity = static_cast<int>(Ships.size());
}

} // namespace Tessaron::NavyData

/*
 * Looks ships up through `ObjectCollect`, so one that has left it is not found.
 */
#include "naval/ships/IShip.h"

#include "foundation/registry/ObjectCollect.h"

namespace Tessaron {

Ref<IShip> FindShip(int id) {
    return ObjectCollect::Get<IShip>([id](const IShip& ship) { return ship.ID() == id; });
}

} // namespace Tessaron

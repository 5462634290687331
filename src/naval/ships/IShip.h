#pragma once

#include "battle/IUnit.h"
#include "player/ShipKind.h"

namespace Tessaron {

/// A ship as the rest of the battle sees it. Its tags are "ship" and the name of the side that built it.
class IShip : public virtual IUnit {
public:
    /// Takes the bars of its health and its crew off the screen, for good.
    virtual void HideBars() = 0;

protected:
    ~IShip() = default;
};

/// The registered ship with that id.
Ref<IShip> FindShip(int id);

} // namespace Tessaron

#pragma once

#include "battle/troops/guns/ShipCannon.h"
#include "naval/ships/PartData.h"

namespace Tessaron {

/// A crewed gun whose crew watches a cone in place of a ray.
class ShipFiregun final : public ShipCannon {
public:
    ShipFiregun(int idSource, const Ref<Node>& rootModel, const ShipFiregunData& data);
};

} // namespace Tessaron

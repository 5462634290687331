#pragma once

#include "battle/troops/sight/ViewRayArea.h"
#include "naval/ships/PartData.h"
#include "naval/ships/captains/Captain.h"

namespace Tessaron {

/// Sails until the bow is about to meet one of the parts that he looks for, and calls halt at every look that
/// still sees it.
class CapitanOccupation final : public Captain {
public:
    CapitanOccupation(const Ref<Node>& model, const CapitanOccupationData& data);

    void Activate(Side, bool) override;
    void Deactivate() override { view->Deactivate(); }

private:
    PartTags parts;
    Owned<ViewRayArea> view;
};

} // namespace Tessaron

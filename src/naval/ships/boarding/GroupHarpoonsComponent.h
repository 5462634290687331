#pragma once

#include "naval/ships/boarding/GroupEntitiesComponent.h"

namespace Tessaron {

class HarpoonCannonComponent;

/// The harpoons of a boarding ship. It sends the ship's boarding crew over the first rope that holds.
class GroupHarpoonsComponent final : public GroupEntitiesComponent, public IArmament {
public:
    /// `idSource` is the id of the ship.
    GroupHarpoonsComponent(const GroupEntitiesData& group, const HarpoonCannonData& data, int idSource,
                           const Node& model);

    /// The entity of the ship that the first harpoon with a catch holds.
    Ref<Entity> Hooked() const;

    void Restart() override;
    void Activate(Side side) override;
    void Deactivate() override;

private:
    Routine Board();

    std::vector<Ref<HarpoonCannonComponent>> harpoons;
    Task boarding;
};

} // namespace Tessaron

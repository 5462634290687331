#pragma once

#include "battle/Side.h"
#include "battle/troops/damage/Perks.h"
#include "engine/scene/Node.h"

namespace Tessaron {

/// What a ship does to others: it is a component of the ship's entity, and starts and stops with the ship.
class IArmament {
public:
    /// The life of the ship is over: nothing of it reaches into the next.
    virtual void Restart() {}
    virtual void Activate(Side side) = 0;
    virtual void Deactivate() = 0;
    virtual void AddPerk(const PerkData&) {}

protected:
    ~IArmament() = default;
};

/// The active nodes of exactly that name below the model, parents before children.
inline std::vector<Ref<Node>> NodesNamed(const Node& model, std::string_view name) {
    auto nodes = model.Descendants();
    std::erase_if(nodes, [&](const Ref<Node>& node) { return node->name != name; });
    return nodes;
}

} // namespace Tessaron

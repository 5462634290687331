#pragma once

#include "battle/Side.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Node.h"

namespace Tessaron {

/// Makes the places of a level visible, which are only marks by themselves.
class PlaceLooks : public Component {
public:
    /// The template for each type of place; a base has the key "BaseColony".
    OrderedMap<std::string, Ref<Node>> looks;

    void Fields(FieldVisitor& v) override;

    /// Gives every place below this node its look, in the colour of its side.
    void DressAll() const;

private:
    void Dress(Node& place, const std::string& type, Side side) const;
};

} // namespace Tessaron

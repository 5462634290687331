#pragma once

#include "engine/scene/Component.h"

/// Numbers a place of a colony's template on which a building or a wall may stand.
class PlaceForBuilding : public Component {
public:
    int numKey = 0;
    std::string kindPlace;

    void Fields(FieldVisitor& v) override;

    /// Whether the node is the place of that number.
    static bool Marks(const Node& node, int number);
};

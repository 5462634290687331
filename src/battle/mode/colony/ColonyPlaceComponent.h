#pragma once

#include "battle/Side.h"
#include "engine/scene/Component.h"

/// Marks where on a battlefield the colony of a side stands.
class ColonyPlaceComponent : public Component {
public:
    static constexpr auto baseColony = "BaseColony";

    Side side = Side::None;
    uint8_t level = 1;
    Side baseType = Side::None;
    std::string kind;

    void Fields(FieldVisitor& v) override;
};

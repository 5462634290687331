#pragma once

#include "engine/fields/Fields.h"

/// A stack of upgrade parts of one kind.
struct PartShipData {
    std::string ID;
    int Count = 0;

    bool operator==(const PartShipData&) const = default;

    FIELDS(ID, Count)
};

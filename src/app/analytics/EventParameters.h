#pragma once

#include "engine/core/OrderedMap.h"
#include "platform/Json.h"

/// The parameters of an analytics event, in their order.
using EventParameters = OrderedMap<std::string, Json>;

/// Any map as a JSON object.
template <class Map = EventParameters> Json AsObject(const Map& parameters) {
    Json object = Json::Object();
    for (const auto& [name, value] : parameters)
        object.Set(name, value);
    return object;
}

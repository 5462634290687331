/*
 * Translates layer names to numbers and back by searching the table of data/layers.json, and
 * builds the reading and writing of masks on that. A layer's number is its bit in a mask, so the
 * table is checked for numbers that are out of range or taken twice.
 */
#include "engine/scene/Layer.h"

#include "engine/core/OrderedMap.h"
#include "engine/data/DataTable.h"

#include <set>

#include <fmt/format.h>

namespace {

using LayerNumbers = OrderedMap<std::string, int>;

void CheckLayerNumbers(const LayerNumbers& numbers) {
    std::set<int> taken;
    // The range keeps shifts within the 32 bits of a mask; `insert` reports false for a number
    // that is already taken.
    for (const auto& [name, number] : numbers)
        RequireData(number >= 0 && number < Layer::count && taken.insert(number).second,
                    name + " needs a number of its own, from 0 to 31");
}

const DataTable<LayerNumbers> layerNumbers("layers.json", CheckLayerNumbers);

} // namespace

Layer Layer::Named(std::string_view name) {
    for (const auto& [known, number] : *layerNumbers)
        if (known == name)
            return {number};
    throw DataError(fmt::format("there is no layer \"{}\" in data/layers.json", name));
}

std::string Layer::Name() const {
    for (const auto& [name, number] : *layerNumbers)
        if (number == index)
            return name;
    return std::to_string(index);
}

void FieldCodec<LayerMask>::Read(LayerMask& mask, const Json& json, FieldReader&) {
    if (!json.IsList())
        throw JsonError("expected a list of layers");
    // A mask does not start empty, so it is cleared before the names add their bits. Layers 0 and
    // 3 give 1 | 8 = 9, and an empty list gives no layer.
    mask = LayerMask::None();
    for (const auto& name : json.Items())
        mask = mask | LayerMask::Of(name.AsText());
}

Json FieldCodec<LayerMask>::Write(LayerMask mask, Dialect) {
    auto json = Json::List();
    // Names come out in the order of the table, and bits without a name are left out.
    for (const auto& [name, number] : *layerNumbers)
        if (mask.Has({number}))
            json.Append(name);
    return json;
}

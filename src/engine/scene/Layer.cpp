#include "engine/scene/Layer.h"

#include "engine/data/DataTable.h"

#include <fmt/format.h>

namespace {

const DataTable<std::vector<std::string>> names("layers.json");

int Count() {
    return std::min(static_cast<int>(names->size()), 32);
}

} // namespace

Layer Layer::Named(std::string_view name) {
    for (Layer layer; layer.index < Count(); ++layer.index)
        if (layer.Name() == name)
            return layer;
    throw DataError(
        fmt::format("there is no layer \"{}\"; expected one of: {}", name, fmt::join(*names, ", ")));
}

const std::string& Layer::Name() const {
    return names->at(static_cast<size_t>(index));
}

void FieldCodec<LayerMask>::Read(LayerMask& mask, const Json& json, FieldReader&) {
    if (!json.IsList())
        throw JsonError("expected a list of layers");
    mask = LayerMask::None();
    for (const auto& name : json.Items())
        mask = mask | LayerMask::Of(name.AsText());
}

Json FieldCodec<LayerMask>::Write(LayerMask mask, Dialect) {
    auto json = Json::List();
    for (Layer layer; layer.index < Count(); ++layer.index)
        if (mask.Has(layer))
            json.Append(layer.Name());
    return json;
}

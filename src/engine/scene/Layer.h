#pragma once

#include "engine/fields/Fields.h"

#include <cstdint>

/// One of the layers that `data/layers.json` names.
struct Layer {
    static constexpr int count = 32;

    int index = 0;

    /// Throws `DataError` for an unknown name.
    static Layer Named(std::string_view name);
    /// Its number where it has no name.
    std::string Name() const;
    bool operator==(const Layer&) const = default;
};

/// A set of layers; in data files a list of their names. It starts as all but "Ignore".
struct LayerMask {
    uint32_t bits = ~2u;

    static constexpr LayerMask All() { return {~0u}; }
    static constexpr LayerMask None() { return {0}; }
    template <class... Names> static LayerMask Of(const Names&... names) {
        return {(0u | ... | (1u << Layer::Named(names).index))};
    }

    bool Has(Layer layer) const { return bits >> layer.index & 1; }
    LayerMask operator~() const { return {~bits}; }
    LayerMask operator|(LayerMask other) const { return {bits | other.bits}; }
};

template <> struct FieldCodec<Layer> {
    static void Read(Layer& layer, const Json& json, FieldReader&) { layer = Layer::Named(json.AsText()); }
    static Json Write(Layer layer, Dialect) { return layer.Name(); }
};

template <> struct FieldCodec<LayerMask> {
    static void Read(LayerMask& mask, const Json& json, FieldReader&);
    static Json Write(LayerMask mask, Dialect);
};

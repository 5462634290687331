#pragma once

#include "engine/fields/ContainerCodecs.h"

/// A place on a grid of hexagons, `[column, row]` in data files. Rows count in halves, because every other
/// column stands half a hexagon lower; so both numbers are even, or both odd.
struct HexPlace {
    int column = 0, row = 0;
    auto operator<=>(const HexPlace&) const = default;

    /// Where that is on flat ground; neighbours lie `spacing` apart.
    Vec3 At(float spacing) const { return {column * spacing * .866f, 0, row * spacing / 2}; }
};

template <> struct FieldCodec<HexPlace> {
    static void Read(HexPlace& place, const Json& json, FieldReader& reader) {
        std::array<int, 2> numbers{};
        FieldCodec<std::array<int, 2>>::Read(numbers, json, reader);
        place = {numbers[0], numbers[1]};
        if ((place.column + place.row) % 2 != 0)
            throw JsonError(json.Write() +
                            " lies between the hexagons; expected two even or two odd numbers");
    }
    static Json Write(const HexPlace& place, Dialect dialect) {
        return FieldCodec<std::array<int, 2>>::Write({place.column, place.row}, dialect);
    }
};

#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/render/Material.h"

/// A place for a texture, which may be empty; in data files the texture's name.
struct TextureSlot {
    TextureName name;
    std::shared_ptr<Texture> own; ///< Goes before `name`.

    const Texture* Get() const { return own || name.empty() ? own.get() : &The<Textures>().Get(name); }
};

template <> struct FieldCodec<TextureSlot> {
    static void Read(TextureSlot& slot, const Json& json, FieldReader& reader) {
        FieldCodec<TextureName>::Read(slot.name, json, reader);
    }
    static Json Write(const TextureSlot& slot, Dialect dialect) {
        return FieldCodec<TextureName>::Write(slot.name, dialect);
    }
};

/// The textures of a skin by the names of their slots. The one that shows is that of `diffuse`.
struct SkinMaterial {
    static constexpr const char* diffuse = "_Diffuse";

    std::string name;
    Color color;
    OrderedMap<std::string, TextureSlot> slots;
    FIELDS(name, color, slots)
};

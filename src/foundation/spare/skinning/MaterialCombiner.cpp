/*
 * Packs the textures of several skins into one atlas per slot and gives the combined skin a
 * material that uses them. The constructor records each skin's vertex count and textures;
 * CreateAtlas later packs a slot, puts the atlas into the material and, for the diffuse slot,
 * moves the texture coordinates into the atlas's rectangles. Parts are matched by position alone,
 * so the combined mesh must hold their vertices in the order in which the skins were given.
 */
#include "foundation/spare/skinning/MaterialCombiner.h"

#include "engine/scene/Node.h"
#include "platform/Console.h"

namespace Helpers {
namespace {

TextureSlot StandIn() {
    const auto white = std::make_shared<Texture>(4, 4);
    white->Fill({});
    return {.own = white};
}

} // namespace

MaterialCombiner::MaterialCombiner(SkinMaterial baseMaterial,
                                   const std::vector<Ref<SkinnedMeshRenderer>>& skins, int maxAtlasSize)
    : combinedMat(std::move(baseMaterial)), maxAtlasSize(maxAtlasSize) {
    // The slots come before the skins, because CollectTextures fills only those that textures
    // already has.
    for (const char* slot : {SkinMaterial::diffuse, "_Normal", "_LightMask", "_SurfaceTex"})
        AddTexturesSlot(slot);
    for (const auto& skin : skins) {
        meshIndex.push_back(skin->Skin().shape.vertices.size());
        CollectTextures(*skin);
    }
}

void MaterialCombiner::AddTexturesSlot(const std::string& slot) {
    if (combinedMat.slots.contains(slot))
        textures[slot] = {};
}

// Every part gets an entry in every slot, or those after it would land on their neighbours' rectangles.
void MaterialCombiner::CollectTextures(const SkinnedMeshRenderer& skin) {
    // Only the first material of a skin is used; a skin without any is treated as having a default
    // one.
    const SkinMaterial material = skin.materials.empty() ? SkinMaterial() : skin.materials.front();
    // The first texture found for this skin. Those in later slots are compared with it, and a
    // mismatch is logged but the texture is still used.
    const Texture* reference = nullptr;
    for (auto& [name, list] : textures) {
        const auto* slot = material.slots.Find(name);
        const Texture* texture = slot ? slot->Get() : nullptr;
        list.push_back(texture ? *slot : StandIn());
        if (!slot)
            Console::Warning("SkinMeshCombineHelper: material '{1}' should have texture slot '{0}'", name,
                             material.name);
        else if (!texture)
            Console::Warning("SkinMeshCombineHelper: texture in slot '{0}' not assigned (material '{1}')",
                             name, material.name);
        else if (!reference)
            reference = texture;
        else if (texture->Width() / texture->Height() != reference->Width() / reference->Height())
            Console::Warning("SkinMeshCombineHelper: texture in slot '{0}' should have size {2}x{3} "
                             "(material '{1}'), object {4}",
                             name, material.name, reference->Width(), reference->Height(),
                             skin.GetNode().name);
    }
}

// Only slots of the base material ever get into textures, so a missing key means that the base
// material lacks the slot.
bool MaterialCombiner::CheckHasDiffuse() const {
    const bool has = textures.contains(SkinMaterial::diffuse);
    if (!has)
        Console::Error("Material '{0}' does not contain slot MainTex", combinedMat.name);
    return has;
}

std::vector<std::string> MaterialCombiner::Slots() const {
    std::vector<std::string> slots;
    for (const auto& [name, list] : textures)
        slots.push_back(name);
    return slots;
}

void MaterialCombiner::CreateAtlas(const std::string& slot, SkinnedMeshRenderer& mainSkin) {
    std::vector<const Texture*> parts;
    // The order of the skins is kept, so that rectangle i of the atlas belongs to entry i of
    // meshIndex.
    for (const auto& part : textures.at(slot))
        parts.push_back(part.Get());
    const AtlasInfo atlas = TextureAtlas::Pack(parts, maxAtlasSize);
    combinedMat.slots[slot] = {.own = atlas.texture};
    // The mesh has one set of texture coordinates for all slots, so they are moved for this slot
    // only, and the other atlases have to match its layout. Call it once per mesh for this slot: a
    // second call would move coordinates that already lie in the atlas.
    if (slot == SkinMaterial::diffuse) {
        combinedMat.slots["_FresnelColor"] = {.own = atlas.texture};
        Remap(mainSkin.Skin().shape, atlas.rects);
    }
    // Each submesh gets a copy of the material as it stands now, so this is repeated after each
    // slot to bring in the newest atlas.
    mainSkin.materials.assign(mainSkin.Skin().subMeshEnds.size(), combinedMat);
}

void MaterialCombiner::CreateAtlases(SkinnedMeshRenderer& mainSkin) {
    for (const auto& slot : Slots())
        CreateAtlas(slot, mainSkin);
}

void MaterialCombiner::Remap(Mesh& mesh, std::span<const Rect> rects) const {
    // Runs on from part to part without a reset. With counts of 100 and 50, vertices 0 to 99 use
    // the first rectangle and 100 to 149 the second. The fract folds repeating coordinates into
    // the texture first, 2.25 to 0.25, as they would otherwise reach into a neighbour's rectangle.
    auto vertex = mesh.vertices.begin();
    for (size_t part = 0; part < rects.size(); ++part)
        for (size_t i = 0; i < meshIndex[part] && vertex != mesh.vertices.end(); ++i, ++vertex)
            vertex->uv = rects[part].PointAt(glm::fract(vertex->uv));
    mesh.Changed();
}

} // namespace Helpers

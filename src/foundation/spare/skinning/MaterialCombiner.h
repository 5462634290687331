#pragma once

#include "engine/render/textures/TextureAtlas.h"
#include "engine/skinning/SkinnedMeshRenderer.h"

namespace Helpers {

/// The atlas of one texture slot, and where each part lies in it.
using AtlasInfo = TextureAtlas;

/// Makes the one material of a combined skin, an atlas at a time. It takes what it needs of the parts at
/// once, so they may go.
class MaterialCombiner {
public:
    MaterialCombiner(SkinMaterial baseMaterial, const std::vector<Ref<SkinnedMeshRenderer>>& skins,
                     int maxAtlasSize);

    /// Logs an error where the base material lacks that slot.
    bool CheckHasDiffuse() const;
    /// The texture slots that get an atlas, the diffuse one first.
    std::vector<std::string> Slots() const;
    /// With the diffuse atlas the skin also gets its texture coordinates.
    void CreateAtlas(const std::string& slot, SkinnedMeshRenderer& mainSkin);
    /// Those of all slots at once.
    void CreateAtlases(SkinnedMeshRenderer& mainSkin);

private:
    /// Only for a slot that the base material has.
    void AddTexturesSlot(const std::string& slot);
    void CollectTextures(const SkinnedMeshRenderer& skin);
    void Remap(Mesh& mesh, std::span<const Rect> rects) const;

    SkinMaterial combinedMat;
    OrderedMap<std::string, std::vector<TextureSlot>> textures;
    std::vector<size_t> meshIndex; ///< How many vertices each part has.
    int maxAtlasSize;
};

} // namespace Helpers

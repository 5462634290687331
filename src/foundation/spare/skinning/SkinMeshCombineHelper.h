#pragma once

#include "engine/scene/Node.h"
#include "engine/skinning/SkinnedMeshRenderer.h"

namespace Helpers {

/// Stands on a combined skin for as long as its atlases are being built.
class SkinMeshCombineNotifier : public Component {
public:
    Event<> onMaterialsCombineComplete;

    void NotifyMaterialsCombineComplete() { onMaterialsCombineComplete.Raise(); }
};

/// Makes one skin of the parts of a character.
namespace SkinMeshCombineHelper {

/// The result is "CombinedSkin" under `root`, the top of the skeleton, which should be in its rest pose; the
/// nodes of the parts are destroyed. Null without parts.
/// With a `baseMaterial` it has a copy of that, whose slots hold atlases of the parts' textures; else it has
/// the parts' own materials. `asyncTexturesCombine` builds one atlas at a time: see the notifier.
Ref<SkinnedMeshRenderer> Combine(const Ref<Node>& root, const std::vector<Ref<SkinnedMeshRenderer>>& skins,
                                 const std::optional<SkinMaterial>& baseMaterial, bool asyncTexturesCombine,
                                 int maxSizeAtlas, bool mergeSubMeshes);

/// Takes the materials, and with them the atlases, from all skins in and below a node.
void RemoveCombinedTextures(const Node& go);

} // namespace SkinMeshCombineHelper
} // namespace Helpers

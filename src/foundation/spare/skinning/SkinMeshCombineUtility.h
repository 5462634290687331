#pragma once

#include "engine/scene/Node.h"
#include "engine/skinning/SkinnedMeshRenderer.h"

/// Adds parts to a skin that stays.
namespace Helpers::SkinMeshCombineUtility {

/// Each part becomes a sub-mesh with its own material, and its node is destroyed. The skeleton is "RootHands"
/// beside `mainSkin`, which is answered.
Ref<SkinnedMeshRenderer> AddSkines(const Ref<SkinnedMeshRenderer>& mainSkin,
                                   std::vector<Ref<SkinnedMeshRenderer>> skins);

/// All nodes below, on or off, depth first.
std::vector<Ref<Node>> GetChildsRecursion(const Ref<Node>& root);

} // namespace Helpers::SkinMeshCombineUtility

/*
 * Builds one skin out of several that hang on one skeleton. Combine first merges the meshes over a
 * shared list of bones, then gives the result either the parts' own materials or those a
 * MaterialCombiner makes from a base material, and destroys the parts last, since the earlier
 * steps read from them. Atlases are built within the call or by a coroutine that waits before each
 * slot; that one outlives the call, so it owns its combiner and checks after each wait that the
 * skin is still there.
 */
#include "foundation/spare/skinning/SkinMeshCombineHelper.h"

#include "engine/core/Random.h"
#include "foundation/spare/skinning/MaterialCombiner.h"
#include "foundation/spare/skinning/MergedSkeleton.h"

namespace Helpers {
namespace {

/// The component that atlases are built on.
struct AsyncUpdater {
    Ref<Component> asyncUpdater;

    // The updater is made on first use, and again should its node have been destroyed, since the
    // reference is null by then.
    Component& Get() {
        if (!asyncUpdater)
            asyncUpdater = Node::Create("SkinMeshCombineAsyncUpdater")->Add<Component>();
        return *asyncUpdater;
    }
};

// Both parameters are taken by value because the coroutine goes on after its caller has returned.
// The notifier is added ahead of the first wait, so that the caller of Combine can find it on the
// skin and listen before an atlas is done.
Routine CreateAtlasesAsync(Ref<SkinnedMeshRenderer> mainSkin, MaterialCombiner combiner) {
    const auto notifier = mainSkin->GetNode().Add<SkinMeshCombineNotifier>();
    for (const auto& slot : combiner.Slots()) {
        co_await GameSeconds(The<Random>().Range(0.05f, 0.1f));
        // The skin may be destroyed during the wait. The coroutine then ends without telling the
        // listeners of a completion.
        if (!mainSkin)
            co_return;
        combiner.CreateAtlas(slot, *mainSkin);
    }
    if (notifier)
        notifier->NotifyMaterialsCombineComplete();
    if (notifier) // a listener may have taken it along
        notifier->Destroy();
}

void CombineMaterials(SkinnedMeshRenderer& mainSkin, MaterialCombiner combiner, bool async) {
    // Without a diffuse slot nothing is built, in either mode, and the skin keeps its empty list
    // of materials.
    if (!combiner.CheckHasDiffuse())
        return;
    if (async)
        The<AsyncUpdater>().Get().Run(CreateAtlasesAsync(mainSkin, std::move(combiner)));
    else
        combiner.CreateAtlases(mainSkin);
}

/// The nodes that may serve as bones: one that is switched off is passed over, with all below it.
std::vector<Ref<Node>> GetChildBonesRecursion(const Node& root) {
    return root.Descendants(Among::Active);
}

// Vertices are stored in world space, and each new bone gets the inverse of its present world
// matrix as bindpose. At the moment of merging the two cancel out, so each part stays where it
// stands. The callback adds one bindpose for each new bone, which keeps `bindposes` and
// `skeleton.bones` in step.
Ref<SkinnedMeshRenderer> CombineMeshes(const Ref<Node>& root,
                                       const std::vector<Ref<SkinnedMeshRenderer>>& skins) {
    MergedSkeleton skeleton(GetChildBonesRecursion(*root), root);
    const auto mesh = std::make_shared<SkinnedMesh>();
    for (const auto& skin : skins) {
        const SkinnedMesh& part = skin->Skin();
        const auto boneMap = skeleton.Take(
            *skin, [&](size_t, Node& bone) { mesh->bindposes.push_back(glm::inverse(bone.LocalToWorld())); });
        mesh->Append(part, skin->GetNode().LocalToWorld(), boneMap);
    }
    const auto combined = Node::Create("CombinedSkin", root)->Add<SkinnedMeshRenderer>();
    combined->sharedMesh = mesh;
    combined->bones = skeleton.bones;
    combined->rootBone = root;
    return combined;
}

} // namespace

Ref<SkinnedMeshRenderer> SkinMeshCombineHelper::Combine(const Ref<Node>& root,
                                                        const std::vector<Ref<SkinnedMeshRenderer>>& skins,
                                                        const std::optional<SkinMaterial>& baseMaterial,
                                                        bool asyncTexturesCombine, int maxSizeAtlas,
                                                        bool mergeSubMeshes) {
    if (skins.empty())
        return {};
    const auto combined = CombineMeshes(root, skins);
    if (mergeSubMeshes)
        combined->sharedMesh->MergeSubMeshes();
    // Without a base material the lists are joined in the order in which the meshes were appended,
    // so that materials and sub-meshes line up as long as each part has one material for each of
    // its sub-meshes.
    if (baseMaterial)
        CombineMaterials(*combined, {*baseMaterial, skins, maxSizeAtlas}, asyncTexturesCombine);
    else
        for (const auto& skin : skins)
            std::ranges::copy(skin->materials, std::back_inserter(combined->materials));
    RetireParts(skins, *combined, root);
    return combined;
}

// Skins below the node that were never combined lose their materials too.
void SkinMeshCombineHelper::RemoveCombinedTextures(const Node& go) {
    for (const auto& skin : go.GetAllInChildren<SkinnedMeshRenderer>(Among::All))
        skin->materials.clear();
}

} // namespace Helpers

/*
 * Extends a skin in place by further parts. AddSkines works on a copy of the main skin's mesh and
 * adds to it, for each part, one sub-mesh, one material and the bones that are new; mesh and bones
 * are handed to the skin when all parts are in, and then the parts are destroyed. Bones run
 * parallel to bindposes, and materials to sub-meshes, so each step must keep both pairs in step.
 */
#include "foundation/spare/skinning/SkinMeshCombineUtility.h"

#include "foundation/spare/skinning/MergedSkeleton.h"

namespace Helpers::SkinMeshCombineUtility {

Ref<SkinnedMeshRenderer> AddSkines(const Ref<SkinnedMeshRenderer>& mainSkin,
                                   std::vector<Ref<SkinnedMeshRenderer>> skins) {
    // Nulls go first, so that a list of nothing but nulls counts as empty below.
    std::erase(skins, nullptr);
    if (!mainSkin || skins.empty())
        return mainSkin;
    const auto holder = mainSkin->GetNode().Parent();
    const auto handRoot = holder->Find("RootHands");
    if (!handRoot)
        throw Absent(holder->Path() + " has no \"RootHands\"");
    for (const auto& skin : skins)
        if (const auto parent = skin->GetNode().Parent())
            parent->SetPosition(holder->Position());

    // Nodes that are switched off are candidates too, so a part can ride on a hidden bone of the
    // hands.
    MergedSkeleton skeleton(GetChildsRecursion(handRoot), handRoot);
    // The list starts with the main skin's bones in their old order, since the vertices already in
    // the mesh refer to them by index. New bones come after them.
    skeleton.bones = mainSkin->bones;
    const auto mesh = std::make_shared<SkinnedMesh>(mainSkin->Skin());
    // One material for each sub-mesh there is, neither more nor fewer, so that the material pushed
    // for a part lands on the index of its sub-mesh.
    mainSkin->materials.resize(mesh->subMeshEnds.size());
    for (const auto& skin : skins) {
        SkinnedMesh part = skin->Skin();
        part.MergeSubMeshes();
        // The part's vertices are appended untransformed, so a new bone must come with the
        // bindpose that the part's own mesh has for it.
        const auto boneMap = skeleton.Take(
            *skin, [&](size_t own, Node&) { mesh->bindposes.push_back(part.bindposes.at(own)); });
        mesh->Append(part, Mat4(1), boneMap);
        // A part without materials still gets an empty one; otherwise the materials of the parts
        // after it would move up by one.
        mainSkin->materials.push_back(skin->materials.empty() ? SkinMaterial() : skin->materials.front());
    }
    mainSkin->sharedMesh = mesh;
    mainSkin->bones = skeleton.bones;
    mainSkin->rootBone = handRoot;
    RetireParts(skins, *mainSkin, handRoot);
    return mainSkin;
}

std::vector<Ref<Node>> GetChildsRecursion(const Ref<Node>& root) {
    return root ? root->Descendants(Among::All) : std::vector<Ref<Node>>();
}

} // namespace Helpers::SkinMeshCombineUtility

/*
 * Binds a model to the bones of its node once, then bends it on the CPU whenever it is submitted
 * or baked. `BonePlaces` serves both ends: inverted, it gives the bindposes in `Skin`, and as it
 * stands, the pose for `Posed`.
 */
#include "engine/skinning/SkinnedMeshRenderer.h"

#include "engine/models/Palette.h"
#include "engine/render/DrawList.h"
#include "engine/scene/Node.h"

COMPONENT(SkinnedMeshRenderer, model, bones, rootBone, materials)

namespace {

Material LookOf(const SkinMaterial& skin) {
    Material look{.color = skin.color, .cutoff = 0.5f};
    // Without that slot only the colour shows.
    if (const auto* slot = skin.slots.Find(SkinMaterial::diffuse)) {
        look.texture = slot->name;
        look.ownTexture = slot->own;
    }
    return look;
}

} // namespace

std::vector<Mat4> SkinnedMeshRenderer::BonePlaces() const {
    // Bone places are taken relative to this node, so moving the node together with its bones
    // bends nothing.
    const Mat4 toLocal = glm::inverse(GetNode().LocalToWorld());
    const Node& standIn = rootBone ? *rootBone : GetNode();
    std::vector<Mat4> places;
    for (const auto& bone : bones)
        places.push_back(toLocal * (bone ? *bone : standIn).LocalToWorld());
    return places;
}

SkinnedMesh& SkinnedMeshRenderer::Skin() {
    if (sharedMesh)
        return *sharedMesh;
    Mesh shape;
    if (!model.empty()) {
        const Model& source = The<Models>().Get(model);
        const Dyes dyes = DyesOf(The<PaletteSides>().Get("")).Over(source.dyes);
        shape.Append(source.mesh, Mat4(1), &dyes);
    }
    // Inverting the present places makes this very pose the one in which the mesh is unbent.
    auto bindposes = BonePlaces();
    for (Mat4& pose : bindposes)
        pose = glm::inverse(pose);
    sharedMesh = std::make_shared<SkinnedMesh>(SkinnedMesh::Bind(shape, std::move(bindposes)));
    return *sharedMesh;
}

void SkinnedMeshRenderer::BakeMesh(Mesh& into) {
    into.vertices = Skin().Posed(BonePlaces());
    into.indices = Skin().shape.indices;
    into.Changed();
}

void SkinnedMeshRenderer::Submit(DrawList& list) {
    const auto vertices = Skin().Posed(BonePlaces());
    // Sized before the first `Add`, so that no mesh moves once it has been given to the list.
    drawn.resize(std::min(materials.size(), Skin().subMeshEnds.size()));
    for (size_t i = 0; i < drawn.size(); ++i) {
        const auto indices = Skin().SubMesh(i);
        if (indices.empty())
            continue;
        // Each part takes all the vertices, so its indices hold without renumbering.
        drawn[i].vertices = vertices;
        drawn[i].indices.assign(indices.begin(), indices.end());
        drawn[i].Changed();
        const Material look = LookOf(materials[i]);
        list.Add(drawn[i], GetNode().LocalToWorld(), {}, &look);
        list.AddShadow(drawn[i], GetNode().LocalToWorld(), false);
    }
}

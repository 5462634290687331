/*
 * Ties a mesh to bones, joins such meshes and works out their vertices for a pose. `Bind` gives
 * each vertex up to four weighted bones, `Append` renumbers vertices and bones of another mesh to
 * fit this one, and `Posed` blends the bones' movements by those weights. Vertices and
 * `boneWeights` run in parallel, and `subMeshEnds` must always fit the indices.
 */
#include "engine/skinning/SkinnedMesh.h"

namespace {

/// Falls so steeply that a bone has its own neighbourhood almost to itself.
float PullOver(float distance) {
    // Twice the distance gives a sixteenth of the pull. The small addend keeps a vertex right on a
    // bone from dividing by zero.
    return 1 / (std::pow(distance, 4.f) + 1e-8f);
}

BoneWeight WeightsAt(Vec3 position, std::span<const Vec3> bones) {
    std::vector<std::pair<float, int>> pulls;
    for (const Vec3 bone : bones)
        pulls.emplace_back(PullOver(glm::distance(position, bone)), static_cast<int>(pulls.size()));
    // Strongest first, so that the four kept are the nearest.
    std::ranges::sort(pulls, std::greater());
    BoneWeight result;
    for (int i = 0; i < 4 && i < std::ssize(pulls); ++i)
        std::tie(result.weights[i], result.bones[i]) = pulls[i];
    // Bones at distances 1 and 2 pull with 1 and 1/16, which gives about 0.94 and 0.06. Without
    // bones the default weights stay, whose sum is already 1.
    result.weights /= glm::dot(result.weights, Vec4(1));
    return result;
}

} // namespace

SkinnedMesh SkinnedMesh::Bind(const Mesh& shape, std::vector<Mat4> bindposes) {
    SkinnedMesh bound{.shape = shape, .bindposes = std::move(bindposes)};
    bound.MergeSubMeshes();
    bound.shape.Changed();
    std::vector<Vec3> bones;
    // A bindpose leads into the bone's space, so the last column of its inverse is the bone's
    // origin in the mesh's space.
    for (const Mat4& pose : bound.bindposes)
        bones.emplace_back(glm::inverse(pose)[3]);
    // A little wider than the mesh: in an atlas, the very rim of a texture is already its neighbour's.
    const Vec2 size = Vec2(bound.shape.bounds.Size()) * 1.04f + 1e-6f;
    for (Vertex& vertex : bound.shape.vertices) {
        // The centre lands on 0.5 and the rims on about 0.02 and 0.98; v runs downwards.
        vertex.uv = Vec2(vertex.position - bound.shape.bounds.center) / size * Vec2(1, -1) + 0.5f;
        bound.boneWeights.push_back(WeightsAt(vertex.position, bones));
    }
    return bound;
}

void SkinnedMesh::Append(const SkinnedMesh& other, const Mat4& placement, std::span<const int> boneMap) {
    // Sub-mesh by sub-mesh, because a mirrored mesh comes with all its indices reversed.
    const auto first = static_cast<uint32_t>(shape.vertices.size());
    const size_t indexCount = shape.indices.size();
    shape.Append(other.shape, placement);
    // Keeps the appended vertices but drops their indices, which the loop adds again with the
    // right offset and order.
    shape.indices.resize(indexCount);
    const bool mirrored = glm::determinant(placement) < 0;
    for (size_t sub = 0; sub < other.subMeshEnds.size(); ++sub) {
        const auto indices = other.SubMesh(sub);
        // Mirroring turns the winding of the triangles round, and reading the indices backwards
        // turns it back.
        for (size_t i = 0; i < indices.size(); ++i)
            shape.indices.push_back(first + indices[mirrored ? indices.size() - 1 - i : i]);
        // After 6 indices, sub-meshes of 3 and 6 end at 9 and 15.
        subMeshEnds.push_back(shape.indices.size());
    }
    for (BoneWeight weight : other.boneWeights) {
        for (int i = 0; i < 4; ++i)
            weight.bones[i] = weight.bones[i] < std::ssize(boneMap) ? boneMap[weight.bones[i]] : 0;
        boneWeights.push_back(weight);
    }
    shape.Changed();
}

std::vector<Vertex> SkinnedMesh::Posed(std::span<const Mat4> bones) const {
    std::vector<Mat4> moves;
    // From the mesh into the bone's space as bound, then out to where the bone is now. An unmoved
    // bone gives the identity.
    for (size_t i = 0; i < std::min(bones.size(), bindposes.size()); ++i)
        moves.push_back(bones[i] * bindposes[i]);
    auto vertices = shape.vertices;
    for (size_t v = 0; v < std::min(vertices.size(), boneWeights.size()); ++v) {
        const auto& [indices, weights] = boneWeights[v];
        Mat4 move(0);
        // The share of a bone without a matrix stays where it was bound.
        for (int i = 0; i < 4; ++i)
            move += (indices[i] < std::ssize(moves) ? moves[indices[i]] : Mat4(1)) * weights[i];
        vertices[v].position = move * Vec4(vertices[v].position, 1);
        vertices[v].SetNormal(glm::mat3(move) * vertices[v].Normal());
    }
    return vertices;
}

std::span<const uint32_t> SkinnedMesh::SubMesh(size_t index) const {
    // With ends at 6 and 15, index 1 starts at 6 and has 9 indices. `at` throws for an index
    // beyond the last.
    const size_t first = index == 0 ? 0 : subMeshEnds.at(index - 1);
    return std::span(shape.indices).subspan(first, subMeshEnds.at(index) - first);
}

#pragma once

#include "engine/models/Mesh.h"

/// The bones that move a vertex; the weights add up to 1.
struct BoneWeight {
    glm::ivec4 bones{0};
    Vec4 weights{1, 0, 0, 0};
};

/// A mesh that bones bend, in sub-meshes that each have a material.
struct SkinnedMesh {
    Mesh shape;
    std::vector<size_t> subMeshEnds;     ///< Where in the indices each one ends.
    std::vector<BoneWeight> boneWeights; ///< One for each vertex.
    std::vector<Mat4> bindposes;         ///< For each bone, from the mesh's space into the bone's.

    /// Ties each vertex to the nearest bones, and lays a texture over the whole as seen from the front.
    static SkinnedMesh Bind(const Mesh& shape, std::vector<Mat4> bindposes);

    /// Adds the sub-meshes of another, whose bone `i` is this one's `boneMap[i]`.
    void Append(const SkinnedMesh& other, const Mat4& placement, std::span<const int> boneMap);
    void MergeSubMeshes() { subMeshEnds = {shape.indices.size()}; }
    /// The vertices with the bones at those places.
    std::vector<Vertex> Posed(std::span<const Mat4> bones) const;
    std::span<const uint32_t> SubMesh(size_t index) const;
};

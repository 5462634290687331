/*
 * Builds meshes of four corners and two triangles. The overload with a size and a pivot computes
 * its corners in the plane y = 0 and hands them to the one that takes points.
 */
#include "foundation/spare/skinning/ArtHelper.h"

std::shared_ptr<Mesh> ArtHelper::CreateQuad(std::span<const Vec3> vertecs, const std::array<Vec2, 4>& uv) {
    if (vertecs.size() < uv.size())
        return nullptr;
    auto quad = std::make_shared<Mesh>();
    for (size_t corner = 0; corner < uv.size(); ++corner)
        quad->vertices.push_back({.position = vertecs[corner], .uv = uv[corner]});
    // Both triangles run against the order of the corners, which makes the flat quad's normal
    // point to +y.
    quad->indices = {2, 1, 0, 0, 3, 2};
    quad->RecalculateNormals();
    quad->Changed();
    return quad;
}

std::shared_ptr<Mesh> ArtHelper::CreateQuad(float width, float height, Vec2 pivot01) {
    std::vector<Vec3> corners;
    for (const Vec2 corner : wholeTexture)
        corners.emplace_back((corner.x - pivot01.x) * width, 0, (corner.y - pivot01.y) * height);
    return CreateQuad(corners);
}

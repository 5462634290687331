#pragma once

#include "engine/models/Mesh.h"
#include "engine/render/Viewpoint.h"

/// The triangles of a large mesh that are in sight and face the viewer. They are picked with room to spare,
/// so that the camera may move a little before they are picked again.
class VisiblePart {
public:
    /// A small mesh is answered whole: its copies are cheaper drawn together.
    const Mesh& Of(const Mesh& mesh, const Mat4& placement, const Viewpoint& view);

private:
    bool StillHolds(const Mat4& placement, const Viewpoint& view) const;
    void Pick();

    Mesh part;
    const Mesh* whole = nullptr;
    Mat4 pickedAt{1};
    std::optional<Viewpoint> pickedFor;
};

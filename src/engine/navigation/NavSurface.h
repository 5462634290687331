#pragma once

#include "engine/navigation/NavMesh.h"
#include "engine/scene/Node.h"

/// A level rectangle around its node that agents walk on, less the live obstacles. It is baked as it starts,
/// which is mostly behind a loading screen, and again when asked after an obstacle came, went or moved.
class NavSurface : public Component {
public:
    Vec2 size{10};
    float walkerRadius = 0.15f;
    float cellSize = 0.05f;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void Start() override { Mesh(); }
    void OnMoved() override { mesh.reset(); }

    const NavMesh& Mesh();

    /// The nearest walkable point on any live surface, and that surface.
    struct Spot {
        Vec3 point;
        Ref<NavSurface> surface;
    };
    static std::optional<Spot> Nearest(Vec3 point, float maxDistance);

private:
    std::optional<NavMesh> mesh;
    int bakedChange = 0;
};

/// A rectangle around its node that agents walk round.
class NavObstacle : public Component {
public:
    Vec2 size{1};

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override;
};

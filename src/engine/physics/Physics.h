#pragma once

#include "engine/physics/Collider.h"

#include <limits>

struct btDbvt;

/// Queries on the live colliders. Each sees every move made before it. A cast never reports a collider that
/// already holds its start, so a squad can probe from inside its own hull. Directions may have any length.
class Physics {
public:
    static constexpr float unlimited = std::numeric_limits<float>::infinity();

    Vec3 gravity{0, -9.81f, 0};

    Physics();
    ~Physics();

    std::optional<Hit> Ray(Vec3 origin, Vec3 direction, float maxDistance = unlimited, LayerMask mask = {});
    /// Nearest first.
    std::vector<Hit> RayAll(Vec3 origin, Vec3 direction, float maxDistance = unlimited, LayerMask mask = {});
    std::optional<Hit> SphereCast(Vec3 origin, float radius, Vec3 direction, float maxDistance = unlimited,
                                  LayerMask mask = {});
    /// Nearest first.
    std::vector<Hit> SphereCastAll(Vec3 origin, float radius, Vec3 direction, float maxDistance = unlimited,
                                   LayerMask mask = {});
    /// What a sphere touches or holds, the oldest collider first.
    std::vector<Ref<Collider>> Overlap(Vec3 center, float radius, LayerMask mask = LayerMask::All());
    /// The colliders whose bounds meet these, the oldest first.
    std::vector<Ref<Collider>> Overlap(const Bounds& bounds, LayerMask mask = LayerMask::All());

    /// A ray for the pointer: it also finds the colliders that are for the pointer only. With a `world`,
    /// it finds only those in or below that node.
    std::optional<Hit> Pick(const ::Ray& ray, LayerMask mask = {}, const Node* world = nullptr);

private:
    friend class Collider;
    struct Sweep;

    void Queue(Collider& collider);
    void Remove(Collider& collider);
    void CatchUp();

    template <class Touches, class Visit> void Search(Touches touches, Visit visit);
    template <class Visit> void Along(Sweep& sweep, Visit visit);
    std::optional<Hit> Nearest(Sweep sweep);

    std::unique_ptr<btDbvt> tree;
    std::vector<Ref<Collider>> moved;
    std::vector<const btDbvtNode*> open;
    size_t tidyAt = 0;
    int addedSinceBalancing = 0;
};

/*
 * Answers casts and overlaps through a tree of bounding volumes. Colliders that change are only
 * queued; each query first brings the tree up to date in `CatchUp`, then walks it in `Search` and
 * asks the shapes whose volumes it reaches. Casts share `Along`, which filters by layer, pointer
 * and world, and `Nearest` shortens the sweep as it finds hits. The tree's volumes are wider than
 * the colliders, so a leaf reached is a candidate and not yet an answer.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/BulletMath.h"

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

namespace {

/// A collider may move this far before the tree has to hear of it.
constexpr float slack = 0.15f;
/// So many are paired off by trying all pairs when the tree is built anew.
constexpr int fewLeaves = 4;

btDbvtVolume VolumeOf(const Bounds& bounds) {
    return btDbvtVolume::FromCE(ToBullet(bounds.center), ToBullet(bounds.extents));
}

// The id breaks ties, so the order does not depend on how the tree happens to be built.
bool Nearer(const Hit& a, const Hit& b) {
    return a.distance != b.distance ? a.distance < b.distance : a.collider->Id() < b.collider->Id();
}

} // namespace

struct Physics::Sweep {
    ::Ray ray;
    float radius;
    float length;
    LayerMask mask;
    bool forPointer = false;
    const Node* world = nullptr;
};

Physics::Physics() : tree(std::make_unique<btDbvt>()) {}

// Defined here because the header only declares `btDbvt`, and the pointer needs the whole type to
// delete it.
Physics::~Physics() = default;

void Physics::Queue(Collider& collider) {
    if (moved.size() > tidyAt) { // a scene that never asks must not collect its dead here
        std::erase(moved, nullptr);
        // Doubling keeps the sweeps rare: with 100 entries left, the next comes once there are
        // more than 264.
        tidyAt = moved.size() * 2 + 64;
    }
    collider.queued = true;
    moved.emplace_back(collider);
}

void Physics::Remove(Collider& collider) {
    // A collider that no query has seen yet has no leaf. Clearing the pointer makes `CatchUp`
    // insert it afresh when it is switched on again.
    if (collider.leaf)
        tree->remove(std::exchange(collider.leaf, nullptr));
}

void Physics::CatchUp() {
    for (const auto& ref : moved) {
        auto* collider = ref.Get();
        if (!collider)
            continue;
        // Must come before the check for live ones. A collider switched off while queued would
        // otherwise keep the mark, and `Reshaped` would not queue it when it returns.
        collider->queued = false;
        if (!collider->IsLive())
            continue;
        auto volume = VolumeOf(collider->WorldBounds());
        if (collider->leaf) {
            // Does nothing while the new bounds still fit the leaf's widened volume; otherwise it
            // widens them by `slack` and moves the leaf.
            tree->update(collider->leaf, volume, slack);
        } else {
            // The same margin at the start, so the first small move is free too.
            volume.Expand(ToBullet(Vec3(slack)));
            collider->leaf = tree->insert(volume, collider);
            ++addedSinceBalancing;
        }
    }
    moved.clear();

    // Colliders that come in rows make a lopsided tree, in which a search soon asks nearly all of them.
    if (addedSinceBalancing > tree->m_leaves / 4 + 16) {
        // With 100 leaves this happens after more than 41 additions.
        tree->optimizeTopDown(fewLeaves);
        addedSinceBalancing = 0;
    }
}

// `open` is a member to keep its memory between searches, so `visit` must not start another query.
// `touches` is asked again at each node, which lets a sweep that has grown shorter skip more of
// the tree.
template <class Touches, class Visit> void Physics::Search(Touches touches, Visit visit) {
    CatchUp();
    if (tree->m_root)
        open.assign(1, tree->m_root);
    while (!open.empty()) {
        const auto* node = open.back();
        open.pop_back();
        if (!touches(node->volume))
            continue;
        if (node->isleaf()) {
            visit(*static_cast<Collider*>(node->data));
        } else {
            open.push_back(node->childs[0]);
            open.push_back(node->childs[1]);
        }
    }
}

template <class Visit> void Physics::Along(Sweep& sweep, Visit visit) {
    auto& [origin, direction] = sweep.ray;
    // Made one unit long in place, because `Cast` relies on that and distances are measured along
    // it.
    direction = Math::Normalized(direction);
    if (direction == Math::zero)
        return;
    Vec3 inverse;
    // A huge number in place of a division by zero, which could make NaN out of 0 times infinity
    // below.
    for (int i = 0; i < 3; ++i)
        inverse[i] = std::abs(direction[i]) > 1e-20f ? 1 / direction[i] : 1e20f;

    // The stretch of the ray within all three pairs of planes, widened by the radius. From z 0
    // along z, a volume from 4.5 to 5.5 and radius 1 give 3.5 to 6.5. Behind the start, `leave` is
    // negative and the test fails.
    const auto crosses = [&](const btDbvtVolume& volume) {
        float enter = 0, leave = sweep.length;
        for (int i = 0; i < 3; ++i) {
            const float a = (volume.Mins()[i] - sweep.radius - origin[i]) * inverse[i];
            const float b = (volume.Maxs()[i] + sweep.radius - origin[i]) * inverse[i];
            enter = std::max(enter, std::min(a, b));
            leave = std::min(leave, std::max(a, b));
        }
        return enter <= leave;
    };
    Search(crosses, [&](const Collider& collider) {
        if (sweep.mask.Has(collider.GetNode().layer) && (sweep.forPointer || !collider.pointerOnly) &&
            (!sweep.world || collider.GetNode().IsWithin(*sweep.world)))
            if (auto hit = collider.Cast(sweep.ray, sweep.radius, sweep.length))
                visit(std::move(*hit));
    });
}

// Takes its own copy, as it shortens it. After a hit at 5, volumes that begin beyond 5 are
// skipped, while a hit at exactly 5 still reaches `Nearer` and its tie rule.
std::optional<Hit> Physics::Nearest(Sweep sweep) {
    std::optional<Hit> nearest;
    Along(sweep, [&](Hit hit) {
        sweep.length = hit.distance;
        if (!nearest || Nearer(hit, *nearest))
            nearest = std::move(hit);
    });
    return nearest;
}

std::optional<Hit> Physics::Ray(Vec3 origin, Vec3 direction, float maxDistance, LayerMask mask) {
    return Nearest({{origin, direction}, 0, maxDistance, mask});
}

std::optional<Hit> Physics::SphereCast(Vec3 origin, float radius, Vec3 direction, float maxDistance,
                                       LayerMask mask) {
    return Nearest({{origin, direction}, radius, maxDistance, mask});
}

std::optional<Hit> Physics::Pick(const ::Ray& ray, LayerMask mask, const Node* world) {
    return Nearest({ray, 0, unlimited, mask, true, world});
}

std::vector<Hit> Physics::RayAll(Vec3 origin, Vec3 direction, float maxDistance, LayerMask mask) {
    return SphereCastAll(origin, 0, direction, maxDistance, mask);
}

std::vector<Hit> Physics::SphereCastAll(Vec3 origin, float radius, Vec3 direction, float maxDistance,
                                        LayerMask mask) {
    std::vector<Hit> hits;
    Sweep sweep{{origin, direction}, radius, maxDistance, mask};
    Along(sweep, [&](Hit hit) { hits.push_back(std::move(hit)); });
    std::ranges::sort(hits, Nearer);
    return hits;
}

std::vector<Ref<Collider>> Physics::Overlap(const Bounds& bounds, LayerMask mask) {
    std::vector<Collider*> found;
    const auto around = VolumeOf(bounds);
    Search([&](const btDbvtVolume& volume) { return Intersect(volume, around); },
           [&](Collider& collider) {
               // Checks the true bounds, since the tree's are widened. `CatchUp` has just
               // refreshed them.
               if (mask.Has(collider.GetNode().layer) && !collider.pointerOnly &&
                   bounds.Intersects(collider.bounds))
                   found.push_back(&collider);
           });
    // The walk yields them in the order of the tree, which changes with its history.
    std::ranges::sort(found, {}, &Collider::Id);
    return {found.begin(), found.end()};
}

std::vector<Ref<Collider>> Physics::Overlap(Vec3 center, float radius, LayerMask mask) {
    auto found = Overlap(Bounds{center, Vec3(radius)}, mask);
    // The box around the sphere also catches colliders near its corners. One that holds the centre
    // has distance 0 and stays.
    std::erase_if(found, [&](const auto& collider) {
        return Math::SqrLength(collider->ClosestPoint(center) - center) > radius * radius;
    });
    return found;
}

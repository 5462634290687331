/*
 * Merges the renderers below a node and hands the results to an LODGroup. Start collects the
 * meshes with a level ending, CombineMeshes splits them into groups, and Merge bakes a group into
 * a copy of its first member. The level is then read from the last character of each name.
 * References can turn null whenever a node is destroyed, so the lists are checked again along the
 * way.
 */
#include "foundation/spare/skinning/LODCombine.h"

#include "engine/physics/MeshCollider.h"
#include "engine/render/drawables/LODGroup.h"
#include "engine/scene/Templates.h"

namespace Helpers {

COMPONENT(LODCombine, LODlevel0, LODlevel1, LODlevel2)

namespace {

// Room for "_LOD" and one character for the level.
constexpr size_t endingLength = 5;

std::string_view EndingOf(const MeshRenderer& mesh) {
    const std::string_view name = mesh.GetNode().name;
    // A shorter name is its own ending; without the min, the unsigned subtraction would wrap
    // around.
    return name.substr(name.size() - std::min(name.size(), endingLength));
}

bool IsOfLevel(const MeshRenderer& mesh) {
    // Something must stand before the ending, so a node named just "_LOD2" belongs to no level.
    return mesh.GetNode().name.size() > endingLength && EndingOf(mesh).starts_with("_LOD");
}

void CopyCollider(const LODCombine::Meshes& group, MeshRenderer& merged) {
    for (const auto& member : group) {
        const auto found = member->GetNode().Get<MeshCollider>();
        if (!found)
            continue;
        const auto collider = merged.GetNode().GetOrAdd<MeshCollider>();
        collider->isTrigger = found->isTrigger;
        collider->physicMaterial = found->physicMaterial;
        collider->convex = found->convex;
        collider->mesh = merged.mesh;
        // The first member with a collider settles the settings for the whole group; later ones
        // are not looked at.
        return collider->Reshaped();
    }
}

/// Into a copy of the first.
Ref<MeshRenderer> Merge(const LODCombine::Meshes& group) {
    Node& first = group.front()->GetNode();
    const auto copy = Instantiate(first, first.Parent());
    // The prefix leaves the ending intact, and Start still needs it to find the level.
    copy->name = "Combined_" + first.name;
    const auto merged = copy->Get<MeshRenderer>();
    merged->material = group.front()->material;
    merged->mesh = std::make_shared<Mesh>();
    // Takes vertices from the world into the copy's space. With the copy at x = -4 and scale 2, a
    // member at x = 4.5 ends up at (4.5 + 4) / 2 = 4.25.
    const Mat4 toLocal = glm::inverse(copy->LocalToWorld());
    for (const auto& member : group)
        member->AppendTo(*merged->mesh, toLocal * member->GetNode().LocalToWorld());
    merged->mesh->Changed();
    CopyCollider(group, *merged);
    // Last, because the appending and the collider's settings above still read the members.
    for (const auto& member : group)
        if (member)
            member->GetNode().Destroy();
    return merged;
}

} // namespace

void LODCombine::Start() {
    std::vector<LODGroup::Level> levels{{LODlevel0}, {LODlevel1}, {LODlevel2}};
    // '1' - '0' gives 1, the second level. A mesh named "Oak_LOD7" may be merged too, but it joins
    // no level of the group.
    for (const auto& mesh : CombineMeshes(FindMeshes(true), true))
        if (const int level = mesh->GetNode().name.back() - '0'; level >= 0 && level < std::ssize(levels))
            levels[level].renderers.push_back(mesh);
    const auto group = GetNode().GetOrAdd<LODGroup>();
    group->levels = std::move(levels);
    group->RecalculateBounds();
}

LODCombine::Meshes LODCombine::FindMeshes(bool ofLevels) const {
    Meshes found;
    for (const auto& mesh : GetNode().GetAllInChildren<MeshRenderer>(Among::All)) {
        // This happens for either value of ofLevels, so FindIgnoreLODMeshes destroys inactive
        // meshes too. Destroying one can take others below it along, hence the null checks.
        if (mesh && !mesh->GetNode().ActiveInHierarchy())
            mesh->GetNode().Destroy();
        else if (mesh && IsOfLevel(*mesh) == ofLevels)
            found.push_back(mesh);
    }
    return found;
}

LODCombine::Meshes LODCombine::CombineMeshes(Meshes list, bool usePref) {
    Meshes result;
    // A merge destroys its members, and with them the meshes below them.
    for (std::erase(list, nullptr); !list.empty(); std::erase(list, nullptr)) {
        // A copy, because the erase below would leave a reference pointing at another mesh or past
        // the end.
        const auto first = list.front();
        // Stable, so that the first mesh stays in front and becomes the one that Merge copies. It
        // matches itself, so each round takes at least one mesh off the list and the loop ends.
        const auto others = std::ranges::stable_partition(list, [&](const auto& mesh) {
            return mesh->material == first->material && (!usePref || EndingOf(*mesh) == EndingOf(*first));
        });
        const Meshes group(list.begin(), others.begin());
        list.erase(list.begin(), others.begin());
        result.push_back(group.size() > 1 ? Merge(group) : first);
    }
    // A later merge may have destroyed a mesh that was already in the result, if it lay below one
    // of the members.
    std::erase(result, nullptr);
    return result;
}

} // namespace Helpers

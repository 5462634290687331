/*
 * Reads the level of detail out of node names, which are split at each "_" and judged by their
 * last piece.
 */
#include "app/spare/props/LODManager.h"

#include "engine/core/Strings.h"
#include "engine/scene/Node.h"

bool LODManager::IsMeshLOD(std::string_view name) {
    const auto pieces = Strings::Split(name, '_');
    // A name without "_" is a single piece, so "LOD1" alone does not count while "Oak_LOD1" does.
    return pieces.size() > 1 && (pieces.back().starts_with("LOD") || pieces.back().starts_with("CLO"));
}

Ref<MeshRenderer> LODManager::GetMeshLOD0(const Node& object) {
    // The first match ends the search whatever its level, so the order of the children decides.
    for (const Node& child : object.Children())
        if (IsMeshLOD(child.name))
            return child.Get<MeshRenderer>();
    return {};
}

std::string LODManager::GetNameObject(std::string_view name) {
    // "Oak_LOD1" becomes "Oak_", and the loop then takes off the underscore.
    auto rest = Strings::Replace(name, Strings::Split(name, '_').back(), "");
    while (rest.ends_with('_'))
        rest.pop_back();
    return rest;
}

#pragma once

#include "engine/scene/Node.h"

/// Searches in the scene's tree: depth first, each child before its own children.
namespace HierarchyHelpers {

/// The direct children.
std::vector<Ref<Node>> GetObjects(const Ref<Node>& root, bool inactiveInclude);
/// Everything below; what is switched off is left out with all below it.
std::vector<Ref<Node>> GetAllObjects(const Ref<Node>& root, bool inactiveInclude);

/// The first below `parent`, switched off or not, whose name is that (`strongMatches`) or contains it.
Ref<Node> FindObject(const Ref<Node>& parent, std::string_view name, bool strongMatches);
/// Here `parent` itself comes first.
Ref<Node> FindObject(const Ref<Node>& parent, std::string_view name, bool inactiveInclude,
                     bool strongMatches);
template <class... Flags>
Ref<Node> FindGameObject(const Ref<Node>& parent, std::string_view name, Flags... flags) {
    return FindObject(parent, name, flags...);
}

template <class T> Ref<T> FindComponent(const Ref<Node>& obj) {
    return obj ? obj->Get<T>() : nullptr;
}

/// The names from below `relativeGO`, or else from the top, down to `go`.
std::string GetObjectPath(const Ref<Node>& go, const Ref<Node>& relativeGO = {});
/// Keeps the local place. Nothing happens when either is absent.
void SetParentRelative(const Ref<Node>& attachment, const Ref<Node>& parent);

} // namespace HierarchyHelpers

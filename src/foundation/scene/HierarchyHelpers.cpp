/*
 * Turns flags into the reach and name test that the node tree's own searches take, and builds
 * paths by climbing from parent to parent. The searches need a root or parent that exists, while
 * GetObjectPath and SetParentRelative accept absent nodes.
 */
#include "foundation/scene/HierarchyHelpers.h"

#include "engine/core/Strings.h"

namespace HierarchyHelpers {

namespace {

bool Matches(const Node& node, std::string_view name, bool strongMatches) {
    return strongMatches ? node.name == name : Strings::Contains(node.name, name);
}

Among Reach(bool inactiveInclude) {
    return inactiveInclude ? Among::All : Among::Active;
}

} // namespace

std::vector<Ref<Node>> GetObjects(const Ref<Node>& root, bool inactiveInclude) {
    std::vector<Ref<Node>> children;
    for (Node& child : root->Children())
        if (inactiveInclude || child.ActiveSelf())
            children.emplace_back(child);
    return children;
}

std::vector<Ref<Node>> GetAllObjects(const Ref<Node>& root, bool inactiveInclude) {
    return root->Descendants(Reach(inactiveInclude));
}

// Chosen when one flag is given, also through FindGameObject; with two flags, the first means
// inactiveInclude instead.
Ref<Node> FindObject(const Ref<Node>& parent, std::string_view name, bool strongMatches) {
    return parent->Search(Among::All,
                          [&](Node& node) { return parent != &node && Matches(node, name, strongMatches); });
}

Ref<Node> FindObject(const Ref<Node>& parent, std::string_view name, bool inactiveInclude,
                     bool strongMatches) {
    return parent->Search(Reach(inactiveInclude),
                          [&](Node& node) { return Matches(node, name, strongMatches); });
}

std::string GetObjectPath(const Ref<Node>& go, const Ref<Node>& relativeGO) {
    // Ends the climb at either limit. For Town/OldTown/Well relative to Town this gives
    // "OldTown/Well"; a relativeGO that is not above go is never met, so the path starts at the
    // top.
    if (!go || go == relativeGO)
        return "";
    const auto above = GetObjectPath(go->Parent(), relativeGO);
    return above.empty() ? go->name : above + "/" + go->name;
}

void SetParentRelative(const Ref<Node>& attachment, const Ref<Node>& parent) {
    if (attachment && parent)
        attachment->SetParent(parent, Keep::Local);
}

} // namespace HierarchyHelpers

/*
 * Notes the items below its node by path, and answers static lookups from the instance that last
 * ran Init.
 */
#include "foundation/scene/RtsManagerData.h"

REGISTER_COMPONENT(RtsManagerData);

namespace {

struct Registered {
    Ref<RtsManagerData> me;
};

// The top node yields an empty string, so its name stays out: Play below Menu below Town gives
// "Menu/Play".
std::string PathOf(const Node& node) {
    if (!node.Parent())
        return "";
    const auto above = PathOf(*node.Parent());
    return above.empty() ? node.name : above + "/" + node.name;
}

} // namespace

Ref<RtsManagerData> RtsManagerData::Instance() {
    return The<Registered>().me;
}

void RtsManagerData::Init() {
    The<Registered>().me = this;
    // Keeps a repeated Init from listing items twice.
    rtsData.clear();
    for (const auto& item : GetNode().GetAllInChildren<IRtsItem>())
        rtsData[PathOf(item.As<Component>()->GetNode())].push_back(item);
}

std::vector<Ref<IRtsItem>> RtsManagerData::ItemsAt(const std::string& path) {
    const auto me = Instance();
    return me && me->rtsData.contains(path) ? me->rtsData.at(path) : std::vector<Ref<IRtsItem>>();
}

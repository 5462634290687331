#pragma once

#include "engine/skinning/SkinnedMeshRenderer.h"

namespace Helpers {

/// The bones of skins that are being merged, one of each name.
class MergedSkeleton {
public:
    std::vector<Ref<Node>> bones;

    /// A new name is looked for among the candidates; where none has it, the skin's own bone moves under
    /// `home`.
    MergedSkeleton(std::vector<Ref<Node>> candidates, Ref<Node> home)
        : candidates(std::move(candidates)), home(std::move(home)) {}

    /// Answers the place that each of the skin's bones has here, and tells of those that are new.
    std::vector<int> Take(const SkinnedMeshRenderer& skin,
                          const std::function<void(size_t ownIndex, Node& bone)>& onNew);

private:
    std::vector<Ref<Node>> candidates;
    Ref<Node> home;
};

/// Destroys the nodes of the parts. Bones in them that the merged skin needs move under `home` first.
void RetireParts(const std::vector<Ref<SkinnedMeshRenderer>>& parts, const SkinnedMeshRenderer& merged,
                 const Ref<Node>& home);

} // namespace Helpers

/*
 * Gathers the bones of several skins into one list without repeated names, and then removes the
 * skins. Take returns the place in that list for each bone of a skin; RetireParts rescues the
 * merged bones from the parts before it destroys them.
 */
#include "foundation/spare/skinning/MergedSkeleton.h"

#include "engine/core/Find.h"
#include "engine/scene/Node.h"

namespace Helpers {

std::vector<int> MergedSkeleton::Take(const SkinnedMeshRenderer& skin,
                                      const std::function<void(size_t, Node&)>& onNew) {
    std::vector<int> places;
    for (const auto& own : skin.bones) {
        const auto isNamesake = [&](const Ref<Node>& bone) { return bone && bone->name == own->name; };
        const auto place = std::ranges::find_if(bones, isNamesake) - bones.begin();
        // For a new bone, place is the old size of the list, which is just the index that
        // emplace_back gives it: with three bones already there, 3.
        if (place == std::ssize(bones)) {
            const auto found = std::ranges::find_if(candidates, isNamesake);
            // A candidate of the same name is preferred to the skin's own bone. Without one, the
            // own bone joins the list and moves under home, unless it is home itself.
            if (found == candidates.end() && own != home)
                own->SetParent(home);
            // The place is pushed only afterwards, so places.size() is still this bone's index
            // within the skin.
            onNew(places.size(), *bones.emplace_back(found == candidates.end() ? own : *found));
        }
        places.push_back(static_cast<int>(place));
    }
    return places;
}

void RetireParts(const std::vector<Ref<SkinnedMeshRenderer>>& parts, const SkinnedMeshRenderer& merged,
                 const Ref<Node>& home) {
    for (const auto& part : parts) {
        if (!part)
            continue;
        // Merged bones would be destroyed along with the part. A bone whose parent has just been
        // moved is no longer within the part, so it keeps that parent and the chain stays whole.
        for (const auto& below : part->GetNode().Descendants(Among::All))
            if (below->IsWithin(part->GetNode()) && Holds(merged.bones, below))
                below->SetParent(home);
        part->GetNode().Destroy();
    }
}

} // namespace Helpers

/*
 * Reads clip sets by name on demand and keeps them, answers look-ups by name with indices, and
 * checks that the tracks of a set lead somewhere from a given node. Sets are never removed, and
 * the elements of this map stay in place as it grows, so hosts can hold on to the references that
 * Get returns.
 */
#include "engine/animation/ClipSet.h"

#include "engine/animation/ClipSetReader.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/Node.h"

namespace {

const DataKind clipFiles("clips/", [](const std::string& path) {
    // Turns "clips/ui/Window.json" into "ui/Window", the name that Get expects. Loading the file
    // is the check.
    const size_t start = path.find('/') + 1;
    The<ClipSets>().Get(path.substr(start, path.rfind('.') - start));
});

template <class Named> int IndexOf(const std::vector<Named>& list, std::string_view name) {
    const auto found = std::ranges::find(list, name, &Named::name);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

} // namespace

bool ClipTransition::Condition::Holds(float now) const {
    switch (test) {
    case Test::Equal:
        return now == value;
    case Test::Unequal:
        return now != value;
    case Test::Less:
        return now < value;
    case Test::Greater:
        return now > value;
    case Test::AtMost:
        return now <= value;
    default:
        return now >= value;
    }
}

int ClipSet::FindClip(std::string_view wanted) const {
    return IndexOf(clips, wanted);
}

int ClipSet::FindParameter(std::string_view wanted) const {
    return IndexOf(parameters, wanted);
}

void ClipSet::CheckAgainst(Node& root) const {
    for (const auto& field : fields) {
        // The slashes make whole names match: "Arm" covers "Arm" and "Arm/Hand", but not "Armour".
        const auto covers = [&](const auto& path) { return (field.nodes + "/").starts_with(path + "/"); };
        const bool leadsSomewhere =
            field.MeansChildren()
                ? field.nodes == "*" || root.Find(field.nodes.substr(0, field.nodes.size() - 2))
                : !field.Resolve(root).empty();
        if (!leadsSomewhere && !std::ranges::any_of(optional, covers))
            throw DataError(fmt::format("the track \"{}.{}\" of the clips \"{}\" leads nowhere", field.nodes,
                                        field.key, name));
    }
}

bool ClipSets::Has(const std::string& name) const {
    return loaded.contains(name) || The<DataFolder>().Has(ClipSetPath(name));
}

const ClipSet& ClipSets::Get(const std::string& name) {
    if (const auto found = loaded.find(name); found != loaded.end())
        return found->second;
    // A file that fails to load throws before anything is stored, so the next call reads it again.
    return loaded.emplace(name, name.empty() ? ClipSet() : ReadClipSet(name)).first->second;
}

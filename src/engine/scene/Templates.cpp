/*
 * Loads templates by name on first use, keeps their trees in `loaded` and makes copies of them.
 * `Templates::Get` and `TemplateReader::Read` call each other when a template builds on or refers
 * to another, and `beingRead` holds the names on that chain. The `Instantiate` functions clone a
 * pattern and hang the copy under a parent, and `ResolveReference` turns the paths in data files
 * into nodes.
 */
#include "engine/scene/Templates.h"

#include "engine/core/Strings.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/data/KnownFaults.h"
#include "engine/scene/Cloner.h"
#include "engine/scene/TemplateReader.h"

namespace {

// These stand above `templateFiles`, whose initialiser already uses `folder`.
const std::string folder = "templates/", ending = ".json";

const DataKind templateFiles(folder, [](const std::string& path) {
    // "templates/ui/Window.json" has 24 characters; less 10 in front and 5 behind, 9 remain:
    // "ui/Window".
    The<Templates>().Get(path.substr(folder.size(), path.size() - folder.size() - ending.size()));
});

/// Empty where there is none.
std::string FileOf(const std::string& name) {
    // A file directly in the folder hides one of the same name in "resources".
    for (const auto& path : {folder + name + ending, folder + "resources/" + name + ending})
        if (The<DataFolder>().Has(path))
            return path;
    return {};
}

Node& NamedClone(Node& pattern, const Ref<Node>& parent) {
    // Asked before cloning, so that a refusal leaves no copy behind.
    Node::RefuseEnded(parent);
    Node& copy = Cloner::Clone(pattern);
    copy.name += "(Clone)";
    return copy;
}

} // namespace

Ref<Node> Templates::Get(const std::string& name) {
    // An entry whose tree is gone does not count, and the file is read again.
    if (const auto found = loaded.find(name); found != loaded.end() && found->second)
        return found->second;
    const auto file = FileOf(name);
    if (file.empty())
        throw DataError("there is no template \"" + name + "\"");
    // A tree enters `loaded` only when it is complete, so a circle of templates would otherwise
    // read on without end.
    if (std::ranges::find(beingRead, name) != beingRead.end())
        throw DataError("the template \"" + name + "\" needs itself");

    auto& faults = The<KnownFaults>();
    if (const auto known = faults.first.find(file); known != faults.first.end())
        throw DataError(known->second);

    const NumberedApart apart;
    beingRead.push_back(name);
    try {
        auto tree = TemplateReader::Read(file);
        beingRead.pop_back();
        return loaded[name] = std::move(tree);
    } catch (const std::exception& error) {
        // Taken off on failure too, or the next attempt would be told that the template needs
        // itself.
        beingRead.pop_back();
        // While checking, the first line is enough for those that build on this file, and it is
        // not read again.
        if (faults.checking)
            faults.first[file] = Strings::Split(error.what(), '\n').front();
        throw;
    }
}

Ref<Node> Templates::Find(const std::string& name) {
    // Only a missing file gives null; a faulty one throws from `Get`.
    return loaded.contains(name) || !FileOf(name).empty() ? Get(name) : nullptr;
}

Ref<Node> Instantiate(const Ref<Node>& pattern, const Ref<Node>& parent) {
    Node& copy = NamedClone(*pattern, parent);
    copy.SetParent(parent, Keep::Local);
    return copy;
}

Ref<Node> Instantiate(const Ref<Node>& pattern, Vec3 position, Quat rotation, const Ref<Node>& parent) {
    Node& copy = NamedClone(*pattern, parent);
    // World to local: under an unturned, unscaled parent at (1, 0, 0), the place (0, 2, 0) becomes
    // (-1, 2, 0). Place and turn are set before `SetParent`, so that whatever wakes there finds
    // them right.
    copy.SetLocalPosition(parent ? parent->InverseTransformPoint(position) : position);
    copy.SetLocalRotation(parent ? glm::conjugate(parent->Rotation()) * rotation : rotation);
    copy.SetParent(parent, Keep::Local);
    return copy;
}

Ref<Node> Instantiate(const std::string& templateName, const Ref<Node>& parent) {
    return Instantiate(The<Templates>().Get(templateName), parent);
}

Node& ResolveReference(const std::string& path, Node* holder) {
    if (path.starts_with('@'))
        return *The<Templates>().Get(path.substr(1));
    const bool fromRoot = path.starts_with('/');
    // A leading slash climbs to the topmost node, so "/" alone is the root itself. Without a
    // holder, only paths with "@" can be resolved.
    while (fromRoot && holder && holder->Parent())
        holder = holder->Parent().Get();
    if (const auto found = holder ? holder->Find(path.substr(fromRoot ? 1 : 0)) : nullptr)
        return *found;
    throw DataError("the path \"" + path + "\" leads nowhere");
}

/*
 * Fills the scene from data files and empties it again. A file is read into a tree of its own,
 * whose children PutUp moves below the hidden top node. Load and Unload destroy through
 * DestroyUnlessKept, which spares the roots in keptAlive; rootsOfFiles holds, by scene name, what
 * Unload takes away.
 */
#include "engine/scene/Scene.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/SaveFolder.h"
#include "engine/scene/TemplateReader.h"
#include "engine/scene/Updates.h"

namespace {

OwnNode ReadSceneFile(const std::string& path) {
    auto file = TemplateReader::Read(path);
    if (std::ssize(file->Components()) > (file->Get<SaveFolder>() ? 1 : 0))
        throw DataError("data/" + path +
                        ": expected only \"children\" and \"SaveFolder\" at the top of a scene");
    return file;
}

OwnNode ReadScene(const std::string& name) {
    return ReadSceneFile("scenes/" + name + ".json");
}

const DataKind sceneFiles("scenes/", ReadSceneFile);

} // namespace

Scene::Scene() : top(new Node()) {
    top->isTop = top->activeInHierarchy = true;
    The<Updates>(); // made first, so that it outlasts the nodes
}

void Scene::Load(const std::string& sceneName) {
    // Read before anything is destroyed, so a throw leaves the old scene standing.
    const auto file = ReadScene(sceneName);
    name = sceneName;
    DestroyUnlessKept(CopyOfRoots());
    // Roots kept alive are forgotten here too, so a later Unload no longer reaches them.
    rootsOfFiles.clear();
    PutUp(name, *file);
}

void Scene::LoadAdditive(const std::string& sceneName) {
    PutUp(sceneName, *ReadScene(sceneName));
}

void Scene::Unload(const std::string& sceneName) {
    DestroyUnlessKept(std::exchange(rootsOfFiles[sceneName], {}));
}

void Scene::Clear() {
    // Again and again: a farewell may put up something new.
    while (top->ChildCount() > 0) {
        // Cleared in every round, since a farewell may also keep something alive.
        keptAlive.clear();
        DestroyUnlessKept(CopyOfRoots());
    }
}

void Scene::PutUp(const std::string& sceneName, Node& file) {
    std::vector<Component*> concerned;
    // Walks a copy, because MoveUnder changes the file's list of children.
    for (auto* root : std::vector(file.children)) {
        root->MoveUnder(*top);
        root->SpreadActivity(concerned);
        rootsOfFiles[sceneName].emplace_back(root);
    }
    Node::CatchUp(concerned);
}

void Scene::DestroyUnlessKept(const std::vector<Ref<Node>>& roots) {
    std::erase(keptAlive, nullptr);
    for (const auto& root : roots)
        if (root && std::ranges::count(keptAlive, root) == 0)
            root->Destroy();
}

std::vector<Ref<Node>> Scene::CopyOfRoots() const {
    return {top->children.begin(), top->children.end()};
}

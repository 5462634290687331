#pragma once

#include "engine/scene/OwnNode.h"

#include <map>

/// All the nodes that are in play. Files of `data/scenes` fill it: the children of such a file become its
/// roots.
class Scene {
public:
    Scene();
    ~Scene() { Clear(); }

    /// Destroys the roots that are not kept alive and puts up those of the file. Every one of them is there
    /// before the first wakes. Throws `DataError`, and then changes nothing.
    void Load(const std::string& name);
    void LoadAdditive(const std::string& name);
    void Unload(const std::string& name);
    /// The name given to the last `Load`.
    const std::string& Name() const { return name; }

    /// Lets a root outlast every `Load`.
    void KeepAlive(const Ref<Node>& root) { keptAlive.push_back(root); }
    /// Destroys those too.
    void Clear();

    Node::Walk Roots() const { return top->Children(); }
    /// The unseen node above the roots.
    Node& Top() const { return *top; }

    /// The first active node of that name.
    Ref<Node> Find(std::string_view nodeName) const { return top->FindBelow(nodeName); }
    template <class T> Ref<T> Get(Among among = Among::Active) const { return top->GetInChildren<T>(among); }
    template <class T> std::vector<Ref<T>> GetAll(Among among = Among::Active) const {
        return top->GetAllInChildren<T>(among);
    }

private:
    void PutUp(const std::string& sceneName, Node& file);
    void DestroyUnlessKept(const std::vector<Ref<Node>>& roots);
    std::vector<Ref<Node>> CopyOfRoots() const;

    OwnNode top;
    std::string name;
    std::vector<Ref<Node>> keptAlive;
    std::map<std::string, std::vector<Ref<Node>>> rootsOfFiles;
};

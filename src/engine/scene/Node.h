#pragma once

#include "engine/core/Find.h"
#include "engine/core/Math.h"
#include "engine/scene/Arranger.h"
#include "engine/scene/Layer.h"

#include <span>

/// Whether a search goes into nodes that are switched off. The node it starts from always takes part.
enum class Among { Active, All };

/// Which place a node keeps when it gets another parent.
enum class Keep { World, Local };

/// A thing in the scene: a name, a place, components and children. Its scene owns it; others hold a `Ref`.
/// Searches go depth first, parents before children; a look-up by type counts base classes and interfaces.
class Node final : public SceneObject {
public:
    class Walk;

    std::string name;
    Layer layer;

    /// An empty, active node; without a parent at the top of the scene. A parent that has ended is `Absent`,
    /// here and wherever one is given.
    static Ref<Node> Create(std::string name, const Ref<Node>& parent = {});
    static void RefuseEnded(const Ref<Node>& parent);
    ~Node() override;

    /// Disables and destroys everything in and below it; all of it is absent when this returns.
    void Destroy();
    void DestroyIn(double gameSeconds);

    bool ActiveSelf() const { return activeSelf; }
    bool ActiveInHierarchy() const { return activeInHierarchy; }
    void SetActive(bool active);

    /// Null at the top of the scene.
    Ref<Node> Parent() const { return parent && !parent->isTop ? parent : nullptr; }
    /// What comes into the interface from outside keeps its local place, and in a row it falls in.
    void SetParent(const Ref<Node>& next, Keep keep = Keep::World);
    /// Also true for the node itself.
    bool IsWithin(const Node& ancestor) const;
    /// Children may be destroyed, added and taken away during the walk.
    Walk Children() const;
    int ChildCount() const;
    Ref<Node> Child(int index) const;
    int SiblingIndex() const;
    /// Past the end means last.
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(std::numeric_limits<int>::max()); }
    /// The names from the top down, divided by "/".
    std::string Path() const;

    /// By a path of children's names such as "Buttons/Yes" or "../Title", switched off or not.
    Ref<Node> Find(std::string_view path) const;
    /// The first of that name at any depth below.
    Ref<Node> FindBelow(std::string_view name, Among among = Among::Active) const;
    std::vector<Ref<Node>> Descendants(Among among = Among::Active) const;
    /// The first of this node and those below that passes the test.
    template <class Test> Node* Search(Among among, Test&& test) const;

    /// On an active node the component wakes inside the call.
    template <class T, class... A> Ref<T> Add(A&&... arguments);
    template <class T> Ref<T> Get() const;
    template <class T> Ref<T> GetOrAdd();
    template <class T> std::vector<Ref<T>> GetAll() const;
    template <class T> Ref<T> GetInChildren(Among among = Among::Active) const;
    template <class T> std::vector<Ref<T>> GetAllInChildren(Among among = Among::Active) const;
    /// On this node or the nearest above.
    template <class T> Ref<T> GetInParents() const;
    /// Not to be held across a callback.
    std::span<Component* const> Components() const { return components; }

    /// Reaches the components that `Answer` it; ignored where none does, or the node is off.
    void SendMessage(std::string_view message, const std::any& argument = {});

    Vec3 LocalPosition() const { return arranger ? Home() + localPosition : localPosition; }
    Quat LocalRotation() const { return localRotation; }
    Vec3 LocalScale() const { return localScale; }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(Quat rotation);
    void SetLocalScale(Vec3 scale);

    /// The local position counted from the home that a layout gives the node, and so the "position" of data
    /// files. Outside the interface the two are the same.
    Vec3 Offset() const { return localPosition; }
    void SetOffset(Vec3 offset);
    Arranger* GetArranger() const { return arranger; }

    const Mat4& LocalToWorld() const;
    Vec3 Position() const { return LocalToWorld()[3]; }
    Quat Rotation() const;
    /// The product of the scales from the top down.
    Vec3 LossyScale() const;
    void SetPosition(Vec3 position);
    void SetRotation(Quat rotation);

    Vec3 Forward() const { return Rotation() * Math::forward; }
    Vec3 Right() const { return Rotation() * Math::right; }
    Vec3 Up() const { return Rotation() * Math::up; }
    void LookAt(Vec3 point, Vec3 up = Math::up);
    void RotateLocal(Vec3 axis, float angle);

    Vec3 TransformPoint(Vec3 local) const { return LocalToWorld() * Vec4(local, 1); }
    Vec3 InverseTransformPoint(Vec3 world) const;
    Vec3 TransformDirection(Vec3 local) const { return Rotation() * local; }
    Vec3 InverseTransformDirection(Vec3 world) const { return glm::conjugate(Rotation()) * world; }

    /// The node's own keys in a data file.
    void Fields(FieldVisitor& v);
    std::string Describe() const override { return Path(); }

private:
    friend class Arranger;
    friend class Component;
    friend class Cloner;
    friend class Scene;
    friend class TemplateReader;

    /// One without a parent sleeps: it is never active, as the nodes of a template.
    Node() = default;

    void Attach(Component* component, const ComponentType& type);
    void MoveUnder(Node& next);
    void MoveInPlaceUnder(Node& next);
    void RefreshActivity();
    void SpreadActivity(std::vector<Component*>& concerned);
    static void CatchUp(const std::vector<Component*>& concerned);
    void SayFarewell();
    void BuryTree();
    void ContentChanged();
    Vec3 Home() const;
    void MarkMoved();
    void RefreshWorld() const;

    Node* parent = nullptr;
    std::vector<Node*> children;
    std::vector<Component*> components;
    Event<std::string_view, const std::any&> onMessage;

    Arranger* arranger = nullptr;
    Vec2 home{0};
    Vec3 localPosition{0};
    Quat localRotation = Math::noTurn;
    Vec3 localScale{1};
    mutable Mat4 world{1};
    mutable Quat worldRotation = Math::noTurn;
    mutable bool worldIsStale = true; ///< The world places of all nodes below are stale too.

    bool activeSelf = true;
    bool activeInHierarchy = false;
    bool watchesMoves = false;
    bool isTop = false;
    bool dying = false;
};

/// The living children of a node, by index. The walk is over when that node ends.
class Node::Walk {
public:
    explicit Walk(const Node& parent) : nodes(&parent.children), parent(nodes->empty() ? nullptr : &parent) {
        SkipEnded();
    }

    Walk begin() const { return *this; }
    std::default_sentinel_t end() const { return {}; }
    bool operator==(std::default_sentinel_t) const { return !parent.Target() || index >= nodes->size(); }
    Node& operator*() const { return *(*nodes)[index]; }
    Walk& operator++() {
        if (!parent.Target())
            return *this;
        // Where the last one has left the list, the next has moved up into its place.
        if ((index < nodes->size() && (*nodes)[index] == last) || Holds(*nodes, last))
            ++index;
        SkipEnded();
        return *this;
    }

private:
    void SkipEnded() {
        while (index < nodes->size() && (*nodes)[index]->Ended())
            ++index;
        last = index < nodes->size() ? (*nodes)[index] : nullptr;
    }

    const std::vector<Node*>* nodes;
    Watch parent;
    size_t index = 0;
    const Node* last = nullptr;
};

inline Node::Walk Node::Children() const {
    return Walk(*this);
}

inline const Mat4& Node::LocalToWorld() const {
    if (arranger)
        arranger->Settle();
    if (worldIsStale)
        RefreshWorld();
    return world;
}

template <class Test> Node* Node::Search(Among among, Test&& test) const {
    if (auto& self = const_cast<Node&>(*this); test(self))
        return &self;
    for (Node& child : Children())
        if (child.activeSelf || among == Among::All)
            if (auto* found = child.Search(among, test))
                return found;
    return nullptr;
}

template <class T, class... A> Ref<T> Node::Add(A&&... arguments) {
    if (Ended())
        Absent::Throw(typeid(Node*), true);
    auto* component = new T(std::forward<A>(arguments)...);
    Attach(component, ComponentType::Of<T>());
    return component;
}

template <class T> Ref<T> Node::Get() const {
    for (auto* component : components)
        if (auto* found = As<T>(component))
            return {found, component};
    return {};
}

template <class T> Ref<T> Node::GetOrAdd() {
    const auto found = Get<T>();
    return found ? found : Add<T>();
}

template <class T> std::vector<Ref<T>> Node::GetAll() const {
    std::vector<Ref<T>> all;
    for (auto* component : components)
        if (auto* found = As<T>(component))
            all.emplace_back(found, component);
    return all;
}

template <class T> Ref<T> Node::GetInChildren(Among among) const {
    Ref<T> found;
    Search(among, [&](Node& node) { return static_cast<bool>(found = node.Get<T>()); });
    return found;
}

template <class T> std::vector<Ref<T>> Node::GetAllInChildren(Among among) const {
    std::vector<Ref<T>> all;
    Search(among, [&](Node& node) {
        for (auto& found : node.GetAll<T>())
            all.push_back(std::move(found));
        return false;
    });
    return all;
}

template <class T> Ref<T> Node::GetInParents() const {
    for (const Node* node = this; node; node = node->parent)
        if (auto found = node->Get<T>())
            return found;
    return {};
}

/// The node that a reference in a data file means: a path from the node that holds it, "/Path" from the root
/// of its file, or "@ui/Window" for a template. Throws `DataError`.
Node& ResolveReference(const std::string& path, Node* holder);

/// A field that refers to a node, or to the first component of a type on it.
template <class T> struct FieldCodec<Ref<T>> {
    static void Read(Ref<T>& ref, const Json& json, FieldReader& reader) {
        ref = {};
        if (json.IsNull())
            return;
        Node& node = ResolveReference(json.AsText(), reader.holder);
        if constexpr (std::is_same_v<T, Node>)
            ref = node;
        else if (!(ref = node.Get<T>()))
            throw JsonError("expected a " + TypeName(typeid(T)) + " on " + json.Write());
    }
    static Json Write(const Ref<T>& ref, Dialect) { return ref ? ref.Body()->Describe() : Json(); }
    static void Adopt(Ref<T>& ref) {
        if (const auto* object = static_cast<const SceneObject*>(ref.Body()); object && object->Twin())
            ref = {As<T>(object->Twin()), object->Twin()};
    }
};

/// A field that every template has to set; the data check names the one that does not.
template <class T> struct Required : Ref<T> {
    using Ref<T>::Ref;
    Required(Ref<T> ref) : Ref<T>(std::move(ref)) {}
};

template <class T> struct FieldCodec<Required<T>> : FieldCodec<Ref<T>> {
    static bool IsMissing(const Required<T>& ref) { return !ref; }
};

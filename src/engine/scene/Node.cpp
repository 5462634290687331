/*
 * Builds, rearranges and takes down the tree of nodes, and keeps their activity in step with it. A
 * new parent, a switch or a destruction first changes the tree or a flag; then `RefreshActivity`
 * corrects the whole branch and lets the components concerned make their callbacks. Destruction
 * has two phases: farewells while the nodes are still there, then burial. Arrangers are told along
 * the way, so that they can place their nodes anew.
 */
#include "engine/scene/Node.h"

#include "engine/scene/Scene.h"

#include <algorithm>

Ref<Node> Node::Create(std::string name, const Ref<Node>& parent) {
    // Asked before `new`: if `SetParent` were the first to throw, the node would be left without
    // an owner.
    RefuseEnded(parent);
    auto* node = new Node();
    node->name = std::move(name);
    node->SetParent(parent, Keep::Local);
    return node;
}

// An empty reference passes, as it stands for the top of the scene; one whose node has ended does
// not.
void Node::RefuseEnded(const Ref<Node>& parent) {
    if (parent.Lost())
        throw Absent("the node that was given as a parent has ended");
}

// Unlinks both ways, so that parent and children can be deleted in either order.
Node::~Node() {
    for (auto* child : children)
        child->parent = nullptr;
    if (parent)
        std::erase(parent->children, this);
}

void Node::Destroy() {
    if (std::exchange(dying, true))
        return;
    // With `dying` set this switches the whole branch off, so `OnDisable` goes round before the
    // farewells begin.
    RefreshActivity();
    // Again if a farewell has brought another node in.
    do
        SayFarewell();
    while (Search(Among::All, [](const Node& node) { return !node.dying; }));
    BuryTree();
    if (parent)
        parent->ContentChanged();
}

void Node::DestroyIn(double gameSeconds) {
    Timer::In(*this, gameSeconds, [this] { Destroy(); });
}

void Node::SayFarewell() {
    dying = true;
    // Copies: a callback may still take a child elsewhere or destroy a component.
    for (auto* component : std::vector(components))
        component->SayFarewell();
    // A child that a callback has moved elsewhere now belongs to another parent and lives on.
    for (auto* child : std::vector(children))
        if (child->parent == this && !child->Ended())
            child->SayFarewell();
}

void Node::BuryTree() {
    if (Ended())
        return;
    dying = true;
    // The arranger is one of the components buried next, so nothing may reach it through this
    // pointer any more.
    arranger = nullptr;
    for (auto* component : std::exchange(components, {}))
        Bury(component);
    Bury(this);
    for (auto* child : children)
        child->BuryTree();
}

void Node::SetActive(bool active) {
    if (std::exchange(activeSelf, active) != active && parent)
        parent->ContentChanged();
    RefreshActivity();
}

// All flags first, then the callbacks: each of them sees the whole tree as it will be.
void Node::RefreshActivity() {
    std::vector<Component*> concerned;
    SpreadActivity(concerned);
    CatchUp(concerned);
}

void Node::CatchUp(const std::vector<Component*>& concerned) {
    for (auto* component : concerned)
        component->CatchUp();
}

void Node::SpreadActivity(std::vector<Component*>& concerned) {
    // Without a parent a node is off, which is why a fresh copy sleeps.
    const bool active = activeSelf && !dying && parent && parent->activeInHierarchy;
    // The children depend on this flag and their own, so where it stays the same the branch below
    // needs no visit.
    if (active == activeInHierarchy)
        return;
    activeInHierarchy = active;
    concerned.insert(concerned.end(), components.begin(), components.end());
    for (auto* child : children)
        child->SpreadActivity(concerned);
}

void Node::Attach(Component* component, const ComponentType& type) {
    component->node = this;
    component->type = &type;
    watchesMoves |= type.watchesMoves;
    components.push_back(component);
    if (type.arranges) {
        arranger = static_cast<Arranger*>(component);
        MarkMoved();
        // Children that were here before the arranger are adopted now; later ones are adopted in
        // `MoveUnder`.
        for (Node& child : Children())
            arranger->Adopt(child);
    }
    ContentChanged();
    // On a node that is off the component waits until `SpreadActivity` collects it.
    if (activeInHierarchy)
        component->CatchUp();
}

// Keeps the local placement and leaves activity alone, so a caller that wants callbacks has to
// refresh it afterwards. The node becomes the last child.
void Node::MoveUnder(Node& next) {
    if (parent) {
        std::erase(parent->children, this);
        parent->ContentChanged();
    }
    parent = &next;
    next.children.push_back(this);
    // Adoption comes first, so that an arranger which the node has only just received hears of the
    // new parent too.
    if (next.arranger)
        next.arranger->Adopt(*this);
    if (arranger)
        arranger->OnParentChanged();
    next.ContentChanged();
    MarkMoved();
}

void Node::ContentChanged() {
    if (arranger)
        arranger->OnContentChanged();
}

void Node::SetParent(const Ref<Node>& next, Keep keep) {
    RefuseEnded(next);
    Node& holder = next ? *next : The<Scene>().Top();
    if (dying || &holder == parent)
        return;
    if (holder.IsWithin(*this))
        throw std::logic_error(Path() + " cannot become a child of itself");

    // A node that comes from outside into an arranged parent keeps its local placement, even if
    // the caller asked for its place in the world.
    const bool entersInterface = holder.arranger && !(parent && parent->arranger);
    if (keep == Keep::Local || entersInterface)
        MoveUnder(holder);
    else
        MoveInPlaceUnder(holder);
    // Comes last, so that callbacks find the node already in place.
    RefreshActivity();
}

void Node::MoveInPlaceUnder(Node& next) {
    // Read before the move, since these values follow from the old parent.
    const Vec3 position = Position(), outer = next.LossyScale(), scale = LossyScale();
    localRotation = glm::conjugate(next.Rotation()) * Rotation();
    // A scale of 6 in the world becomes 3 under a parent of 2. Where the parent's scale is 0 no
    // factor would do, and the local one stays.
    for (int i = 0; i < 3; ++i)
        localScale[i] = outer[i] != 0 ? scale[i] / outer[i] : localScale[i];
    MoveUnder(next);
    if (arranger && arranger->StandsInLine())
        SetOffset(Math::zero);
    else
        SetPosition(position);
}

bool Node::IsWithin(const Node& ancestor) const {
    return this == &ancestor || (parent && parent->IsWithin(ancestor));
}

// Nodes that have ended stay in the list until they are deleted, so its length would be too high.
int Node::ChildCount() const {
    return static_cast<int>(std::ranges::count(children, false, &Node::Ended));
}

Ref<Node> Node::Child(int index) const {
    for (Node& child : Children())
        if (index-- == 0)
            return child;
    return {};
}

int Node::SiblingIndex() const {
    if (!parent)
        return 0;
    const auto& siblings = parent->children;
    return static_cast<int>(
        std::ranges::count(siblings.begin(), std::ranges::find(siblings, this), false, &Node::Ended));
}

void Node::SetSiblingIndex(int index) {
    if (!parent)
        return;
    auto& siblings = parent->children;
    // Taken out first, so that the index counts among the others: in A, B, C, moving A to 1 puts
    // it before C, giving B, A, C. An index past the end finds no child and appends.
    std::erase(siblings, this);
    siblings.insert(std::ranges::find(siblings, parent->Child(std::max(index, 0)).Get()), this);
    parent->ContentChanged();
}

std::string Node::Path() const {
    return parent && !parent->isTop ? parent->Path() + "/" + name : name;
}

Ref<Node> Node::Find(std::string_view path) const {
    if (path.empty())
        return const_cast<Node*>(this);
    const auto step = path.substr(0, path.find('/'));
    // "a/b/c" leaves "b/c". After the last step nothing is left, and the empty path returns the
    // node reached.
    const auto rest = path.substr(std::min(path.size(), step.size() + 1));
    if (step == ".")
        return Find(rest);
    if (step == "..")
        return parent ? parent->Find(rest) : nullptr;
    // Several children may share a name; if the rest of the path is not below the first, the next
    // is tried.
    for (Node& child : Children())
        if (child.name == step)
            if (auto found = child.Find(rest))
                return found;
    return {};
}

Ref<Node> Node::FindBelow(std::string_view wanted, Among among) const {
    return Search(among, [&](Node& node) { return node.name == wanted && &node != this; });
}

std::vector<Ref<Node>> Node::Descendants(Among among) const {
    std::vector<Ref<Node>> all;
    // Returning false for every node keeps the search going to its end, so the visit serves as a
    // plain walk.
    Search(among, [&](Node& node) {
        if (&node != this)
            all.emplace_back(node);
        return false;
    });
    return all;
}

void Node::SendMessage(std::string_view message, const std::any& argument) {
    if (activeInHierarchy)
        onMessage.Raise(message, argument);
}

void Node::Fields(FieldVisitor& v) {
    v.All("name, active, layer, position, rotation, scale", name, activeSelf, layer, localPosition,
          localRotation, localScale);
    if (!v.reading)
        return;
    // Reading writes straight into the members, past the setters, so the change of place has to be
    // announced here.
    MarkMoved();
    if (parent)
        parent->ContentChanged();
}

/*
 * Copies a tree in three walks over the original. The first builds the nodes and components and
 * links each original to its twin, the second copies the fields, and the third cuts the links. The
 * twins must all exist before any field is copied, because a reference may point to a part of the
 * tree that comes later.
 */
#include "engine/scene/Cloner.h"

Node& Cloner::Clone(Node& original) {
    Node& copy = CopyShape(original);
    CopyFields(original);
    Forget(original);
    return copy;
}

Node& Cloner::CopyShape(Node& original) {
    auto* copy = new Node();
    original.twin = copy;
    copy->name = original.name;
    copy->layer = original.layer;
    copy->activeSelf = original.activeSelf;
    copy->localPosition = original.localPosition;
    copy->localRotation = original.localRotation;
    copy->localScale = original.localScale;

    copy->components.reserve(original.components.size());
    for (auto* component : original.components) {
        // A component that only code can make is left out; without a twin, `CopyFields` passes
        // over it too.
        if (!component->type->create)
            continue;
        auto* twin = component->type->create();
        component->twin = twin;
        twin->enabled = component->enabled;
        copy->Attach(twin, *component->type);
    }
    copy->children.reserve(original.children.size());
    for (Node& child : original.Children())
        CopyShape(child).MoveUnder(*copy);
    return *copy;
}

void Cloner::CopyFields(Node& original) {
    for (auto* component : original.components)
        if (component->twin)
            RecordView(static_cast<Component&>(*component->twin)).CloneFrom(*component);
    for (Node& child : original.Children())
        CopyFields(child);
}

void Cloner::Forget(Node& original) {
    original.twin = nullptr;
    for (auto* component : original.components)
        component->twin = nullptr;
    for (Node& child : original.Children())
        Forget(child);
}

#pragma once

#include "app/markers/TaggedMarker.h"
#include "foundation/spare/scene/Switches.h"

/// A list of nodes that code finds by a tag and switches together.
class RegistryObjects : public TaggedMarker {
public:
    std::vector<Ref<Node>> objectsForActivate;

    void Fields(FieldVisitor& v) override;

    void Active(bool v) { SetAllActive(objectsForActivate, v); }
    void ActiveRecursively(bool v) { Active(v); }
};

#pragma once

#include "engine/scene/Node.h"

/// Keeps a list of nodes on while another is active in the hierarchy, or with `invert` while it is not.
class LinkObjectsState : public Component {
public:
    Ref<Node> mainObject; ///< Without one, its own node.
    std::vector<Ref<Node>> objectsToSet;
    bool invert = false;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override { Follow(); }
    void OnDisable() override { Follow(); }

private:
    void Follow();
    void Take(bool state);

    std::optional<bool> previousState; ///< None before the start.
};

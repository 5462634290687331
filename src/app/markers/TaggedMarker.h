#pragma once

#include "engine/scene/Node.h"

/// A component that code finds by its tag in `GameData::Objects`, from its start until it is destroyed.
class TaggedMarker : public Component {
public:
    std::string tag;
    int ID = Id();
    Ref<Node> Transfrom; ///< Its own node.

    void Fields(FieldVisitor& v) override;
    void Awake() override { Transfrom = GetNode(); }
    void Start() override;
    void OnDestroy() override;
};

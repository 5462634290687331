#pragma once

#include "engine/scene/Node.h"

class Collection;

/// A component that code finds by its tag in a registry, from its start until it is destroyed.
class TaggedMarker : public Component {
public:
    std::string tag;
    int ID = Id();
    Ref<Node> Transfrom; ///< Its own node.

    void Fields(FieldVisitor& v) override;
    void Awake() override { Transfrom = GetNode(); }
    void Start() override;
    void OnDestroy() override;

private:
    /// `GameData::Objects`, unless a kind of marker has another.
    virtual Collection& Registry() const;

    Collection* registeredIn = nullptr;
};

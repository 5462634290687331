#pragma once

#include "screens/draw/FlyFlagState.h"
#include "screens/flyins/SourceResource.h"

/// The picture of something on its way to a magnet.
class IMagneticObjectRender {
public:
    virtual Node& Transform() const = 0;
    virtual Vec3 StartPos() const = 0;
    virtual Ref<IMagneticObject> State() const = 0;

protected:
    ~IMagneticObjectRender() = default;
};

/// The picture of a piece of a flag award. It is registered in `GameData` until the piece has arrived.
class FlyFlagRender : public Component, public IMagneticObjectRender {
public:
    void Update() override;

    void Set(FlyFlagState& piece);

    Node& Transform() const override { return GetNode(); }
    Vec3 StartPos() const override { return startPos; }
    Ref<IMagneticObject> State() const override { return state; }

private:
    Ref<FlyFlagState> state;
    Vec3 startPos{0};
};

/// Puts up a picture, somewhere around its node, for every piece that a magnet takes.
class SpawnFlyFlagsRender : public Component {
public:
    Required<Node> prefabSpace;
    SourceResource::SourceResourceData data; ///< Only its area is read.

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};

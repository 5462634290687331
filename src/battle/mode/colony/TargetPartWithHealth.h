#pragma once

#include "battle/UnitContracts.h"
#include "engine/scene/Node.h"
#include "foundation/entity/Contracts.h"
#include "foundation/entity/Health.h"

/// A castle: something that stands in the scene, belongs to a side, and loses health with every hit.
class TargetPartWithHealth : public Component,
                             public ISide,
                             public IParts,
                             public ITransform,
                             public IIntID,
                             public IDie {
public:
    Side side = Side::None;
    HealthData healthData;
    /// Null until it is set up.
    Owned<::Health> Health;

    void Fields(FieldVisitor& v) override;
    void Start() override { SetUp(); }
    /// Only the first call counts.
    void SetUp();

    Side GetSide() const override { return side; }
    const PartList& Parts() const override { return parts; }
    Ref<Node> Transform() const override { return GetNode(); }
    int ID() const override { return id; }
    bool IsDie() const override { return Health && Health->Amount01() <= 0; }

private:
    PartList parts;
    int id = 0;
};

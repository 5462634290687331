/*
 * Declares a component that answers what a unit is asked with fixed or plain values, so that it
 * can stand in for one.
 */
#pragma once

#include "battle/UnitContracts.h"
#include "engine/scene/Node.h"

/// A standing target for troops and shots. It logs every hit and never dies.
class TestTargetTroop : public Component,
                        public ISide,
                        public IParts,
                        public ITransform,
                        public IIntID,
                        public IDie {
public:
    Side side = Side::None;

    void Fields(FieldVisitor& v) override;
    void Start() override;

    Side GetSide() const override { return side; }
    // Filled by `Start`, not before.
    const PartList& Parts() const override { return parts; }
    Ref<Node> Transform() const override { return GetNode(); }
    // All targets share this number, so it cannot tell two of them apart.
    int ID() const override { return 77; }
    bool IsDie() const override { return false; }

private:
    PartList parts;
};

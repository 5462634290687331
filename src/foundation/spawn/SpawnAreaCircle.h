#pragma once

#include "engine/scene/Node.h"

struct SpawnAreaCircleData {
    /// Scales the radius along each axis; for the points of the cross its y is a height instead.
    Vec3 axisScale{0};
    float radius = 0;

    FIELDS(axisScale, radius)
};

/// Marks the centre of a `SpawnAreaCircle` in a model.
class SpawnAreaCircleSettings : public Component {
public:
    SpawnAreaCircleData data;
    bool overrideGlobalData = true;

    void Fields(FieldVisitor& v) override;
};

/// Where things appear around a node: in turn on the four points of a cross, or anywhere in a box.
class SpawnAreaCircle : public Tracked {
public:
    int ID;
    SpawnAreaCircleData data;
    Ref<Node> center;

    SpawnAreaCircle(int id, SpawnAreaCircleData data, Ref<Node> center)
        : ID(id), data(data), center(std::move(center)) {}

    /// Left, right, back, front, left …
    Vec3 GetLocalPoint();
    Vec3 GetPoint() { return center->Position() + GetLocalPoint(); }

    // These draw anywhere in the box.
    Vec3 GetPointRandom() const;
    std::vector<Vec3> GetLocalPoints(int count) const;
    std::vector<Vec3> GetPoints(int count) const;

private:
    size_t numPoint = 0;
};

/*
 * Three components that place or turn their own node. Two act once at Start, while the third
 * remembers the offset found at Start and writes it plus relativePos on each Update, replacing
 * other changes to that offset.
 */
#include "foundation/spare/effects/Placement.h"

#include "engine/core/Random.h"
#include "engine/scene/Node.h"

COMPONENT(RandomLocalPosition, minOffset, maxOffset)
COMPONENT(RandomRotate, maxAngle, axis)
COMPONENT(RelativePosition, relativePos)

void RandomLocalPosition::Start() {
    Vec3 position = GetNode().Offset();
    for (int i = 0; i < 3; ++i)
        position[i] += The<Random>().Range(minOffset[i], maxOffset[i]);
    GetNode().SetOffset(position);
}

void RandomRotate::Start() {
    GetNode().RotateLocal(axis, The<Random>().Range(0.f, maxAngle));
}

void RelativePosition::Start() {
    startPos = GetNode().Offset();
}

void RelativePosition::Update() {
    GetNode().SetOffset(startPos + relativePos);
}

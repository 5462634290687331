#include "engine/paint/Paintable.h"

#include "engine/paint/InterfacePass.h"

void Paintable::Awake() {
    The<InterfacePass>();
}

Rect FilledPart(const Rect& area, float share, FillFrom from) {
    const int axis = from == FillFrom::Top || from == FillFrom::Bottom;
    const float length = area.Size()[axis] * (share > 0 ? std::min(share, 1.f) : 0);
    Rect part = area;
    if (from == FillFrom::Left || from == FillFrom::Top)
        part.max[axis] = area.min[axis] + length;
    else
        part.min[axis] = area.max[axis] - length;
    return part;
}

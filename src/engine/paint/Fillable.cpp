/*
 * Cuts an area down to its filled share, measured from the side where filling starts: 0.25 of 200
 * from the right leaves 150 to 200.
 */
#include "engine/paint/Fillable.h"

void Fillable::Fields(FieldVisitor& v) {
    Paintable::Fields(v);
    v.All("fill, fillFrom", fill, fillFrom);
}

Rect Fillable::FilledPart(const Rect& area) const {
    const int axis = fillFrom == Side::Top || fillFrom == Side::Bottom;
    const float length = area.Size()[axis] * (fill > 0 ? std::min(fill, 1.f) : 0);
    Rect part = area;
    if (fillFrom == Side::Left || fillFrom == Side::Top)
        part.max[axis] = area.min[axis] + length;
    else
        part.min[axis] = area.max[axis] - length;
    return part;
}

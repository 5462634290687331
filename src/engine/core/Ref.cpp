/*
 * Words the error for using a pointer without a live target.
 */
#include "engine/core/Ref.h"

void Absent::Throw(const std::type_info& pointer, bool hasEnded) {
    auto type = TypeName(pointer);
    // Drops the star of the pointer type.
    type.pop_back();
    throw Absent("the " + type + (hasEnded ? " that was used has ended" : " that was used is not set"));
}

/*
 * Cleans the name once, at the start: "Oak(Clone)" becomes "Oak", and later renames are left
 * alone.
 */
#include "app/spare/props/RemoveStringFromName.h"

#include "engine/core/Strings.h"
#include "engine/scene/Node.h"

COMPONENT(RemoveStringFromName, data)

void RemoveStringFromName::Start() {
    GetNode().name = Strings::Replace(GetNode().name, data, "");
}

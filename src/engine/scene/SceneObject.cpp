#include "engine/scene/SceneObject.h"

#include "engine/core/Globals.h"

namespace {

struct SceneIds {
    int last = 0;
};

} // namespace

SceneObject::SceneObject() : id(++The<SceneIds>().last) {}

/*
 * Numbers scene objects upwards from 1, or downwards from -1 while at least one NumberedApart
 * lives; neither count disturbs the other.
 */
#include "engine/scene/SceneObject.h"

#include "engine/core/Globals.h"

namespace {

struct SceneIds {
    int last = 0, lastApart = 0;
    int keptApart = 0;

    int Next() { return keptApart > 0 ? --lastApart : ++last; }
};

} // namespace

SceneObject::SceneObject() : id(The<SceneIds>().Next()) {}

NumberedApart::NumberedApart() {
    ++The<SceneIds>().keptApart;
}

NumberedApart::~NumberedApart() {
    --The<SceneIds>().keptApart;
}

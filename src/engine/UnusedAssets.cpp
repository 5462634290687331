/*
 * Trims the texture cache inside a launched routine, which gives the caller a task to wait for.
 */
#include "engine/UnusedAssets.h"

#include "engine/core/Globals.h"
#include "engine/render/textures/Textures.h"

namespace {

Routine TrimCaches() {
    co_return The<Textures>().Trim();
}

} // namespace

Ref<RoutineTask> UnloadUnusedAssets() {
    return Launch(TrimCaches());
}

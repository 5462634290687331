#pragma once

#include "engine/time/RoutineTask.h"

/// Frees the pictures that nothing shows any more; they are made again when they are next needed. The task
/// ends on the next frame.
Ref<RoutineTask> UnloadUnusedAssets();

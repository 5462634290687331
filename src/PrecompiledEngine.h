#pragma once

// What most files of the game use of the engine, compiled once and a part of each of them.

#include "engine/core/Find.h"
#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "engine/core/Reactive.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "engine/scene/Node.h"
#include "engine/scene/OwnNode.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/time/Next.h"
#include "engine/tweens/Tween.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"

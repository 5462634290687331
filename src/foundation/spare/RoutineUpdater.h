#pragma once

#include "engine/scene/Component.h"

/// A host for routines that are to end with its node, and nothing else.
class RoutineUpdater : public Component {};

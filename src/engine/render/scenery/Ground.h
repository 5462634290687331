#pragma once

#include "engine/render/scenery/SceneryLayout.h"

/// The patches and lands of a layout, the upper ones first. They lie in heaps (sea, shallows, sand, grass),
/// and in software even a hidden pixel costs: so what lies well under a large patch is left out.
Mesh BakeGround(const SceneryLayout& layout);

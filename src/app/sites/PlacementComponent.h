#pragma once

#include "app/markers/TaggedMarker.h"

/// Marks a slot of a screen, into which another screen may put a panel.
class PlacementComponent : public TaggedMarker {};

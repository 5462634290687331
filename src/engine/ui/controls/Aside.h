#pragma once

#include "engine/scene/Component.h"

/// Marks texts on a control that say neither what it does nor what it costs: a count of what is left, a line
/// of a story.
class Aside : public Component {};

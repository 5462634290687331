#pragma once

#include "engine/scene/Node.h"

/// The windows that the player has before him, from back to front: all among the windows that darkens the
/// rest or has a cross. So the top bar is none, also where it was raised among them, and no loading screen.
std::vector<Ref<Node>> WindowsInView();
std::vector<Ref<Node>> TipsInView();

inline bool IsWindowInView() {
    return !WindowsInView().empty();
}
inline bool IsReading() {
    return IsWindowInView() || !TipsInView().empty();
}

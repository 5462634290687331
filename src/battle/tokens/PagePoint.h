#pragma once

#include "engine/scene/Node.h"

/// The canvas on which tokens of people fly.
inline constexpr const char* tokenCanvas = "Canvas";

/// Where a node is seen on that canvas, from its upper left corner: the middle of a rectangle of the
/// interface, or a place in the world through the main camera. Zero where there is no such canvas or camera.
Vec2 PagePointOf(Node& node);

#pragma once

#include "engine/animation/ClipSet.h"

std::string ClipSetPath(const std::string& name);

/// Reads a file of `data/clips`, whose README tells the format. Throws `DataError`.
ClipSet ReadClipSet(const std::string& name);

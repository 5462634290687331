#pragma once

#include "battle/mode/camera/CameraBattleController.h"

namespace Tessaron {

/// The camera over the sea is that of the troop battle, made from `CameraGodViewSettings`.
using CameraGodView = CameraBattleMode;
using CameraDrelmachController = CameraBattleController;

} // namespace Tessaron

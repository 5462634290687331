#pragma once

#include "battle/troops/guns/TurningModel.h"

/// The turning head of a tower.
using LinkorTowerRender = TurningModel;

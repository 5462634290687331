#pragma once

#include "engine/time/Routine.h"

/// For a routine that a scene lives by: should it fail, nothing would end the scene, so the program ends. It
/// ends with 1, as after every logged failure.
Routine OrQuit(Routine script);

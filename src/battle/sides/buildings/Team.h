#pragma once

#include "battle/Side.h"
#include "engine/core/Reactive.h"

/// Whom something belongs to at the moment.
struct Team {
    Reactive<::Side> Side;

    explicit Team(::Side side) : Side(side) {}
};

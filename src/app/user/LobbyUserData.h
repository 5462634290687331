#pragma once

#include "screens/draw/HoowerData.h"

/// The scene's settings for the player object.
struct LobbyUserData {
    HoowerData defaultMagnet;

    FIELDS(defaultMagnet)
};

#pragma once

#include "app/store/HoowerData.h"

/// The scene's settings for the player object.
struct LobbyUserData {
    HoowerData defaultMagnet;

    FIELDS(defaultMagnet)
};

#pragma once

#include "engine/scene/Node.h"

enum class FogMode { Linear = 1, Exponential, ExponentialSquared };

/// The camera that looks down on the sea.
struct CameraGodViewSettings {
    Ref<Node> prefabCamera; ///< Without one, the scene's own camera serves.
    std::string nameGoCamera = "Camera";
    std::string nameGoStartCamera = "CameraStart(S)";
    float hightY = 0;
    float speedMove = 0;
    bool fog = true;
    FogMode fogMode = FogMode::Linear;
    float fogStart = 20, fogEnd = 22;
    FIELDS(prefabCamera, nameGoCamera, nameGoStartCamera, hightY, speedMove, fog, fogMode, fogStart, fogEnd)
};

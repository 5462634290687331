#pragma once

#include "engine/paint/looks/Look.h"

/// Shows the box of a row in a list only under the finger, and faintly behind the row that is chosen.
class ChoiceLook : public Look {
public:
    Pose OwnPose() override;
};

#pragma once

#include "battle/troops/capture/Capturer.h"
#include "battle/troops/sight/ViewRays.h"

/// How a unit takes the enemy's buildings: it strikes where one of its three short rays meets another side's
/// colony.
class CapturerColony final : public Capturer {
public:
    CapturerColony(const Ref<Node>& rootCapturer, CapturerColonyData data, Side captureSide);

    static std::vector<ViewPoint> RightLeftAndAhead(const Ref<Node>& node, float length);

private:
    void StartLooking() override { view.Activate(); }
    void StopLooking() override { view.Deactivate(); }
    std::optional<Vec3> Target() override;

    ViewRays view;
};

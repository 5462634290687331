#pragma once

#include "engine/paint/looks/Look.h"
#include "engine/paint/painter/Painter.h"
#include "engine/ui/UiWalk.h"

/// Hands the poses of looks down the tree while the interface is walked, parents before their children.
class PoseStack {
public:
    Brush BrushFor(const ShownNode& shown);

private:
    /// Pixels are multiplied by `pose.scale`, then moved by `pose.shift`.
    struct Level {
        const Node* node = nullptr;
        Look* look = nullptr;
        Pose pose;

        void Add(const Pose& own, RectTransform& rect);
    };

    std::vector<Level> levels;
};

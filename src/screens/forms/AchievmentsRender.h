#pragma once

#include "engine/scene/Node.h"

/// The lobby's view of the achievements. It shows nothing, because the platform has its own list.
class AchievmentsRender : public Tracked {
public:
    explicit AchievmentsRender(const Ref<Node>& /*pattern*/) {}
};

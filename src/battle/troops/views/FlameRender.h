#pragma once

#include "battle/troops/views/ShotRender.h"

/// What is seen of a jet of flame.
class FlameRender : public ShotRender {
public:
    using ShotRender::ShotRender;

    /// Starts its particles anew.
    void Show() const;
    /// No more flames come, and those in the air burn out.
    void Hide() const;
};

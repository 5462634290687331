#pragma once

#include "engine/render/Drawable.h"

#include <deque>

/// A tail behind its node that thins and fades with age.
class TrailRenderer : public Drawable {
public:
    float seconds = .2f;
    float width = .07f;
    Color color{1, 1, 1, .8f};

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void LateUpdate() override;
    void Submit(DrawList& list) override;

    /// For after a jump, which should leave no tail.
    void Clear() { marks.clear(); }

private:
    struct Mark {
        Vec3 position;
        double time;
    };

    std::deque<Mark> marks; ///< The newest first.
};

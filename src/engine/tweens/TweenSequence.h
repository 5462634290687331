#pragma once

#include "engine/tweens/TweenRun.h"

#include <memory>

/// A tween that plays others, each from its own moment on.
class TweenSequence : public TweenRun {
public:
    explicit TweenSequence(const Tracked& owner);

    void Add(std::shared_ptr<TweenRun> run, bool besideLast);

private:
    struct Part {
        float start;
        std::shared_ptr<TweenRun> run;
    };

    void Show(float way) override;
    void ShowStart() override { RewindPartsAfter(-1); }
    void RewindPartsAfter(double time);

    std::vector<Part> parts;
    double shown = 0;
};

#pragma once

#include "engine/tweens/TweenRun.h"

#include <memory>

/// Moves all tweens on, the oldest first.
class Tweens : public Tracked {
public:
    Tweens();

    void Add(std::shared_ptr<TweenRun> run) { runs.push_back(std::move(run)); }
    /// The active ones that belong to no sequence.
    std::vector<std::shared_ptr<TweenRun>> Of(const Tracked& owner) const;
    int CountActive() const;

private:
    void Step();

    std::vector<std::shared_ptr<TweenRun>> runs;
};

#pragma once

#include "engine/core/Tracked.h"
#include "engine/tweens/Easing.h"

#include <cmath>
#include <functional>

/// The timing that all tweens share; what moves is left to the kinds below it. Game code holds a `Tween`.
class TweenRun {
public:
    Watch owner;
    float seconds;
    float delay = 0;
    float timeScale = 1;
    Easing easing = Ease::QuadOut;
    int loops = 1;
    bool yoyo = false;
    bool snapping = false;
    bool unscaled = false;
    bool kept = false;
    bool paused = false;
    bool killed = false;
    bool inSequence = false;
    Watch listener;
    std::function<void()> onComplete;

    TweenRun(const Tracked& owner, float seconds) : owner(&owner), seconds(std::fmax(seconds, 0.f)) {}
    virtual ~TweenRun() = default;

    bool IsActive() const { return !killed && owner.Target(); }
    bool IsComplete() const { return complete; }
    /// With the delay and all loops; infinite for one that loops forever.
    double Length() const;
    double Elapsed() const { return elapsed; }

    /// Shows the moment that many seconds after the start of the delay.
    void Seek(double time);
    void Rewind(bool withDelay = true);
    void Complete();
    void Kill(bool completeFirst);

protected:
    /// Once, when the delay is first over.
    virtual void Begin() {}
    /// `way` runs from 0 to 1, and beyond where the easing overshoots.
    virtual void Show(float way) = 0;
    virtual void ShowStart() { Show(0); }

private:
    void Finish();

    double elapsed = 0;
    int round = 0;
    int rewinds = 0;
    bool begun = false;
    bool completing = false;
    bool complete = false;
};

#pragma once

#include "engine/core/Owned.h"
#include "engine/tweens/Tween.h"
#include "foundation/ui/progress/ProgressBarBinding.h"

/// A bar that fills from 0 to 1, at once or over time. It starts empty.
class ProgressBar2D : public Tracked {
public:
    explicit ProgressBar2D(Ref<ProgressBarBinding> binding);

    float CurrentLenght() const { return currentLenght; }
    /// First completes a change that is under way to another value. `onCurrent` runs only when a change over
    /// time has ended, and never once this bar has.
    void SetCurrentLenght(float amount01, bool interpolation = false, float duration = 1,
                          std::function<void()> onCurrent = {});
    /// This bar, unless that is its target already.
    ProgressBar2D* IsChangeAmount(float amount01);
    /// Lets the next change start from nothing.
    void Reset() { currentLenght = 0; }

private:
    void Fill(float amount01);

    float currentLenght = -1;
    float targetAmount = -1;
    Ref<ProgressBarBinding> binding;
    Tween progressLineLerp;
};

/// Makes a `ProgressBar2D` of the bar on or below its node.
class UIProgressBar2D : public Component {
public:
    Owned<ProgressBar2D> progressBar2D;

    void Awake() override {
        progressBar2D = Make<ProgressBar2D>(GetNode().GetInChildren<ProgressBarBinding>());
    }
};

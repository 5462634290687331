#pragma once

#include "foundation/ui/progress/ProgressBarBinding.h"

/// A bar whose length is the width of its line.
class ProgressBar {
public:
    Ref<ProgressBarBinding> Binding;
    /// What the offset of a floating bar is multiplied by.
    float scaleOffset = 0;

    explicit ProgressBar(const Ref<Node>& object) : Binding(object->Get<ProgressBarBinding>()) {}

    float CurrentLenght() const { return currentLenght; }
    /// A line that is too long for it falls to one less.
    void SetMaxLenght(float amount);
    void SetCurrentLenght(float amount);
    void SetColor(Color color) { Binding->line->color = color; }
    void SetScaleOffset(float value) { scaleOffset = value; }

private:
    float maxLenght = 0;
    float currentLenght = 0;
};

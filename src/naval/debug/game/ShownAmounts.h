#pragma once

#include "engine/core/Owned.h"

class Button;
class TextExtended;
class Wording;

namespace Tessaron {

/// Keeps count of gold and flags as a player could: from the numbers on the windows that he confirms.
class ShownAmounts : public Tracked {
public:
    int gold = 0, flags = 0;

    /// For every frame: looks for new windows.
    void Watch();

    static int NumberOn(const Wording& label);

private:
    void CountAtPress(Button& confirm, const Ref<TextExtended>& amount, int& sum);

    std::vector<Ref<TextExtended>> counted;
};

} // namespace Tessaron

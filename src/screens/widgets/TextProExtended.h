#pragma once

#include "foundation/ui/elements/TextExtended.h"

/// A pattern with values on a label in the world.
using TextProExtended = TextExtended;

/// The same on a label of the interface, where code may put in the keys of another pattern.
class TextProUIExtended : public TextExtended {
public:
    /// Takes the pattern as a key, or several joined by "^". Their text is shown, and is the new pattern.
    void Localize();
};

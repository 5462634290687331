#pragma once

#include "screens/tips/TipBase.h"

/// Something that tells a newcomer how to go on, and that he sees: it is on the screen, and nothing lies over
/// it.
struct Hint {
    /// Null for a hand alone.
    Ref<TipBase> tip;
    /// Its origin is the tip of the finger. Null for words alone.
    Ref<Node> hand;

    std::string Name() const;
    /// What its hand would have him tap, if that is a control that he cannot use.
    std::string LockedGoal() const;

    static std::vector<Hint> InView();
};

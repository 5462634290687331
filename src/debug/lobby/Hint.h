#pragma once

#include "screens/tips/TipBase.h"

/// Tells a newcomer how to go on, and he sees it: some of it is on the screen, and nothing lies over that.
struct Hint {
    Ref<TipBase> tip;
    Ref<Node> hand; ///< Where it belongs to no tip.

    std::string Name() const;
    /// What its hand would have him tap, if that is a control that he cannot use.
    std::string LockedGoal() const;

    static std::vector<Hint> InView();
};

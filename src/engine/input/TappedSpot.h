#pragma once

#include "engine/input/PointerTargets.h"

#include <string>

/// The spot that was tapped last. What has just come up or been uncovered there, and a control that has just
/// changed what it says, takes no press for a moment: the finger was on its way before the player could see
/// it.
class TappedSpot {
public:
    /// Once a frame, before a press is routed. Looks at the spot itself, unless the pointer rests there.
    void Watch(const PointerEvent& pointer);
    /// Whether this press would fall on what the player cannot have seen yet.
    bool IsTooSoonFor(const PointerEvent& press) const;
    /// A second press there that falls on nothing changes nothing.
    void Remember(const PointerEvent& press);
    void Forget() { isKnown = false; }

private:
    /// What would take a press.
    struct Sight {
        Ref<Node> target;
        std::string words;
        /// All of the world counts as one thing, also its signs: there the player may be as quick as he
        /// likes.
        bool inWorld = false;

        static Sight Of(const PointerHit& hit);
        bool IsSameThing(const Sight& other) const;
    };

    bool IsAt(Vec2 position) const;

    bool isKnown = false;
    Vec2 pixel{0};
    Sight tapped, now;
    /// In unscaled time. A text that goes on changing by itself counts once.
    double replacedAt = 0, rewordedAt = 0;
};

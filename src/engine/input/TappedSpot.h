#pragma once

#include "engine/input/PointerTargets.h"

#include <string>

/// The spot that was tapped last. What has come up or been uncovered there since, and a control that has
/// changed what it says, takes no press before the player can have seen it: not while the second tap of a
/// double tap may fall, and later for no more than a moment.
class TappedSpot {
public:
    /// Once a frame, before a press is routed. Looks at the spot itself, unless the pointer rests there.
    void Watch(const PointerEvent& pointer);
    /// Whether this press would fall on what the player cannot have seen yet.
    bool IsTooSoonFor(const PointerEvent& press) const;
    /// A second press there that falls on nothing changes nothing.
    void Remember(const PointerEvent& press);
    void Forget() { sights.clear(); }

private:
    /// What would take a press, or stop it.
    struct Sight {
        Ref<Node> node;
        std::string words;
        /// All of the world counts as one thing, also its signs: there the player may be as quick as he
        /// likes.
        bool inWorld = false;
        double seenAt = -INFINITY;

        static Sight Of(const PointerHit& hit);
        bool IsSameThing(const Sight& other) const;
    };

    void Notice(Sight now);
    bool IsAt(Vec2 position) const;
    /// Null for what has not been at the spot since the tap.
    const Sight* Known(const Sight& now) const;
    bool IsReworded(const Sight& now) const;
    /// When the player will have seen what comes up now.
    double SeenAt() const;

    Vec2 pixel{0};
    /// What was tapped, and then whatever has been at the spot since, each only once: a button that breathes
    /// or bobs comes and goes at its edge.
    std::vector<Sight> sights;
    /// The same for new words on what was tapped. A text that goes on changing by itself counts once.
    std::optional<double> readAt;
    double lastHeldAt = -INFINITY;
};

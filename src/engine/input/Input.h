#pragma once

#include "engine/core/Event.h"
#include "engine/input/Touch.h"
#include "platform/window/InputEvent.h"

#include <bitset>
#include <deque>
#include <optional>

/// What the player does in this frame. However short a tap is, it begins in one frame and ends in a later
/// one. A tap that could not begin for half a second is left out; a finger that is still down is not.
class Input : public Tracked {
public:
    /// Every event, in the frame that takes it in and before it is routed.
    Event<const InputEvent&> onEvent;

    Input();

    /// Counts from the next input phase on.
    void Feed(InputEvent event);
    bool IsIdle() const { return waiting.empty(); }

    /// Not before it first moved, nor after the window lost the focus or a scripted finger was lifted.
    bool HasPointer() const { return hasPointer; }
    /// In pixels from the upper left.
    Vec2 PointerPosition() const { return position; }
    Vec2 PointerDelta() const { return delta; }
    /// Notches, positive away from the player.
    float Wheel() const { return wheel; }

    /// 0 is the left button.
    bool ButtonHeld(int button = 0) const { return Has(buttons.held, button); }
    bool ButtonPressed(int button = 0) const { return Has(buttons.pressed, button); }
    bool ButtonReleased(int button = 0) const { return Has(buttons.released, button); }
    std::optional<Touch> FirstTouch() const;

    bool KeyHeld(KeyCode key) const { return Has(keys.held, static_cast<int>(key)); }
    bool KeyPressed(KeyCode key) const { return Has(keys.pressed, static_cast<int>(key)); }
    bool KeyReleased(KeyCode key) const { return Has(keys.released, static_cast<int>(key)); }

private:
    using Bits = std::bitset<static_cast<size_t>(KeyCode::Count)>;

    struct Switches {
        Bits held, pressed, released;

        void Set(int index, bool down);
        void ReleaseAll() { released |= std::exchange(held, {}); }
    };

    struct Waiting {
        InputEvent event;
        double since = INFINITY; ///< The first frame that could have taken it, in real time.
    };

    static bool Has(const Bits& bits, int index) {
        return static_cast<size_t>(index) < bits.size() && bits[index];
    }
    void BeginFrame();
    /// Whether its release waits already.
    bool IsPressOfATap(const InputEvent& event) const;
    void Take(const InputEvent& event);
    void MoveTo(Vec2 next);

    std::deque<Waiting> waiting;
    Switches buttons, keys;
    Vec2 position{0}, delta{0}, touchStart{0};
    float wheel = 0;
    bool hasPointer = false;
};

#pragma once

#include "engine/core/Color.h"
#include "engine/core/Ref.h"
#include "engine/tweens/Easing.h"

#include <functional>
#include <memory>

class Node;
class TweenRun;

enum class Axis { X, Y, Z };

/// How a node is shaken.
struct ShakeStyle {
    Vec3 strength{1};
    int vibrato = 10;      ///< Jolts a second.
    float randomness = 90; ///< By how many degrees a jolt may miss the opposite of the last.
    bool fadeOut = true;
};

/// A change over time, in game time and easing out quadratically unless told otherwise. It begins with the
/// next turn of the tweens and ends with its owner, which for a node's tween is the node; keep the handle
/// only to steer it. All calls are harmless on an empty handle and on one whose tween is over.
///
///     Tween::Scale(icon, Math::zero, 0.2f).Eased(Ease::BackIn).OnComplete(*this, [this] { Pay(); });
class Tween {
public:
    template <class T> using Setter = std::function<void(std::type_identity_t<T>)>;
    static constexpr int forever = -1;

    Tween() = default;

    /// For `float`, `int`, `Vec2`, `Vec3`, `Vec4` and `Color`.
    template <class T> static Tween Value(const Tracked& owner, T from, T to, float seconds, Setter<T> set);

    /// The tweens of a node start from where the node is when the delay is over.
    static Tween Move(const Ref<Node>& node, Vec3 to, float seconds);
    static Tween MoveLocal(const Ref<Node>& node, Vec3 to, float seconds);
    static Tween MoveLocal(const Ref<Node>& node, Axis axis, float to, float seconds);
    static Tween Scale(const Ref<Node>& node, Vec3 to, float seconds);
    /// The short way round.
    static Tween RotateLocal(const Ref<Node>& node, Vec3 angles, float seconds);

    /// Swings out by `punch` and back, `vibrato` times a second and ever less; `elasticity` is how far it
    /// swings through to the other side. Like a shake, it first completes one that is still under way.
    static Tween PunchScale(const Ref<Node>& node, Vec3 punch, float seconds, int vibrato = 10,
                            float elasticity = 1);
    static Tween ShakePosition(const Ref<Node>& node, float seconds, ShakeStyle style);

    /// Plays the tweens that are appended to it, each with the delay and the loops that it had by then.
    static Tween Sequence(const Tracked& owner);
    Tween Append(const Tween& next) const;
    /// Starts together with the one appended last.
    Tween Join(const Tween& beside) const;
    Tween AppendCall(std::function<void()> call) const;

    Tween Eased(Easing easing) const;
    Tween Delay(float seconds) const;
    /// Plays `count` times or `forever`; with `yoyo` every second time backwards.
    Tween Loops(int count, bool yoyo = false) const;
    /// Rounds to whole units.
    Tween Snapping(bool on = true) const;
    /// Goes on while the game is paused.
    Tween Unscaled(bool on = true) const;
    Tween TimeScale(float scale) const;
    /// Stays after it is complete, so that it can be restarted.
    Tween Kept() const;
    /// Replaces the one before. It never runs for a tween whose own owner ended on the way.
    Tween OnComplete(const Tracked& owner, std::function<void()> call) const;

    void Pause() const;
    void Play() const;
    /// Back to the start, paused.
    void Rewind() const;
    void Restart(bool withDelay = true) const;
    /// Jumps to the end and runs the callback inside the call. One that loops forever has no end.
    void Complete() const;
    void Kill(bool complete = false) const;
    static void KillAllOf(const Tracked& owner, bool complete = false);

    /// Neither killed nor over; a kept one stays active.
    bool IsActive() const;
    /// Active, and neither paused nor complete.
    bool IsPlaying() const;
    /// Also true for one that is gone.
    bool IsComplete() const;

    /// Starts a kind of tween that is none of the above.
    explicit Tween(std::shared_ptr<TweenRun> run);

private:
    template <class Change> Tween With(Change change) const;
    Tween Insert(const Tween& part, bool beside) const;

    std::weak_ptr<TweenRun> run;
};

/*
 * Supplies the kinds of movement behind the `Tween` factories. One kind blends from a start that
 * it reads at its beginning to a fixed end; the other adds an offset to a resting value and
 * returns to it. Both get their timing from `TweenRun` and touch the target only through a getter
 * and a setter.
 */
#include "engine/scene/Node.h"
#include "engine/tweens/Swings.h"
#include "engine/tweens/Tweens.h"

namespace {

// The end is returned as given, because `from + (to - from)` can miss it by a rounding error.
// Other values of `way`, also above 1, follow the line. Snapping rounds halves to the even number:
// 2.5 becomes 2.
template <class T> T Blend(T from, T to, float way, bool snapping) {
    const T value = way == 1 ? to : from + (to - from) * way;
    return snapping ? glm::roundEven(value) : value;
}

// Counts in double, as the distance may not fit an int: from -2000000000 to 2000000000 it is
// 4000000000.
int Blend(int from, int to, float way, bool) {
    return Math::RoundToInt(from + (static_cast<double>(to) - from) * way);
}

Color Blend(Color from, Color to, float way, bool) {
    return way == 1 ? to : Color::Lerp(from, to, way);
}

// `slerp` takes the shorter arc, so a turn from 0 to 270 degrees goes 90 degrees backwards.
Quat Blend(Quat from, Quat to, float way, bool) {
    return glm::normalize(glm::slerp(from, to, way));
}

/// Takes a value from where `get` finds it to where it should be.
template <class T, class Get, class Set> class Blending : public TweenRun {
public:
    // `from` equals `to` only until `Begin` reads the real start, which `Seek` does before its
    // first `Show`.
    Blending(const Tracked& owner, T to, float seconds, Get get, Set set)
        : TweenRun(owner, seconds), from(to), to(to), get(std::move(get)), set(std::move(set)) {}

private:
    void Begin() override { from = get(); }
    void Show(float way) override { set(Blend(from, to, way, snapping)); }

    T from, to;
    Get get;
    Set set;
};

template <class T, class Get, class Set>
Tween Start(const Tracked& owner, T to, float seconds, Get get, Set set) {
    return Tween(std::make_shared<Blending<T, Get, Set>>(owner, to, seconds, std::move(get), std::move(set)));
}

// The lambdas hold a bare reference to the node; this relies on the node being the owner, without
// which the run is not active.
template <auto get, auto set, class T> Tween StartOn(Node& node, T to, float seconds) {
    return Start(
        node, to, seconds, [&node] { return (node.*get)(); }, [&node](T value) { (node.*set)(value); });
}

/// Leads a node away from how it rests and back there.
template <auto get, auto set> class Swinging : public TweenRun {
public:
    using Offset = std::function<Vec3(float way)>;

    Swinging(Node& node, float seconds, Offset offset)
        : TweenRun(node, seconds), node(node), offset(std::move(offset)) {
        // The offset has its own curve over time, so `way` must advance evenly.
        easing = Ease::Linear;
    }

private:
    // Another one that is under way would make this one come back to the wrong place.
    void Begin() override {
        // `Of` returns a list of its own, so callbacks run by `Complete` may start tweens during
        // the loop. The cast matches only swings of the same property, and the check of `rest`
        // skips this run and those not yet begun. `rest` may be read only afterwards, when the
        // others have put the node back.
        for (const auto& run : The<Tweens>().Of(node))
            if (auto* other = dynamic_cast<Swinging*>(run.get()); other && other->rest)
                other->Complete();
        rest = (node.*get)();
    }
    void Show(float way) override {
        (node.*set)(*rest + (snapping ? glm::roundEven(offset(way)) : offset(way)));
    }

    Node& node;
    Offset offset;
    std::optional<Vec3> rest;
};

} // namespace

template <class T> Tween Tween::Value(const Tracked& owner, T from, T to, float seconds, Setter<T> set) {
    return Start(owner, to, seconds, [from] { return from; }, std::move(set));
}

// The template is defined in this file, so other files can link only against the types
// instantiated here.
template Tween Tween::Value(const Tracked&, float, float, float, Setter<float>);
template Tween Tween::Value(const Tracked&, int, int, float, Setter<int>);
template Tween Tween::Value(const Tracked&, Vec2, Vec2, float, Setter<Vec2>);
template Tween Tween::Value(const Tracked&, Vec3, Vec3, float, Setter<Vec3>);
template Tween Tween::Value(const Tracked&, Vec4, Vec4, float, Setter<Vec4>);
template Tween Tween::Value(const Tracked&, Color, Color, float, Setter<Color>);

Tween Tween::Move(const Ref<Node>& node, Vec3 to, float seconds) {
    return StartOn<&Node::Position, &Node::SetPosition>(*node, to, seconds);
}

Tween Tween::MoveLocal(const Ref<Node>& node, Vec3 to, float seconds) {
    return StartOn<&Node::LocalPosition, &Node::SetLocalPosition>(*node, to, seconds);
}

Tween Tween::MoveLocal(const Ref<Node>& node, Axis axis, float to, float seconds) {
    const int part = static_cast<int>(axis);
    // Changes one coordinate of the current position, so tweens on different axes can run side by
    // side.
    const auto set = [node, part](float value) {
        Vec3 position = node->LocalPosition();
        position[part] = value;
        node->SetLocalPosition(position);
    };
    return Start(*node, to, seconds, [node, part] { return node->LocalPosition()[part]; }, set);
}

Tween Tween::Scale(const Ref<Node>& node, Vec3 to, float seconds) {
    return StartOn<&Node::LocalScale, &Node::SetLocalScale>(*node, to, seconds);
}

Tween Tween::RotateLocal(const Ref<Node>& node, Vec3 angles, float seconds) {
    // Full turns are lost in the quaternion: 360 degrees moves nothing.
    return StartOn<&Node::LocalRotation, &Node::SetLocalRotation>(*node, Math::Euler(angles), seconds);
}

Tween Tween::PunchScale(const Ref<Node>& node, Vec3 punch, float seconds, int vibrato, float elasticity) {
    return Tween(std::make_shared<Swinging<&Node::LocalScale, &Node::SetLocalScale>>(
        *node, seconds, [=](float way) { return punch * PunchAt(way, seconds, vibrato, elasticity); }));
}

Tween Tween::ShakePosition(const Ref<Node>& node, float seconds, ShakeStyle style) {
    // Made once and copied into the run, so every loop follows the same path.
    const ShakePath path(seconds, style, static_cast<int>(The<Clock>().Frame()));
    return Tween(std::make_shared<Swinging<&Node::LocalPosition, &Node::SetLocalPosition>>(
        *node, seconds, [path](float way) { return path.At(way); }));
}

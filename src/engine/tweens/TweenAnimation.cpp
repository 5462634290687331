/*
 * Builds a tween from a component's settings and lets it drive one field, named by a path.
 * `GetTween` makes the run on demand and hands out the same one while it is active. The run
 * remembers the field's value at its beginning, works out a four-part value for each moment and
 * writes it back through the path. Ends that are missing or relative count from the remembered
 * value.
 */
#include "engine/tweens/TweenAnimation.h"

#include "engine/scene/Node.h"
#include "engine/tweens/Swings.h"
#include "engine/tweens/TweenRun.h"

COMPONENT(TweenAnimation, field, motion, from, to, relative, seconds, delay, ease, loops, yoyo, vibrato,
          elasticity, unscaled, autoplay)

namespace {

class DescribedTween : public TweenRun {
public:
    explicit DescribedTween(TweenAnimation& settings)
        : TweenRun(settings, settings.seconds), settings(settings), path(FieldPath::Parse(settings.field)),
          field(path.ResolveOne(settings.GetNode())) {
        // One that comes from somewhere waits there, instead of jumping back when its delay is over.
        if (settings.from && settings.autoplay) {
            // Must come before `Show`, which needs `rest`.
            Begin();
            Show(0);
        }
    }

private:
    using Motion = TweenAnimation::Motion;

    void Begin() override {
        // `Seek` calls this again after the constructor has. Reading the field anew would then
        // take the shifted start for the rest: with a rest of 2 and a relative `from` of -10, -8
        // would become -18.
        if (rest || !field)
            return;
        rest = field.IsRotation() ? Vec4(Math::EulerAngles(field.Target().LocalRotation()), 0) : field.Get();
        if (settings.motion == Motion::Shake)
            shake.emplace(seconds, ShakeStyle{.vibrato = settings.vibrato}, settings.Id());
    }

    void Show(float way) override {
        if (!field)
            return;
        // With a single part named, the others are written back as they are now, so something else
        // may move them meanwhile. Rotations take them from `rest`, since angles read back from a
        // quaternion can come out as a different triple for the same turn.
        Vec4 value = ValueAt(way);
        for (int i = 0; i < 4; ++i)
            if (path.part >= 0 && i != path.part)
                value[i] = field.IsRotation() ? (*rest)[i] : field.Get()[i];
        field.Set(field.IsRotation() ? AnimatedField::Turn(value) : value);
    }

    Vec4 ValueAt(float way) const {
        if (settings.motion == Motion::To)
            return glm::mix(End(settings.from), End(settings.to), way);
        const Vec4 swing = shake ? Vec4(shake->At(way), 0)
                                 : Vec4(PunchAt(way, seconds, settings.vibrato, settings.elasticity));
        return *rest + settings.to.value_or(AnimatedValue()).parts * swing;
    }

    Vec4 End(const std::optional<AnimatedValue>& given) const {
        return !given ? *rest : settings.relative ? field.Shifted(*rest, given->parts) : given->parts;
    }

    // Read live: changing `from`, `to` or `relative` affects a running tween, while `seconds`,
    // `delay`, `ease` and `loops` are copied when it is made. The component is also the run's
    // owner, so the run is inactive once it is gone.
    TweenAnimation& settings;
    FieldPath path;
    AnimatedField field;
    std::optional<Vec4> rest;
    std::optional<ShakePath> shake;
};

} // namespace

void TweenAnimation::Check() const {
    FieldPath::Parse(field).ResolveOne(GetNode());
}

Tween TweenAnimation::GetTween() {
    // A completed tween is kept and still counts as active; only after a kill is a new one made.
    if (tween.IsActive())
        return tween;
    tween = Tween(std::make_shared<DescribedTween>(*this)).Kept().Delay(delay).Loops(loops, yoyo);
    tween.Eased(motion == Motion::To ? ease : Ease::Linear).Unscaled(unscaled);
    if (!autoplay)
        tween.Pause();
    return tween;
}

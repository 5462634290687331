#pragma once

#include "engine/animation/AnimatedField.h"
#include "engine/scene/Component.h"
#include "engine/tweens/Tween.h"

/// A tween that a template describes. It is kept, so code may restart it as often as it likes.
class TweenAnimation : public Component {
public:
    enum class Motion { To, Punch, Shake };

    std::string field = ".scale"; ///< Named like the track of a clip.
    Motion motion = Motion::To;
    std::optional<AnimatedValue> from; ///< Without it, from how the field is when the tween first starts.
    std::optional<AnimatedValue> to;   ///< The same; for a punch or a shake, its strength.
    bool relative = false;             ///< Whether the two count from how the field is.
    float seconds = 1;
    float delay = 0;
    Easing ease = Ease::QuadOut;
    int loops = 1; ///< -1: forever.
    bool yoyo = false;
    int vibrato = 10;
    float elasticity = 1;
    bool unscaled = false;
    bool autoplay = true;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void Awake() override { GetTween(); }

    /// Made on first use, also on a node that is off.
    Tween GetTween();
    void Play() { GetTween().Play(); }
    void Pause() { GetTween().Pause(); }
    void Rewind() { GetTween().Rewind(); }
    void Restart(bool withDelay = true) { GetTween().Restart(withDelay); }
    bool IsComplete() { return GetTween().IsComplete(); }

private:
    Tween tween;
};

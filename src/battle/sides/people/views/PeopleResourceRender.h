#pragma once

#include "battle/sides/people/views/BaseResourceRender.h"
#include "battle/sides/people/views/PeopleResourceSettings.h"
#include "engine/time/Timer.h"
#include "engine/tweens/Tween.h"

/// An item of people on the field. Taken, it bursts into the tokens that carry its amount to the counter.
class PeopleResourceRender : public BaseResourceRender {
public:
    PeopleResourceRender(const Ref<Node>& pattern, float amount);

    void Reset();
    void Take(float extAmount);
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    /// Lets it leave untaken, and after two seconds raises `onRelease`.
    void Release();
    void Destroy();
    /// Lets it leave, and destroys it after that much game time.
    void Destroy(float time);

private:
    void SetShown(bool shown);
    void ShowScore(Vec2 pagePoint, float total);
    void EmitTokens(Vec2 pagePoint, float total);
    void DropIdleTokens();

    Ref<PeopleResourceSettings> settings;
    Side side;
    float amount;
    OwnNode scoreText;
    Tween scoreTextTween;
    Timer leaving;
};

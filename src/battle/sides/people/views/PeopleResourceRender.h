#pragma once

#include "battle/sides/people/views/BaseResourceRender.h"
#include "battle/tokens/PeopleResourceSettings.h"
#include "engine/time/Timer.h"
#include "engine/tweens/Tween.h"

/// An item of people on the field. Taken, it bursts into the tokens that carry its amount to the counter.
class PeopleResourceRender : public BaseResourceRender {
public:
    PeopleResourceRender(const Ref<Node>& pattern, float amount);

    void Reset();
    void Take(float extAmount);
    void Show() { go->SetActive(true); }
    void Hide() { go->SetActive(false); }
    /// Lets it leave untaken, and after two seconds raises `onRelease`.
    void Release();

private:
    void ShowScore(Vec2 pagePoint, float total);
    void EmitTokens(Vec2 pagePoint, float total);

    Ref<PeopleResourceSettings> settings;
    Side side;
    float amount;
    OwnNode scoreText;
    Tween scoreTextTween;
    Timer leaving;
};

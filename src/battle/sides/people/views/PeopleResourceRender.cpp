/*
 * Carries an item's view from its appearance to its end, which is either `Take`, with a rising
 * score and a burst of tokens, or `Release`, with a timer that hides it and raises `onRelease`.
 * Both shut off the pointer through the base class. `Reset` clears the traces of either, so the
 * same view can appear again.
 */
#include "battle/sides/people/views/PeopleResourceRender.h"

#include "battle/tokens/PagePoint.h"
#include "battle/tokens/SubPeopleResourcePool.h"
#include "engine/text/Wording.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/forms/Form.h"

namespace {

constexpr double secondsToLeave = 2;

} // namespace

// The side comes from the settings on the template, not from the caller. The base constructor runs
// only its own `Reset`, so the full one is called here.
PeopleResourceRender::PeopleResourceRender(const Ref<Node>& pattern, float amount)
    : BaseResourceRender(pattern), settings(go->Get<PeopleResourceSettings>()), side(settings->side),
      amount(amount) {
    Reset();
}

void PeopleResourceRender::Reset() {
    BaseResourceRender::Reset();
    // Otherwise an item that appears again within the two seconds would be hidden by the timer of
    // its last departure.
    leaving.Cancel();
    Show();
    animator->Play("Create");
    for (const char* flag : {"Dead", "Release", "Overhead", "Click"})
        animator->SetBool(flag, false);
    onSpawned.Raise();
}

void PeopleResourceRender::Take(float extAmount) {
    BaseResourceRender::Take();
    const Vec2 pagePoint = PagePointOf(*go);
    if (side == Side::First) {
        ShowScore(pagePoint, amount + extAmount);
        SoundPlayer::PlaySound("people_taken");
    }
    EmitTokens(pagePoint, amount + extAmount);
    animator->SetBool("Dead", true);
}

void PeopleResourceRender::ShowScore(Vec2 pagePoint, float total) {
    // The text is made at the first take and then kept. Without one only the score is missing, and
    // the tokens are still emitted.
    if (!scoreText && !(scoreText = Form::Create(settings->scoreText, tokenCanvas)))
        return;
    // An earlier tween would go on moving the text and switch it off in the middle of the new
    // showing.
    scoreTextTween.Kill();
    scoreText->SetActive(false); // so that its clip starts anew
    scoreText->SetActive(true);
    scoreText->GetInChildren<Wording>()->SetText(Strings::Format("+{0}", total));

    const Vec3 start{pagePoint, 0};
    scoreText->SetOffset(start);
    scoreTextTween = Tween::Value(*scoreText, start, start - Vec3(0, settings->scoreTextOffsetY, 0),
                                  settings->durationScoreText, [this](Vec3 at) { scoreText->SetOffset(at); })
                         .OnComplete(*this, [this] { scoreText->SetActive(false); });
}

void PeopleResourceRender::EmitTokens(Vec2 pagePoint, float total) {
    const auto pool = SubPeopleResourcePool::FindOrMake(side, settings->subPeoplePrefab);
    for (int i = 0; i < settings->count; ++i) {
        if (const auto token = pool->GetObject()) {
            token->SetupScreen(pagePoint, settings->radiusMinEmitSubPeople);
            // The shares are equal: 12 people in 3 tokens make 4 each. Shares such as 3.3333 are
            // why `PeopleCounter` adds its allowance.
            token->Activate(total / static_cast<float>(settings->count));
        }
    }
}

void PeopleResourceRender::Release() {
    IgnorePointer();
    animator->SetBool("Release", true);
    leaving = Timer::In(*this, secondsToLeave, [this] {
        Hide();
        if (scoreText && onRelease.Any())
            scoreText->SetActive(false);
        onRelease.Raise();
    });
}

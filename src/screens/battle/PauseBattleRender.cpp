#include "screens/battle/PauseBattleRender.h"

#include "engine/animation/Animator.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/ui/forms/Form.h"

COMPONENT(PauseBattleRenderSetiings, pause, continuesPlay, capitulation)

PauseBattleRender::PauseBattleRender(const Ref<Node>& pattern)
    : root(Form::Create(pattern, "CanvasUnscale")), settings(root->Get<PauseBattleRenderSetiings>()),
      animator(root->Get<Animator>()) {
    animator->SetTrigger("Hide");
}

Event<>& PauseBattleRender::OnContinue() const {
    return settings->continuesPlay->onClick;
}

Event<>& PauseBattleRender::OnCapitulation() const {
    return settings->capitulation->onClick;
}

void PauseBattleRender::OpenMenu() {
    animator->SetTrigger("OpenMenu");
}

void PauseBattleRender::CloseMenu() {
    animator->SetTrigger("CloseMenu");
}

void PauseBattleRender::SetShown(bool shown) {
    root->SetActive(shown);
    animator->SetTrigger("Hide");
}

/*
 * Makes a pickup's node from a template and sets its parent and the animator flag that plays the
 * taking.
 */
#include "battle/mode/pickups/BattleBonusRender.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Templates.h"

BattleBonusRender::BattleBonusRender(const Ref<Node>& pattern) : go(Instantiate(pattern)) {}

void BattleBonusRender::SetParent(const Ref<Node>& parent) {
    if (parent)
        go->SetParent(parent);
}

void BattleBonusRender::Take() {
    go->Get<Animator>()->SetBool("PickUp", true);
}

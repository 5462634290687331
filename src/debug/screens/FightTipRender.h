#pragma once

#include "battle/mode/lessons/FightTutorialRender.h"

/// A small bubble at the side of a battle. Each makes way for the next with the trigger "Next".
class FightTipRender : public Tracked {
public:
    /// The node carries a `TutorialTipSettings`, whose `tip` is the template of a bubble.
    explicit FightTipRender(const Ref<Node>& sideTipRender)
        : sideTipSettings(sideTipRender->Get<TutorialTipSettings>()) {}

    /// An empty key only sends the present bubble away. A bubble without an animator never makes way.
    void ShowSideTip(const std::string& localizeKeyOfTip);
    void Show() { sideTipSettings->GetNode().SetActive(true); }
    void Hide() { sideTipSettings->GetNode().SetActive(false); }
    void Destroy();

private:
    Ref<TutorialTipSettings> sideTipSettings;
    Ref<Node> tip;
};

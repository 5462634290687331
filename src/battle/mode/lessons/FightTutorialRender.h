#pragma once

#include "battle/mode/lessons/ITutorialRender.h"
#include "foundation/ui/Screen.h"

/// On each hint of a tutorial's overlay. The node is switched off in the template, and has an `Animator` that
/// takes the trigger "Close".
class TutorialTipSettings : public Component {
public:
    std::string key;
    /// Only for the tips at the side: the template of one bubble.
    Ref<Node> tip;
    /// What it asked for is done, and it is on its way out.
    bool closing = false;

    void Fields(FieldVisitor& v) override;
};

class FightTutorialRenderSettings : public Component {
public:
    std::vector<Ref<TutorialTipSettings>> tips;

    void Fields(FieldVisitor& v) override;
};

/// The hints over a battle. A hint is destroyed after use, so each key shows once.
class FightTutorialRender final : public ScreenOf<FightTutorialRenderSettings>, public ITutorialRender {
public:
    static constexpr double closeSeconds = 2;

    explicit FightTutorialRender(const Ref<Node>& pattern) : ScreenOf(pattern, "CanvasUnscale") {}

    void Destroy() override { ScreenOf::Destroy(); }
    void Show() override { ScreenOf::Show(); }
    void Hide() override { ScreenOf::Hide(); }
    void CreateTip(const std::string& key) override;
    void DestroyTip(std::function<void()> onDestroy) override;

private:
    Ref<TutorialTipSettings> tip;
    Timer removal;
};

#pragma once

#include "engine/scene/OwnNode.h"

class Animator;
class Button;
class Toggle;

class PauseBattleRenderSetiings : public Component {
public:
    Ref<Toggle> pause;
    Ref<Button> continuesPlay;
    Ref<Button> capitulation;

    void Fields(FieldVisitor& v) override;
};

/// The pause button of a battle and the menu that it opens. What they do is up to the battle.
class PauseBattleRender : public Tracked {
public:
    explicit PauseBattleRender(const Ref<Node>& pattern);

    const Ref<Toggle>& OpenToggle() const { return settings->pause; }
    Event<>& OnContinue() const;
    Event<>& OnCapitulation() const;

    void OpenMenu();
    void CloseMenu();
    /// Both fold the menu.
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    void Destroy() { root.reset(); }

private:
    void SetShown(bool shown);

    OwnNode root;
    Ref<PauseBattleRenderSetiings> settings;
    Ref<Animator> animator;
};

#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/ui/Screen.h"

class PauseBattleRenderSetiings : public Component {
public:
    Required<Toggle> pause;
    Required<Button> continuesPlay, capitulation;

    void Fields(FieldVisitor& v) override;
};

/// The pause button of a battle and the menu that it opens. What they do is up to the battle.
class PauseBattleRender : public ScreenOf<PauseBattleRenderSetiings> {
public:
    explicit PauseBattleRender(const Ref<Node>& pattern);

    const Ref<Toggle>& OpenToggle() const { return settings->pause; }
    Event<>& OnContinue() const { return settings->continuesPlay->onClick; }
    Event<>& OnCapitulation() const { return settings->capitulation->onClick; }

    void OpenMenu() { Trigger("OpenMenu"); }
    void CloseMenu() { Trigger("CloseMenu"); }
    /// Showing and hiding fold the menu.
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

private:
    void SetShown(bool shown);
};

#pragma once

#include "engine/core/Color.h"
#include "engine/scene/OwnNode.h"
#include "engine/ui/Canvas.h"
#include "foundation/ui/forms/IForm.h"

/// Owns one screen on a canvas. By itself it is only ever hidden or opening; an owner that animates the
/// screen sets the other states.
class Form : public Tracked, public IForm {
public:
    /// Puts a copy of the template on the canvas, on or off as the template is. Null for no template.
    static Ref<Node> Create(const Ref<Node>& pattern, std::string_view canvasName);
    static void Destroy(const Ref<Node>& screen);
    /// "FF8000": without the alpha.
    static std::string ColorToHex(Color color);

    /// Without a template it has states but no screen.
    Form(const Ref<Node>& pattern, std::string_view canvasName);

    const Ref<Node>& Screen() const { return screen; }

    ScreenState State() const override { return state; }
    void SetState(ScreenState next);

    /// Does nothing while the form is closing.
    void Show() override;
    void Hide() override;
    void Toggle();
    virtual void Destroy() { screen.reset(); }

protected:
    Ref<Canvas> canvas;

private:
    OwnNode screen;
    ScreenState state = ScreenState::Hidden;
};

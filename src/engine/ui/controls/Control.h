#pragma once

#include "engine/input/PointerTargets.h"
#include "engine/ui/UiComponent.h"

enum class ControlState { Normal, Hovered, Pressed, Selected, Disabled };

/// Something of the interface that the player can use. It has only state; other components give it a look.
class Control : public UiComponent, public PressTarget, public HoverTarget {
public:
    bool interactable = true;

    /// For sound and motion: the player has clicked it, and it is about to act.
    Event<> onUsed;
    /// The same for a click that it could not take.
    Event<> onRefused;

    void Fields(FieldVisitor& v) override;
    void OnDisable() override { pressed = hovered = false; }

    /// Whether it and all groups above it are interactable.
    bool IsInteractable() const;
    bool CanBeUsed() const { return IsLive() && IsInteractable(); }
    bool IsPressed() const { return pressed && hovered; }
    virtual ControlState State() const;
    /// Whether one of the texts on it is that one.
    bool Shows(std::string_view caption) const;

    void OnPointerEnter(const PointerEvent&) override { hovered = true; }
    void OnPointerExit(const PointerEvent&) override { hovered = false; }
    void OnPointerDown(const PointerEvent&) override { pressed = hovered = true; }
    void OnPointerHeld(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent&) override { pressed = false; }
    void OnClick(const PointerEvent&) final { Click(); }

    /// Does what a click of the player would, wherever the control lies.
    void Click();

protected:
    virtual void Act() {}
    /// Whether `Act` would do anything now. If not, there is nothing to refuse either.
    virtual bool HasEffect() const { return true; }

private:
    bool pressed = false;
    bool hovered = false;
};

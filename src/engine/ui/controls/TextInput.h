#pragma once

#include "engine/ui/TextHolder.h"
#include "engine/ui/controls/Control.h"

struct InputEvent;

/// One line that the player types. A click gives it the keys; Return, Escape or a press elsewhere takes them
/// away.
class TextInput : public Control {
public:
    Ref<TextHolder> label;
    /// Shown while there is no text.
    Ref<Node> placeholder;
    /// In characters; 0 for no limit.
    int characterLimit = 0;

    /// Only for a real change. What a handler sets is taken, and raises nothing further.
    Event<const std::string&> onValueChanged;
    Event<const std::string&> onEndEdit;
    /// Return was pressed. Follows `onEndEdit`.
    Event<> onSubmit;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnDisable() override;

    const std::string& Text() const { return text; }
    void SetText(std::string next);

    bool IsFocused() const { return focused; }
    void Focus();
    void Unfocus();
    std::string_view TextBeforeCaret() const { return std::string_view(text).substr(0, caret); }
    ControlState State() const override { return focused ? ControlState::Selected : Control::State(); }

private:
    void Act() override { Focus(); }
    void Take(const InputEvent& event);
    void Insert(std::string_view typed);
    void Erase(size_t from, size_t to);
    void Change(std::string next, size_t nextCaret);
    void Show();

    std::string text;
    size_t caret = 0; ///< In bytes.
    bool focused = false;
    bool telling = false;
};

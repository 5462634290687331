/*
 * Edits one line of UTF-8 text at a caret that is counted in bytes but kept between whole
 * characters. Input events are taken only while the control has the focus. Typing, erasing and
 * moving the caret all end in Change, which stores text and caret together, updates what is shown
 * and raises the event only if the text differs.
 */
#include "engine/ui/controls/TextInput.h"

#include "engine/input/Input.h"
#include "engine/input/PointerRouter.h"
#include "platform/Utf8.h"

COMPONENT_AFTER(TextInput, Control, text, label, placeholder, characterLimit)

namespace {

bool IsInsideCharacter(std::string_view text, size_t at) {
    // In UTF-8, the bytes that continue a character have 10 as their top bits.
    return at < text.size() && (text[at] & 0xC0) == 0x80;
}

size_t Next(std::string_view text, size_t at) {
    // Steps at least one byte, then on to the next start: from 0 to 2 in "Яр", whose letters take
    // two bytes each.
    while (at < text.size() && IsInsideCharacter(text, ++at)) {
    }
    return at;
}

size_t Previous(std::string_view text, size_t at) {
    while (at > 0 && IsInsideCharacter(text, --at)) {
    }
    return at;
}

/// A paste may bring line breaks and tabs.
std::string AsOneLine(std::string_view text) {
    // If there are only line breaks, the search gives npos, and adding 1 wraps it to 0: an empty
    // line.
    std::string line(text.substr(0, text.find_last_not_of("\r\n") + 1));
    // Unsigned, because the bytes of non-ASCII letters could count as negative and be replaced as
    // well.
    std::ranges::replace_if(line, [](unsigned char byte) { return byte < ' '; }, ' ');
    return line;
}

} // namespace

void TextInput::Awake() {
    Show();
    The<Input>().onEvent.Add(*this, [this](const InputEvent& event) {
        if (focused)
            Take(event);
    });
    The<PointerRouter>().onAnyDown.Add(*this, [this](const PointerEvent& event) {
        if (!event.hit.node || !event.hit.node->IsWithin(GetNode()))
            Unfocus();
    });
}

void TextInput::OnDisable() {
    Control::OnDisable();
    // Drops the focus directly, so being disabled does not raise onEndEdit.
    focused = false;
}

void TextInput::Focus() {
    focused = CanBeUsed();
    caret = text.size();
}

void TextInput::Unfocus() {
    if (std::exchange(focused, false))
        onEndEdit.Raise(std::string(text));
}

void TextInput::Take(const InputEvent& event) {
    if (event.kind == InputEvent::Kind::Text)
        return Insert(event.text);
    if (event.kind != InputEvent::Kind::KeyDown)
        return;
    switch (event.key) {
    case KeyCode::Backspace:
        return Erase(Previous(text, caret), caret);
    case KeyCode::Delete:
        return Erase(caret, Next(text, caret));
    case KeyCode::LeftArrow:
        // The same text with another caret: Change only moves the caret then and raises nothing.
        return Change(text, Previous(text, caret));
    case KeyCode::RightArrow:
        return Change(text, Next(text, caret));
    case KeyCode::Home:
        return Change(text, 0);
    case KeyCode::End:
        return Change(text, text.size());
    case KeyCode::Return:
        Unfocus();
        return onSubmit.Raise();
    case KeyCode::Escape:
        return Unfocus();
    default:
        return;
    }
}

void TextInput::Insert(std::string_view typed) {
    std::string line = AsOneLine(typed);
    // Only what still fits is inserted. The room is held at 0 or above, in case the text is
    // already longer than the limit.
    if (characterLimit > 0)
        line = Utf8::First(line, std::max<ptrdiff_t>(characterLimit - std::ssize(Utf8::Decode(text)), 0));
    Change(std::string(text).insert(caret, line), caret + line.size());
}

void TextInput::Erase(size_t from, size_t to) {
    Change(std::string(text).erase(from, to - from), from);
}

void TextInput::SetText(std::string next) {
    if (characterLimit > 0)
        next = Utf8::First(next, characterLimit);
    if (next != text)
        Change(next, next.size());
}

void TextInput::Change(std::string next, size_t nextCaret) {
    caret = nextCaret;
    if (std::exchange(text, next) == next)
        return;
    Show();
    // A handler that sets the text comes back here. Its text is already stored and shown, and
    // returning now keeps handlers from calling each other without end.
    if (std::exchange(telling, true))
        return;
    onValueChanged.Raise(next);
    telling = false;
}

void TextInput::Show() {
    if (label)
        label->ShowPlainText(text);
    if (placeholder)
        placeholder->SetActive(text.empty());
}

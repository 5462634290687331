/*
 * Runs the form for a new nickname. Each change of the text decides whether the confirm button can
 * be used, and submitting from the keyboard goes through that same button. The callback gets the
 * name without its outer blanks.
 */
#include "screens/forms/ChangeNicknameRender.h"

#include "platform/Utf8.h"

COMPONENT(ChangeNicknameSettings, confirm, oldName, input)

namespace {

constexpr size_t shortestNickname = 5;

std::string WithoutOuterBlanks(const std::string& text) {
    const size_t first = text.find_first_not_of(' ');
    // "  Anna B " becomes "Anna B", and a text of blanks alone becomes empty.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(' ') + 1 - first);
}

} // namespace

ChangeNicknameRender::ChangeNicknameRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    settings->input->onValueChanged.Add(*this, [this](const std::string&) { Typed(); });
    settings->input->onSubmit.Add(*this, [this] { Submit(); });
}

void ChangeNicknameRender::Open(const std::string& oldNickname,
                                std::function<void(const std::string&)> onConfirm) {
    settings->input->SetText("");
    settings->input->Focus();
    // The field starts empty, which is too short to confirm.
    settings->confirm->interactable = false;
    settings->oldName->ShowPlainText(oldNickname);
    settings->confirm->onClick.Replace(*this, [this, onConfirm = std::move(onConfirm)] {
        if (onConfirm)
            onConfirm(WithoutOuterBlanks(settings->input->Text()));
    });
    Screen::Open();
}

void ChangeNicknameRender::Close() {
    if (Screen::Close())
        settings->input->Unfocus();
}

void ChangeNicknameRender::Typed() {
    const auto name = WithoutOuterBlanks(settings->input->Text());
    // Counts decoded characters and not bytes: "Zoës" takes five bytes but has four characters, so
    // it is refused.
    settings->confirm->interactable = Utf8::Decode(name).size() >= shortestNickname;
}

void ChangeNicknameRender::Submit() {
    if (!settings->confirm->interactable)
        settings->input->Focus(); // the name is too short, so the typing goes on
    settings->confirm->Click();
}

#pragma once

#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextInput.h"
#include "foundation/ui/Screen.h"

class ChangeNicknameSettings : public Component {
public:
    Required<Button> confirm;
    Required<Label> oldName;
    Required<TextInput> input;

    void Fields(FieldVisitor& v) override;
};

/// Asks for a new name of at least five characters. Confirming does not close it.
class ChangeNicknameRender : public ScreenOf<ChangeNicknameSettings> {
public:
    explicit ChangeNicknameRender(const Ref<Node>& pattern);

    /// Starts with an empty field, and forgets the callback of the last opening.
    void Open(const std::string& oldNickname, std::function<void(const std::string&)> onConfirm);
    void Close();
    void Dismiss() override { Close(); }

private:
    void Typed();
    void Submit();
};

#pragma once

#include "engine/scene/OwnNode.h"
#include "engine/ui/TextHolder.h"
#include "engine/ui/controls/Control.h"

/// A choice among texts. Its open list lies over the rest of the page; a click beside it only closes it.
class DropDown : public Control {
public:
    Ref<TextHolder> label;
    /// Switched on while it is open.
    Ref<Node> list;
    /// A button or toggle inside the list, switched off, which is copied for each option.
    Ref<Control> item;

    /// Only for a real change, by the player or by code.
    Event<int> onValueChanged;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Show(); }
    void OnDisable() override;

    void SetOptions(std::vector<std::string> texts);
    void AddOptions(const std::vector<std::string>& texts);

    /// -1 chooses nothing.
    void SetValue(int index);
    void SetValueSilently(int index);

    bool IsOpen() const { return list && list->ActiveSelf(); }
    void Open();
    void Close();

private:
    void Act() override { Open(); }
    void AddRow(int index);
    void Show();

    std::vector<std::string> options;
    int value = 0;
    std::vector<OwnNode> rows;
};

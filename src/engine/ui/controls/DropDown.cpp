/*
 * Lets the player choose one of several texts. A use of the control opens the list, which gets a
 * row for each option, copied from the item; using a row closes the list and sets the value to its
 * index. Rows live only while the list is open, so new options close it first.
 */
#include "engine/ui/controls/DropDown.h"

#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/controls/Toggle.h"

COMPONENT_AFTER(DropDown, Control, options, value, label, list, item)

namespace {

/// Takes every press and drag that the rows of the open list leave.
class ClickBeside : public Graphic, public PressTarget, public DragTarget {
public:
    explicit ClickBeside(DropDown& owner) : owner(owner) { solid = true; }

    // True for any point, so presses far outside the list's own rectangle arrive here too.
    bool Covers(Vec2) override { return true; }
    void OnClick(const PointerEvent&) override { owner->Close(); }

private:
    Ref<DropDown> owner;
};

} // namespace

void DropDown::OnDisable() {
    Control::OnDisable();
    Close();
}

void DropDown::SetOptions(std::vector<std::string> texts) {
    Close();
    options = std::move(texts);
    // Keeps the chosen index where it still exists: with 5 chosen and three options left, it
    // becomes 2.
    SetValueSilently(options.empty() ? 0 : value);
}

void DropDown::AddOptions(const std::vector<std::string>& texts) {
    auto all = options;
    all.insert(all.end(), texts.begin(), texts.end());
    SetOptions(std::move(all));
}

void DropDown::SetValue(int index) {
    const int before = value;
    SetValueSilently(index);
    if (value != before)
        onValueChanged.Raise(value);
}

void DropDown::SetValueSilently(int index) {
    value = std::clamp(index, -1, std::max(0, static_cast<int>(options.size()) - 1));
    Show();
}

void DropDown::Show() {
    // As an unsigned number -1 is huge, so this one comparison rules out both "nothing chosen" and
    // an empty list of options.
    if (label)
        label->ShowPlainText(static_cast<size_t>(value) < options.size() ? options[value] : "");
}

void DropDown::Open() {
    if (IsOpen())
        return;
    list->GetOrAdd<Canvas>();
    if (!list->Get<ClickBeside>())
        list->Add<ClickBeside>(*this);
    for (int index = 0; index < std::ssize(options); ++index)
        AddRow(index);
    list->SetActive(true);
}

void DropDown::AddRow(int index) {
    const Ref<Node> row = rows.emplace_back(Instantiate(item->GetNode(), item->GetNode().Parent()));
    // The item is switched off, and so is its copy.
    row->SetActive(true);
    row->GetInChildren<TextHolder>()->ShowPlainText(options[index]);
    if (const auto toggle = row->Get<Toggle>())
        toggle->SetOnSilently(index == value);
    row->Get<Control>()->onUsed.Add(*this, [this, index] {
        Close();
        SetValue(index);
    });
}

void DropDown::Close() {
    rows.clear();
    if (list)
        list->SetActive(false);
}

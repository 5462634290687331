/*
 * Turns the watch's contents into a small menu that is walked by clicks. State, entity and
 * instance say where the user is; keys, clicks and changes of the watch alter them or the data and
 * then call Redraw. Redraw derives everything visible from them, and makes new buttons only if the
 * list of names differs from the last one.
 */
#include "debug/console/ConsoleForWatch.h"

#include "debug/console/Watch.h"
#include "engine/input/Input.h"
#include "engine/scene/Templates.h"
#include "engine/ui/RectTransform.h"

namespace Helpers::Watcher {

COMPONENT(ConsoleForWatch, button, text, show)

void ConsoleForWatch::Start() {
    The<Watch>().onChanged.Add(*this, [this] { Redraw(); });
    Redraw();
}

void ConsoleForWatch::Update() {
    if (The<Input>().KeyPressed(KeyCode::O)) {
        show = !show;
        Redraw();
    }
    if (The<Input>().KeyPressed(KeyCode::P)) {
        state = State::EntityMenu;
        // Both choices are dropped, or the next type would be viewed with the old object's number.
        entity = instance = "";
        Redraw();
    }
}

void ConsoleForWatch::Redraw() {
    button->GetNode().SetActive(show);
    // A button has to last from press to release, also while a value changes in every frame.
    if (auto next = NamesToShow(); next != names) {
        names = std::move(next);
        MakeButtons();
    }

    const bool showsValues = show && state == State::Values;
    text->GetNode().SetActive(showsValues);
    if (!showsValues)
        return;
    std::string lines;
    for (const auto& [key, value] : The<Watch>().View(entity, instance))
        lines += key + " : " + value + "\n";
    text->ShowPlainText(lines);
}

std::vector<std::string> ConsoleForWatch::NamesToShow() const {
    // An empty list also clears the buttons away, both for a hidden console and beside the values.
    if (!show || state == State::Values)
        return {};
    return state == State::EntityMenu ? The<Watch>().ViewEntity() : The<Watch>().ViewInstance(entity);
}

void ConsoleForWatch::MakeButtons() {
    constexpr float firstDrop = 100, spacing = 50;
    btns.clear();
    // The copies start 100 units from the heading button and follow at steps of 50: 100, 150, 200.
    Vec2 place = RectTransform::Of(button->GetNode()).AnchoredPosition() + Vec2(0, firstDrop);
    for (const auto& name : names) {
        const auto copy = Instantiate(button->GetNode(), GetNode());
        RectTransform::Of(*copy).SetAnchoredPosition(place);
        copy->GetInChildren<Label>()->ShowPlainText(name);
        // Captures its own copy of the name, since names is replaced while the menu is in use.
        copy->Get<Button>()->onClick.Add(*this, [this, name] { Choose(name); });
        btns.emplace_back(copy);
        place.y += spacing;
    }
}

// Takes the name by value: Redraw clears the buttons, and with them the handler that holds the
// original.
void ConsoleForWatch::Choose(std::string name) {
    const bool choseType = state == State::EntityMenu;
    (choseType ? entity : instance) = std::move(name);
    state = choseType ? State::InstanceMenu : State::Values;
    Redraw();
}

} // namespace Helpers::Watcher

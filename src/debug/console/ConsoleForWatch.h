#pragma once

#include "engine/paint/Label.h"
#include "engine/scene/OwnNode.h"
#include "engine/ui/controls/Button.h"

namespace Helpers::Watcher {

/// Shows the `Watch`: a menu of types, then of their objects, then the values of one. The key O hides and
/// shows it, and P goes back to the first menu.
class ConsoleForWatch : public Component {
public:
    Required<Button> button; ///< Heads the menu, whose buttons are its copies.
    Required<Label> text;
    bool show = true;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

private:
    enum class State : uint8_t { EntityMenu, InstanceMenu, Values };

    void Redraw();
    std::vector<std::string> NamesToShow() const;
    void MakeButtons();
    void Choose(std::string name);

    State state = State::EntityMenu;
    std::string entity, instance;
    std::vector<std::string> names;
    std::vector<OwnNode> btns;
};

} // namespace Helpers::Watcher

#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/forms/IForm.h"
#include "player/quests/ShipQuest.h"

namespace Tessaron {

class ShipQuestSettigs : public Component {
public:
    Required<Image> slot1, slot2, slot3;
    Required<TextExtended> counter;
    Required<Button> openChest;
    /// The tag of the site that the panel leaves when it is destroyed.
    std::string AnchorID;

    void Fields(FieldVisitor& v) override;
};

/// The panel of a ship quest: its three ships and how far it is. It is registered in `GameData`.
class ShipQuestRender : public ScreenOf<ShipQuestSettigs> {
public:
    using Callback = std::function<void()>;

    static constexpr auto placementTag = "Leaderboad.QuestPanel";
    static constexpr auto nameScreen = "QuestPanel";

    Event<> onOpenChest;

    explicit ShipQuestRender(const Ref<Node>& pattern);

    /// Endless: whenever there is no panel, it puts one into the site, where `GameData` keeps it.
    static Routine Create();

    ScreenState Status() const { return status; }

    /// Endless: opens the panel whenever there is a quest and the board is in view.
    Routine Open();
    /// A quest that is complete has opened only when its clip "Done" is over. With a ship that has no picture
    /// it never opens.
    void Open(const ShipQuest& quest, Callback onChest = {}, Callback onOpened = {});
    void Close(Callback onClosed = {});
    void CloseThenDestroy();
    void Destroy() override;

private:
    Routine Opening(bool isComplete, Callback onOpened);
    Routine Closing(Callback onClosed);

    ScreenState status = ScreenState::Hidden;
    Task opening;
};

} // namespace Tessaron

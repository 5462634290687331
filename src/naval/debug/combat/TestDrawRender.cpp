/*
 * Shows the window of a draw on buttons, without a game around it. Start makes the user first and
 * switches its magnet on, then makes the draw state from the two flag counts; the first two
 * buttons work on that state, the others print what the game data holds.
 */
#include "app/user/User.h"

#include "engine/overlay/DebugPanel.h"
#include "engine/scene/Node.h"
#include "platform/Console.h"
#include "player/GameData.h"
#include "screens/draw/DrawState.h"

namespace Tessaron {

/// The window of a draw, for a player who exists only here.
class TestDrawRender : public DebugPanel {
public:
    Required<Node> anchor;
    int flags = 100, flagsOfAPiece = 10;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        user = Make<User>();
        user->ActivateMagnet();
        state = Make<DrawState>(Make<PickupFlagsState>(flags, flagsOfAPiece));
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Create Draw Render"))
            state->CreateOrUpdateRender(anchor);
        if (overlay.Button("Spawn Draw Render"))
            state->WaitComplete();
        // Looks the user up in the shared game data, not through the field.
        if (overlay.Button("Print Flags in User"))
            Console::Info("{}", The<GameData>().Objects.Get<User>()->Profile().Experience);
        if (overlay.Button("Collector Objects"))
            ListObjects();
    }

private:
    static void ListObjects() {
        const auto objects = The<GameData>().Objects.Gets<Tracked>();
        // The list can hold null entries. They are passed over here, and their number is printed
        // last.
        for (const auto& object : objects)
            if (object)
                Console::Info("{}", object->Describe());
        Console::Info("{}", std::ranges::count(objects, nullptr));
    }

    Owned<User> user;
    Owned<DrawState> state;
};

COMPONENT(TestDrawRender, anchor, flags, flagsOfAPiece)

} // namespace Tessaron

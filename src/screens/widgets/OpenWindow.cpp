#include "screens/widgets/OpenWindow.h"

#include "engine/paint/Backdrop.h"
#include "engine/ui/UiWalk.h"

// The top bar, too, has the height of a window once coins have flown there.
bool IsWindowOpen() {
    return std::ranges::any_of(WalkInterface(), [](const ShownNode& shown) {
        return shown.height >= Heights::window && shown.takesPointer && shown.GetNode().Get<Backdrop>();
    });
}

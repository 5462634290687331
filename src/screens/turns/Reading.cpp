/*
 * Collects what the player can read at the moment of the call: windows from a walk over the shown
 * interface, tips from the lists of both kinds. Nothing is kept between calls.
 */
#include "screens/turns/Reading.h"

#include "engine/Display.h"
#include "engine/core/Find.h"
#include "engine/paint/Backdrop.h"
#include "engine/ui/UiWalk.h"
#include "foundation/ui/Screen.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"

namespace {

/// A tip may have been turned away with its page.
bool IsOnScreen(Node& tip) {
    return !RectTransform::Of(tip).ScreenRect().Intersection({Vec2(0), The<Display>().size}).IsEmpty();
}

template <class Kind> void AddTipsInView(std::vector<Ref<Node>>& found) {
    for (const auto& tip : TipList<Kind>::Tips())
        if (tip && tip->IsShown() && tip->IsLive() && IsOnScreen(tip->GetNode()))
            found.emplace_back(tip->GetNode());
}

} // namespace

std::vector<Ref<Node>> WindowsInView() {
    std::vector<Ref<Node>> found;
    for (const auto& shown : WalkInterface()) {
        // Raised parts that take no pointer are passed over here, and the check for a backdrop or
        // a cross then drops those that are no window.
        if (shown.height < Heights::window || shown.height == Heights::loading || !shown.takesPointer)
            continue;
        const Node& node = shown.GetNode();
        if (!node.Get<Backdrop>() && !node.Get<CloseButton>())
            continue;
        // The backdrop and the cross of one window lead to the same node with a Height, which is
        // listed once, where it was first met.
        const Ref<Node> window = node.GetInParents<Height>()->GetNode();
        if (!Holds(found, window))
            found.push_back(window);
    }
    return found;
}

std::vector<Ref<Node>> TipsInView() {
    std::vector<Ref<Node>> found;
    AddTipsInView<Dialogue>(found);
    AddTipsInView<Tip>(found);
    return found;
}

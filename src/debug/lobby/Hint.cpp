/*
 * Finds the guidance that is visible at the moment: labels of shown tips, and pointing hands.
 * InView walks the interface, drops what is too faint, cut off or covered, and merges the parts of
 * one tip into one hint. LockedGoal looks up what lies under the finger of such a hint.
 */
#include "debug/lobby/Hint.h"

#include "debug/lobby/LobbyPlayer.h"
#include "engine/Display.h"
#include "engine/input/Picking.h"
#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/UiWalk.h"

namespace {

constexpr float leastAlpha = 0.5f;
constexpr auto spriteOfHands = "hand";

bool IsHand(const Node& node) {
    const auto image = node.Get<Image>();
    return image && image->ShownSprite() == spriteOfHands;
}

/// The hands of some tips point in the world.
Ref<TipBase> TipOf(const Node& part) {
    for (const auto& tip : LobbyPlayer::ShownTips())
        if (part.IsWithin(tip->GetNode()) || std::ranges::any_of(tip->activateObjects, [&](const auto& node) {
                return node && part.IsWithin(*node);
            }))
            return tip;
    return {};
}

/// `whole` is what it belongs to.
bool IsUncovered(const ShownNode& part, const Node& whole, const std::vector<ShownNode>& shown) {
    // Only the middle of the visible piece is tested for covers: a part from 900 to 1100 on a
    // screen 1080 wide is judged at 990.
    const Rect visible =
        part.rect->ScreenRect().Intersection(part.clip).Intersection({Vec2(0), The<Display>().size});
    const auto liesOver = [&](const Ref<Node>& cover) {
        // A later place in shown counts as lying above. A cover that is not in the list does not
        // count. Since addresses are compared, part must be an element of shown itself and not a
        // copy.
        const auto* found = FindIf(shown, [&](const auto& each) { return &each.GetNode() == cover.Get(); });
        return found > &part && !cover->IsWithin(whole);
    };
    return !visible.IsEmpty() && std::ranges::none_of(Picking::InterfaceAt(visible.Center()), liesOver);
}

} // namespace

std::string Hint::Name() const {
    return tip ? tip->tag : "the hand " + hand->Parent()->name + "/" + hand->name;
}

std::string Hint::LockedGoal() const {
    if (!hand)
        return "";
    const auto goal = NearestWith<PressTarget>(
        Picking::At(LobbyPlayer::PixelOfHand(*hand), tip ? Ref<Node>(tip->GetNode()) : hand).node);
    const auto control = goal ? goal->Get<Control>() : nullptr;
    // The answer is empty without a hand, without a control under it, and for a control that
    // works.
    return control && !control->CanBeUsed() ? goal->Path() : "";
}

std::vector<Hint> Hint::InView() {
    const auto shown = WalkInterface();
    std::vector<Hint> hints;
    for (const auto& part : shown) {
        const Node& node = part.GetNode();
        const bool isHand = IsHand(node);
        if (part.alpha < leastAlpha || (!isHand && !node.Get<Label>()))
            continue;
        const auto tip = TipOf(node);
        if ((!tip && !isHand) || !IsUncovered(part, tip ? tip->GetNode() : *node.Parent(), shown))
            continue;
        // A hand without a tip is never merged, so each such hand gets a hint of its own.
        auto* known = FindIf(hints, [&](const Hint& hint) { return tip && hint.tip == tip; });
        auto& hint = known ? *known : hints.emplace_back(Hint{.tip = tip});
        if (isHand)
            hint.hand = node.Parent();
    }
    return hints;
}

#include "debug/lobby/Hint.h"

#include "debug/lobby/LobbyPlayer.h"
#include "engine/Display.h"
#include "engine/input/Picking.h"
#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/UiWalk.h"

namespace {

constexpr float leastAlpha = 0.5f;

/// Looks at the interface once, for any number of hints.
class Eye {
public:
    /// Whether he sees a text or picture of what is below that node.
    bool Sees(const Node& whole) const {
        return std::ranges::any_of(shown, [&](const ShownNode& part) {
            return part.GetNode().IsWithin(whole) && part.alpha >= leastAlpha && IsPicture(part) &&
                   IsUncovered(part, whole);
        });
    }

    /// The first hand that he sees, whatever it belongs to.
    Ref<Node> SeesHand() const {
        const auto* picture = FindIf(shown, [&](const ShownNode& part) {
            const auto image = part.GetNode().Get<Image>();
            return image && image->sprite == "hand" && Sees(part.GetNode());
        });
        return picture ? picture->GetNode().Parent() : nullptr;
    }

private:
    static bool IsPicture(const ShownNode& part) {
        return part.GetNode().Get<Label>() || part.GetNode().name == "Icon";
    }

    bool IsUncovered(const ShownNode& part, const Node& whole) const {
        const Rect visible =
            part.rect->ScreenRect().Intersection(part.clip).Intersection({Vec2(0), The<Display>().size});
        return !visible.IsEmpty() &&
               std::ranges::none_of(Picking::InterfaceAt(visible.Center()), [&](const Ref<Node>& cover) {
                   return !cover->IsWithin(whole) && HeightOf(*cover) > &part;
               });
    }

    const ShownNode* HeightOf(const Node& node) const {
        return FindIf(shown, [&](const ShownNode& each) { return &each.GetNode() == &node; });
    }

    std::vector<ShownNode> shown = WalkInterface();
};

} // namespace

std::string Hint::Name() const {
    return tip ? tip->tag : "the hand " + hand->Parent()->name;
}

std::string Hint::LockedGoal() const {
    const auto finger = tip ? tip->GetNode().FindBelow("Hand") : hand;
    if (!finger)
        return "";
    const auto goal = NearestWith<PressTarget>(
        Picking::At(LobbyPlayer::PixelOfHand(*finger), tip ? tip->GetNode() : *finger).node);
    const auto control = goal ? goal->Get<Control>() : nullptr;
    return control && !control->CanBeUsed() ? goal->Path() : "";
}

std::vector<Hint> Hint::InView() {
    const Eye eye;
    std::vector<Hint> hints;
    for (const auto& tip : LobbyPlayer::ShownTips())
        if (tip->IsLive() && eye.Sees(tip->GetNode()))
            hints.push_back({.tip = tip});
    if (hints.empty())
        if (const auto hand = eye.SeesHand())
            hints.push_back({.hand = hand});
    return hints;
}

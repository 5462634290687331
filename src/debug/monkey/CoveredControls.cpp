/*
 * Looks for pairs of controls on one page where the later one in the interface walk hides the
 * earlier one from the pointer. `Look` gathers the controls, drops pairs that are meant to
 * overlap, samples the rest and keeps the time at which each pair was first seen. A pair is
 * reported once it has lasted long enough, so it takes repeated calls to get a line.
 */
#include "debug/monkey/CoveredControls.h"

#include "engine/ui/UiWalk.h"
#include "engine/ui/controls/Control.h"
#include "screens/tips/TipBase.h"

namespace {

/// Along each side: near the edges, because a control is seldom covered from the middle.
constexpr std::array samples{0.1f, 0.5f, 0.9f};
// Out of the nine points of the 3 by 3 grid, so a third.
constexpr int coveredSamples = 3;
constexpr double secondsToPassBy = 1;

// Climbs to the direct child of the page: for Page/Menu/Row/Button that is Menu.
const Node* ScreenOf(const ShownNode& shown) {
    const Node* screen = &shown.GetNode();
    while (screen->Parent() && screen->Parent() != &shown.page->GetNode())
        screen = screen->Parent().Get();
    return screen;
}

// Two nodes that both lack such a parent count as being in one.
template <class T> bool AreInOne(const ShownNode& one, const ShownNode& other) {
    return one.GetNode().GetInParents<T>() == other.GetNode().GetInParents<T>();
}

/// Tips and windows are, and what has a canvas of its own inside the page, such as an open list.
bool IsMeantToCover(const ShownNode& upper, const ShownNode& lower) {
    if (!AreInOne<Canvas>(upper, lower) || !AreInOne<TipBase>(upper, lower))
        return true;
    // Height alone is no excuse: the upper one must reach the height of tips, and also be higher
    // than the lower one or on another screen.
    return upper.height >= Heights::tip &&
           (upper.height > lower.height || ScreenOf(upper) != ScreenOf(lower));
}

bool Covers(const ShownNode& upper, const ShownNode& lower) {
    const Rect cover = upper.rect->ScreenRect().Intersection(upper.clip);
    const Rect area = lower.rect->ScreenRect();
    int covered = 0;
    for (const float x : samples)
        for (const float y : samples) {
            const Vec2 sample = area.PointAt({x, y});
            // A point counts only where the lower control itself shows, so parts that are scrolled
            // out of its clip are not taken for covered.
            covered += lower.clip.Contains(sample) && cover.Contains(sample);
        }
    return covered >= coveredSamples;
}

} // namespace

std::vector<std::string> CoveredControls::Look() {
    std::vector<ShownNode> controls;
    for (const auto& shown : WalkInterface())
        if (const auto control = shown.GetNode().Get<Control>();
            control && control->IsLive() && shown.takesPointer)
            controls.push_back(shown);

    const double now = The<Clock>().Now(Clock::Kind::Unscaled);
    std::map<std::string, double> seen;
    std::vector<std::string> lines;
    for (auto lower = controls.begin(); lower != controls.end(); ++lower) {
        if (!lower->GetNode().Get<Control>()->CanBeUsed())
            continue;
        // The walk gives later nodes for upper ones, so each pair is looked at once, in that
        // order. The upper one need not be usable: a disabled control still catches the tap.
        for (auto upper = lower + 1; upper != controls.end(); ++upper) {
            if (upper->page != lower->page || upper->GetNode().IsWithin(lower->GetNode()) ||
                IsMeantToCover(*upper, *lower) || !Covers(*upper, *lower))
                continue;
            const auto line =
                fmt::format("{} lies under {}", lower->GetNode().Path(), upper->GetNode().Path());
            const auto known = since.find(line);
            const double first = seen[line] = known == since.end() ? now : known->second;
            if (now - first > secondsToPassBy)
                lines.push_back(line);
        }
    }
    // Pairs not met in this look are dropped, so one clear look starts their time afresh.
    since = std::move(seen);
    return lines;
}

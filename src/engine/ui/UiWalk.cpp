/*
 * Lists the active interface nodes in the order in which they are drawn. Each page is walked depth
 * first, with fading, clipping, height and pointer handed down by value, so that siblings do not
 * affect each other. Canvases inside a page are put aside and walked afterwards.
 */
#include "engine/ui/UiWalk.h"

#include "engine/ui/Mask.h"
#include "engine/ui/UiGroup.h"

#include <algorithm>

namespace {

class Walker {
public:
    std::vector<ShownNode> shown;

    void WalkPage(const Canvas& page) {
        const auto first = std::ssize(shown);
        auto pageBegins = first;
        Walk(page.GetNode(), {.page = &page});
        // Walking a layer may find further canvases, so the list is emptied first and those wait
        // for the next round.
        while (!lifted.empty()) {
            auto layer = std::exchange(lifted, {});
            std::ranges::stable_sort(layer, {}, [](auto& each) { return each.first; });
            for (const auto& [order, start] : layer) {
                const auto begins = std::ssize(shown);
                Walk(start.GetNode(), start);
                // The new nodes are turned in front of the page's root, and `pageBegins` moves on
                // with it. The next sunk canvas therefore lands over the earlier ones, but still
                // beneath the page.
                if (order < 0)
                    pageBegins =
                        std::rotate(shown.begin() + pageBegins, shown.begin() + begins, shown.end()) -
                        shown.begin();
            }
        }
        // Heights sort within one page, and the stable sort keeps the walk's order among equals.
        if (const auto all = std::span(shown).subspan(first);
            !std::ranges::is_sorted(all, {}, &ShownNode::height))
            std::ranges::stable_sort(all, {}, &ShownNode::height);
    }

private:
    void Walk(Node& node, ShownNode state) {
        state.rect = &RectTransform::Of(node);
        if (const auto group = node.Get<UiGroup>(); group && group->IsLive()) {
            state.alpha *= group->alpha;
            state.takesPointer &= group->takesPointer;
        }
        if (const auto height = node.Get<Height>(); height && height->IsLive())
            state.height = std::max(state.height, height->is);
        // Listed before its own mask is applied, because a mask cuts only what is below it.
        shown.push_back(state);

        if (const auto mask = node.Get<Mask>(); mask && mask->IsLive())
            state.clip = state.clip.Intersection(mask->OnScreen());
        for (Node& child : node.Children()) {
            if (!child.ActiveInHierarchy())
                continue;
            if (const auto canvas = child.Get<Canvas>(); canvas && canvas->IsLive())
                Lift(*canvas, state);
            else
                Walk(child, state);
        }
    }

    void Lift(const Canvas& canvas, ShownNode state) {
        state.rect = &canvas.GetRect();
        state.clip = Rect::Everything();
        lifted.emplace_back(canvas.order, state);
    }

    std::vector<std::pair<int, ShownNode>> lifted;
};

} // namespace

std::vector<ShownNode> WalkInterface() {
    Walker walker;
    for (const auto& page : Canvas::Pages())
        walker.WalkPage(*page);
    return std::move(walker.shown);
}

/*
 * Keeps the node's recent positions in a deque and submits them as a ribbon that narrows and pales
 * towards its old end.
 */
#include "engine/render/drawables/TrailRenderer.h"

#include "engine/render/DrawList.h"
#include "engine/scene/Node.h"

COMPONENT(TrailRenderer, seconds, width, color)

void TrailRenderer::OnEnable() {
    Drawable::OnEnable();
    Clear();
}

void TrailRenderer::LateUpdate() {
    const double now = The<Clock>().Now(Clock::Kind::Game);
    // While game time stands still, no further mark is added.
    if (marks.empty() || marks.front().time < now)
        marks.push_front({GetNode().Position(), now});
    // Tests the last mark but one, so the tail keeps one point older than `seconds`.
    while (marks.size() > 2 && now - marks[marks.size() - 2].time > seconds)
        marks.pop_back();
}

void TrailRenderer::Submit(DrawList& list) {
    std::vector<RibbonPoint> ribbon;
    for (const Mark& mark : marks) {
        const float left = Math::InverseLerp(seconds, 0, float(marks.front().time - mark.time));
        ribbon.push_back({mark.position, width * Math::Lerp(.3f, 1, left), color.WithAlpha(color.a * left)});
    }
    list.AddRibbon(ribbon);
}

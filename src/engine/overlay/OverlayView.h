#pragma once

#include <deque>
#include <optional>
#include <span>
#include <vector>

#include "engine/overlay/OverlayPainter.h"
#include "engine/overlay/OverlayWidget.h"
#include "platform/window/InputEvent.h"

struct ImGuiContext;

/// Lays the overlay's widgets out with Dear ImGui, shows them and lets the pointer work them.
class OverlayView {
public:
    OverlayView(Graphics& graphics, Vec2 displaySize);
    ~OverlayView();

    /// A press that begins on the overlay is its own until the release.
    bool Takes(const InputEvent& event);
    /// Answers the index of the widget that was clicked.
    std::optional<size_t> LayOut(std::span<const OverlayWidget> widgets, OverlayFlow flow, Vec2 displaySize);
    void Paint(Gpu::Area area);

private:
    bool Covers(Vec2 pixel) const;
    void FeedPointer();
    void ShowRange(std::span<const OverlayWidget> widgets, size_t from, size_t to, float room);
    void ShowRows(std::span<const OverlayWidget> widgets, float room);
    void ShowApart(std::span<const OverlayWidget> widgets, size_t index);
    void OpenWindow(const std::string& name, Vec2 place, Vec2 size);

    ImGuiContext* context;
    std::optional<OverlayPainter> painter;
    float pixelsPerUnit = 1;
    bool empty = true;
    std::optional<size_t> clicked;

    std::vector<std::pair<Vec2, Vec2>> covered; ///< Upper left and lower right, in units.
    std::deque<InputEvent> events;
    bool holdsPointer = false;
};

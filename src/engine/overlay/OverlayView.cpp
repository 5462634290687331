/*
 * Lays the overlay's widgets out with Dear ImGui, in units of which the display is 720 wide, and
 * reports which one was clicked. Takes decides at once, from the boxes of the last layout, whether
 * a pointer event is the overlay's, and queues it. LayOut feeds the queue to the library, rebuilds
 * those boxes and ends the library's frame. Paint draws that result, so it belongs after a LayOut.
 */
#include "engine/overlay/OverlayView.h"

#include <filesystem>

#include <imgui.h>

namespace {

using Kind = OverlayWidget::Kind;

constexpr float width = 720;
constexpr float columnWidth = 420;
constexpr float fontSize = 24;
constexpr auto fontFile = "/usr/share/fonts/truetype/noto/NotoSans-Regular.ttf";

ImVec2 ToImGui(Vec2 v) {
    return {v.x, v.y};
}

void LoadFont(ImGuiIO& io, float pixelsPerUnit) {
    // Pairs of first and last letter, closed by 0. The atlas keeps the pointer until it is built,
    // so the array must be static.
    static constexpr ImWchar letters[] = {0x20, 0x17F, 0x400, 0x45F, 0x2010, 0x2026, 0};
    ImFontConfig config;
    config.SizePixels = fontSize * pixelsPerUnit;
    config.OversampleH = 2;
    if (std::filesystem::exists(fontFile))
        io.Fonts->AddFontFromFileTTF(fontFile, config.SizePixels, &config, letters);
    else
        io.Fonts->AddFontDefault(&config);
    // Letters are rasterised at their pixel size and scaled back to units: at 0.75 pixels a unit,
    // 18 pixels times 1.33 is 24 again.
    io.FontGlobalScale = 1 / pixelsPerUnit;
}

void SetStyle(ImGuiStyle& style) {
    style.WindowPadding = {8, 8};
    style.FramePadding = {14, 8};
    style.ItemSpacing = {6, 6};
    style.WindowRounding = style.FrameRounding = style.ChildRounding = 8;
    style.WindowBorderSize = 0;
    style.ScrollbarSize = 20;
    style.Colors[ImGuiCol_WindowBg] = {0.08f, 0.07f, 0.12f, 0.7f};
    style.Colors[ImGuiCol_Button] = {0.22f, 0.36f, 0.58f, 0.95f};
}

void ShowText(const std::string& text, float wrapAt) {
    ImGui::PushTextWrapPos(wrapAt);
    // Unformatted, so a percent sign in the text is just text.
    ImGui::TextUnformatted(text.data(), text.data() + text.size());
    ImGui::PopTextWrapPos();
}

/// `room` is the width that a text may take. True if it was clicked.
bool Show(const OverlayWidget& widget, float room) {
    const Vec2 size{std::min(widget.size.x, room), widget.size.y};
    const ImVec2 start = ImGui::GetCursorPos();
    const float wrapAt = start.x + (size.x > 0 ? size.x : room);
    switch (widget.kind) {
    case Kind::Button:
        return ImGui::Button(widget.text.c_str(), ToImGui(size));
    case Kind::Toggle: {
        // The library flips a copy; the caller's value changes in Overlay::Toggle when the click
        // is answered.
        bool on = widget.on;
        return ImGui::Checkbox(widget.text.c_str(), &on);
    }
    case Kind::Label:
        ShowText(widget.text, wrapAt);
        // A label may reserve more height than its text takes, but not less.
        ImGui::SetCursorPosY(std::max(ImGui::GetCursorPosY(), start.y + size.y));
        return false;
    case Kind::TextArea: {
        const Vec2 frame{wrapAt - start.x, size.y};
        // 16 is the window padding of 8 on both sides.
        const float textHeight = ImGui::CalcTextSize(widget.text.c_str(), nullptr, false, frame.x - 16).y;
        ImGui::BeginChild("text", {frame.x, frame.y > 0 ? frame.y : textHeight + 16}, true);
        ShowText(widget.text, 0);
        ImGui::EndChild();
        return false;
    }
    default:
        ImGui::Dummy(ToImGui(size));
        return false;
    }
}

} // namespace

OverlayView::OverlayView(Graphics& graphics, Vec2 displaySize) : context(ImGui::CreateContext()) {
    ImGuiIO& io = ImGui::GetIO();
    io.IniFilename = nullptr;
    io.BackendFlags |= ImGuiBackendFlags_RendererHasVtxOffset;
    // Below 360 pixels of width the factor stays at 0.5, so letters are not rasterised under 12
    // pixels.
    LoadFont(io, std::max(displaySize.x / width, 0.5f));
    SetStyle(ImGui::GetStyle());
    painter.emplace(graphics, *io.Fonts);
}

OverlayView::~OverlayView() {
    ImGui::DestroyContext(context);
}

bool OverlayView::Takes(const InputEvent& event) {
    using enum InputEvent::Kind;
    // A press on the overlay holds the pointer until its release, even when it slides off; one
    // that began outside stays the game's throughout.
    bool taken = false;
    if (event.kind == Wheel)
        taken = Covers(event.position);
    else if (event.kind == PointerDown && event.button == 0)
        taken = holdsPointer = Covers(event.position);
    else if (event.kind == PointerUp && event.button == 0)
        taken = std::exchange(holdsPointer, false);
    else if (event.kind == PointerMove)
        taken = holdsPointer;
    // Moves that the game keeps are queued as well, so buttons light up under a hovering pointer.
    if (taken || (event.kind == PointerMove && !empty))
        events.push_back(event);
    return taken;
}

bool OverlayView::Covers(Vec2 pixel) const {
    const Vec2 point = pixel / pixelsPerUnit;
    return std::ranges::any_of(
        covered, [&](const auto& box) { return glm::clamp(point, box.first, box.second) == point; });
}

// The library sees the button's state once a frame, so a quick tap is spread over two.
void OverlayView::FeedPointer() {
    using enum InputEvent::Kind;
    ImGuiIO& io = ImGui::GetIO();
    while (!events.empty()) {
        const InputEvent event = events.front();
        events.pop_front();
        io.MousePos = ToImGui(event.position / pixelsPerUnit);
        io.MouseWheel += event.wheel;
        if (event.kind == PointerDown || event.kind == PointerUp) {
            io.MouseDown[0] = event.kind == PointerDown;
            return;
        }
    }
}

std::optional<size_t> OverlayView::LayOut(std::span<const OverlayWidget> widgets, OverlayFlow flow,
                                          Vec2 displaySize) {
    pixelsPerUnit = displaySize.x / width;
    FeedPointer();
    covered.clear();
    clicked.reset();
    // Without widgets no library frame is begun. Paint looks at this flag, or it would draw the
    // picture of an earlier frame again.
    empty = widgets.empty();
    if (empty)
        return {};

    ImGui::GetIO().DisplaySize = ToImGui(displaySize / pixelsPerUnit);
    ImGui::NewFrame();
    bool anyInColumn = false;
    // The step passes over what a scroll view holds; ShowApart shows that within the view.
    for (size_t i = 0; i < widgets.size(); i += 1 + widgets[i].inside) {
        if (widgets[i].place)
            ShowApart(widgets, i);
        else
            anyInColumn = true;
    }
    if (anyInColumn) {
        OpenWindow("column", flow.place, {});
        if (flow.inRows)
            ShowRows(widgets, width - flow.place.x - 2 * ImGui::GetStyle().WindowPadding.x);
        else
            ShowRange(widgets, 0, widgets.size(), columnWidth);
        ImGui::End();
    }
    ImGui::Render();
    return clicked;
}

void OverlayView::ShowRange(std::span<const OverlayWidget> widgets, size_t from, size_t to, float room) {
    for (size_t i = from; i < to; i += 1 + widgets[i].inside) {
        // The library tells widgets apart by name, so the index is what separates two of one
        // caption.
        ImGui::PushID(static_cast<int>(i));
        if (!widgets[i].place && Show(widgets[i], room))
            clicked = i;
        ImGui::PopID();
    }
}

void OverlayView::ShowRows(std::span<const OverlayWidget> widgets, float room) {
    const ImGuiStyle& style = ImGui::GetStyle();
    float taken = 0;
    for (size_t i = 0; i < widgets.size(); i += 1 + widgets[i].inside) {
        if (widgets[i].place)
            continue;
        const float ofText = ImGui::CalcTextSize(widgets[i].text.c_str()).x + 2 * style.FramePadding.x;
        const float needed = widgets[i].size.x > 0 ? widgets[i].size.x : ofText;
        // With a room of 704 and widgets of 300, the second starts at 306 and ends at 606, so it
        // fits; the third would end at 912 and opens a new row.
        if (taken > 0 && taken + needed <= room)
            ImGui::SameLine();
        else
            taken = 0;
        ShowRange(widgets, i, i + 1, room - taken);
        taken += needed + style.ItemSpacing.x;
    }
}

void OverlayView::ShowApart(std::span<const OverlayWidget> widgets, size_t index) {
    const OverlayWidget& widget = widgets[index];
    const Vec2 place = *widget.place;
    // Such a label opens no window and adds no covered box, so by itself it keeps no tap from the
    // game.
    if (widget.kind == Kind::Label) {
        ImDrawList& front = *ImGui::GetForegroundDrawList();
        front.AddText(ToImGui(place + 1.5f), IM_COL32_BLACK, widget.text.c_str());
        front.AddText(ToImGui(place), IM_COL32_WHITE, widget.text.c_str());
        return;
    }
    // Named by its place, so that it keeps its scrolling when widgets before it come and go.
    OpenWindow(fmt::format("{} {}", place.x, place.y), place, widget.size);
    ShowRange(widgets, index + 1, index + 1 + widget.inside, ImGui::GetContentRegionAvail().x);
    ImGui::End();
}

void OverlayView::OpenWindow(const std::string& name, Vec2 place, Vec2 size) {
    ImGuiWindowFlags flags =
        ImGuiWindowFlags_NoTitleBar | ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoMove;
    // A window without a size, such as the column, fits itself to its content.
    if (size == Vec2(0))
        flags |= ImGuiWindowFlags_AlwaysAutoResize;
    else
        ImGui::SetNextWindowSize(ToImGui(size));
    ImGui::SetNextWindowPos(ToImGui(place));
    ImGui::Begin(name.c_str(), nullptr, flags);
    // Measured after Begin, when the window's size for this frame is settled; Covers reads it
    // until the next layout.
    covered.emplace_back(place, place + Vec2(ImGui::GetWindowWidth(), ImGui::GetWindowHeight()));
}

void OverlayView::Paint(Gpu::Area area) {
    if (!empty)
        painter->Paint(*ImGui::GetDrawData(), area);
}

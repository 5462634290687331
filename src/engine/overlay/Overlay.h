#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/overlay/OverlayWidget.h"

class DebugPanel;
class OverlayView;
struct InputEvent;

/// Plain buttons and texts over the game, for benches and consoles. Every `DebugPanel` says anew in each
/// frame what it shows; things go one under another. Where nothing is drawn, buttons can still be pressed by
/// their caption.
class Overlay : public Tracked {
public:
    /// A scene sets it with an `OverlayPlace`.
    OverlayFlow flow;

    Overlay();
    ~Overlay() override;

    /// True once, in the frame after it was pressed. A side of 0 is left to the overlay: `{0, 100}`.
    bool Button(std::string caption, Vec2 size = {});
    /// Flips `on` when it was pressed, and then answers true.
    bool Toggle(std::string caption, bool& on);
    void Label(std::string text, Vec2 size = {});
    void Gap(float height);
    /// A framed text of any length, to read only.
    void TextArea(std::string text, Vec2 size = {});

    /// A label and a scroll view that stand at a place of their own, outside the column.
    void LabelAt(Vec2 place, std::string text);
    /// What `fill` adds goes inside, and scrolls as far as it reaches.
    void ScrollView(Vec2 place, Vec2 size, const std::function<void()>& fill);

    /// Presses a button or toggle that is shown now; "Fire#2" is the second of that caption. False if there
    /// is none, or an earlier press has not been answered yet.
    bool Press(std::string_view caption);
    bool CanPress(std::string_view caption) const { return Find(caption).has_value(); }
    /// Whether the event is the overlay's, so that the game must not see it.
    bool Takes(const InputEvent& event);
    const std::vector<OverlayWidget>& Widgets() const { return widgets; }

private:
    friend class DebugPanel;

    struct Enlisted {
        Ref<DebugPanel> panel;
        bool wasLive = false;
    };
    /// Which of the pressable widgets with that caption, from 1.
    struct Choice {
        std::string caption;
        int number = 1;
    };

    void Enlist(DebugPanel& panel);
    std::optional<Choice> Find(std::string_view caption) const;
    void Collect();
    void Show();
    bool AddPressable(OverlayWidget widget);
    int Count(std::string_view caption, size_t amongFirst) const;

    std::vector<Enlisted> panels;
    std::vector<OverlayWidget> widgets;
    std::optional<Choice> pressed;
    std::unique_ptr<OverlayView> view;
};

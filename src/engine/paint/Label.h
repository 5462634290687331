#pragma once

#include "engine/paint/Paintable.h"
#include "engine/text/Wording.h"
#include "engine/ui/TextHolder.h"

/// Text in the interface. With too little room it shrinks, and then wraps.
class Label : public Paintable, public Wording, public TextHolder {
public:
    Label();

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override { Reflow(); }

    float WishedWidth() override;
    float LeastWidth() override;
    float HeightFor(float width) override;
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;

    std::string ShownText() const override { return Text(); }
    void ShowPlainText(std::string shown) override;

    /// Whether the text, shrunk and wrapped as far as it may be, stays inside its rectangle.
    bool Fits() const;

    /// Where a caret stands behind that beginning of a single line of plain text.
    Rect PlaceAfter(std::string_view beginning) const;

private:
    Rect TextArea() const;
    void OnWordingChanged() override { Reflow(); }
    TextFit FitFor(Vec2 room) const;
    float Rim() const;

    Anchor align = Anchor::Center;
    bool wrap = false; ///< For running text, which wraps before it shrinks.
    float leastFontSize = 34;
};

#pragma once

#include "engine/animation/AnimationAware.h"
#include "engine/scene/Node.h"
#include "engine/ui/Anchor.h"

class LayoutGroup;

/// The rectangle of a node of the interface; everything below one has one. The node's origin is its pivot, y
/// runs down, and under a canvas the world is the screen, in pixels. Layout gives the node a home, and
/// whatever moves the node changes only its offset from there. Every answer is up to date when it is given.
class RectTransform final : public Arranger, public AnimationAware {
public:
    /// Adds one where there is none.
    static RectTransform& Of(Node& node);

    /// The offset from the anchor, or from the place in the parent's row.
    Vec2 AnchoredPosition() const { return GetNode().Offset(); }
    void SetAnchoredPosition(Vec2 position);

    /// As laid out, in the node's own units.
    Vec2 Size() { return Area().Size(); }
    /// The same around the node's origin.
    Rect Area();
    /// The box around it on the screen.
    Rect ScreenRect() { return ToScreen(Area()); }
    Rect ToScreen(const Rect& local) const;
    bool Contains(Vec2 screenPoint);
    Vec2 ToLocal(Vec2 screenPoint) const { return GetNode().InverseTransformPoint({screenPoint, 0}); }

    /// What was asked for; 0 means as large as the content.
    Vec2 GivenSize() const { return size; }
    void SetSize(Vec2 given) { Change(size, glm::max(given, 0.f)); }
    void SetWidth(float width) { SetSize({width, size.y}); }
    void SetHeight(float height) { SetSize({size.x, height}); }
    Anchor At() const { return at; }
    void SetAnchor(Anchor anchor) { Change(at, anchor); }
    Vec2 Pivot() const { return pivot.value_or(SharesOf(at).Center()); }
    /// Left, top, right, bottom: what a hanging rectangle keeps free of its parent.
    Vec4 Margin() const { return margin; }
    void SetMargin(Vec4 free) { Change(margin, free); }
    Vec2 Min() const { return min; }
    float Grow() const { return grow; }
    void SetGrow(float share) { Change(grow, share); }

    /// For components whose wishes have changed.
    void OnContentChanged() override;

    float WishedWidth() { return Widths().wished; }
    float LeastWidth() { return Widths().least; }
    float HeightFor(float width);
    /// What it takes of a width that it has to itself.
    float WidthWithin(float room, bool stretched);
    /// For the parent's layout; `place` counts from the parent's origin.
    void Place(const Rect& place);

    RectTransform* Parent() const;
    void Fields(FieldVisitor& v) override;

private:
    struct Wishes {
        float wished = 0, least = 0;
    };

    void Settle() override;
    void OnParentChanged() override { stale = true; }
    void Adopt(Node& child) override { Of(child); }
    bool StandsInLine() const override;
    void OnAnimated() override { OnSettingsChanged(); }

    template <class T> void Change(T& setting, const T& value) {
        if (std::exchange(setting, value) != value)
            OnSettingsChanged();
    }
    void OnSettingsChanged();
    void SettleAsRoot();
    void ArrangeChildren();
    void HangIn(const Rect& parentArea);
    const Wishes& Widths();
    Wishes ContentWidths();
    float ContentHeight(float width);
    float Bounded(float length, int axis) const;
    LayoutGroup* Group() const;

    Anchor at = Anchor::None; ///< Without one, the parent's layout arranges it; without that, it is centred.
    Vec2 pos{0};              ///< Only on its way from a data file to the node.
    Vec2 size{0}, min{0}, max{0};
    std::optional<Vec2> pivot;
    Vec4 margin{0};
    float grow = 0;
    bool alone = false;

    Rect area;
    std::optional<Wishes> widths;
    std::optional<Vec2> measured; ///< The last width that a height was asked for, and that height.
    bool stale = true;
    bool childrenStale = true;
};

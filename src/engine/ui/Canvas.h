#pragma once

#include "engine/ui/UiComponent.h"

/// A page of the interface: as wide as its reference, as high as the screen, centred and scaled to fit.
/// Inside another canvas it only takes its node out of all masks and lifts it over the rest of that page or,
/// with an order below 0, sinks it beneath.
class Canvas : public UiComponent {
public:
    Vec2 referenceResolution{1080, 1920};
    /// Higher ones lie over lower ones; among equals the one that was made last is on top.
    int order = 0;
    /// Whether the page keeps clear of a notch or a bar.
    bool safeArea = false;

    /// The live page of that name.
    static Ref<Canvas> Named(std::string_view name);
    /// The page that the node is on.
    static Ref<Canvas> Of(const Node& node);
    /// The live pages, from back to front.
    static std::vector<Ref<Canvas>> Pages();

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void OnEnable() override;
    void OnDisable() override;

    /// Pixels to the unit.
    float ScaleFactor() const;
    virtual Rect PageOnScreen() const;
    /// Whether a live page is drawn and takes the pointer.
    virtual bool IsInSight() const { return true; }
    /// Units from the page's upper left corner: the anchored position, there, of what hangs "top-left".
    Vec2 ScreenToPage(Vec2 pixel) const { return (pixel - PageOnScreen().min) / ScaleFactor(); }
};

#pragma once

#include "engine/ui/RectTransform.h"

namespace Tessaron {

/// A page that can be asked for by name.
class IViewObject {
public:
    virtual const std::string& Name() const = 0;
    virtual RectTransform& Area() const = 0;

protected:
    ~IViewObject() = default;
};

/// Makes its node a view, which is registered in `GameData` while it is enabled.
class ViewNameComponent : public Component, public IViewObject {
public:
    std::string name = "leaderboad";

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;

    const std::string& Name() const override { return name; }
    RectTransform& Area() const override { return RectTransform::Of(GetNode()); }
};

namespace RendererExtensions {

/// Whether a corner of `rect` lies in `primary`. Its left and lower borders count, the other two do not.
bool IsVisibleFrom(RectTransform& rect, RectTransform& primary);
/// The same for all four corners.
bool IsFullyVisibleFrom(RectTransform& rect, RectTransform& primary);

} // namespace RendererExtensions

namespace ViewerScreen {

/// Whether a view of that name is on the first canvas' screen, and not covered by all of the other views.
bool See(std::string_view name);

} // namespace ViewerScreen

} // namespace Tessaron

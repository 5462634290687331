#pragma once

#include "engine/ui/RectTransform.h"

/// A component that lives on a rectangle of the interface.
class UiComponent : public Component {
public:
    RectTransform& GetRect() const { return RectTransform::Of(GetNode()); }

protected:
    /// To be called when what it wishes of the layout has changed.
    void Reflow() const {
        if (GetNode().GetArranger())
            GetRect().OnContentChanged();
    }
};

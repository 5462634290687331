#include "engine/overlay/Overlay.h"
#include "engine/scene/Component.h"

/// Moves the debug buttons of its scene out of the upper left corner, to where they cover no control.
class OverlayPlace : public Component {
public:
    /// In the overlay's units: the screen is 720 of them wide.
    Vec2 place{0};
    bool inRows = false;

    void Fields(FieldVisitor& v) override;
    void Start() override { overlay->flow = {place, inRows}; }
    void OnDestroy() override {
        if (overlay)
            overlay->flow = {};
    }

private:
    const Ref<Overlay> overlay = The<Overlay>();
};

COMPONENT(OverlayPlace, place, inRows)

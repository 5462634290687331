#pragma once

#include "engine/paint/BoxStyles.h"
#include "engine/scene/Component.h"
#include "engine/text/Wording.h"

class Camera;
class Painter;

/// Text at a place in the world. It faces the camera and lies over the world, under the interface.
class WorldLabel : public Component, public Wording {
public:
    Color color;
    /// How large the type is in the world, scaled with the node. At 0 it has its font size on the page
    /// however far away it is, and only the node's own scale counts.
    float worldSize = 0;
    /// A longer text is made smaller to fit this width, in the units of the font size. 0 is no limit.
    float maxWidth = 0;
    /// A round block behind the text, if any.
    NameIn<BoxStyles> style;

    WorldLabel();

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;

    void Paint(Painter& painter, const Camera& camera) const;

private:
    float PixelsPerUnit(const Camera& camera) const;
};

#pragma once

#include "engine/fields/NameIn.h"
#include "engine/render/Drawable.h"
#include "engine/render/scenery/VisiblePart.h"

class Layouts;
struct BakedLayout;
struct SceneryLayout;

/// Shows a layout at its node: hundreds of things in two draws, with shadows that are drawn only once.
class Scenery : public Drawable {
public:
    NameIn<Layouts> layout;

    /// One that code made, for as long as no layout is named.
    void Show(const SceneryLayout& made);

    void Fields(FieldVisitor& v) override;
    void Submit(DrawList& list) override;

private:
    std::string bakedName;
    std::shared_ptr<const BakedLayout> baked;
    VisiblePart things, ground;
};

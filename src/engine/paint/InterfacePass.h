#pragma once

#include "engine/core/Ref.h"
#include "platform/graphics/Gpu.h"

#include <memory>
#include <span>
#include <vector>

class Painter;
class WorldLabel;
struct ShownNode;

/// Paints what lies over the world: its labels, then the pages of the interface from back to front.
class InterfacePass : public Tracked {
public:
    std::vector<Ref<WorldLabel>> worldLabels;

    InterfacePass();
    ~InterfacePass() override;

    /// Into that area of the current target.
    void Draw(Gpu::Area area);

private:
    void PaintWorldLabels();
    void PaintPages(std::span<const ShownNode> nodes, const ShownNode* firstInSight);

    std::unique_ptr<Painter> painter; ///< Made with the first picture: a run without any needs none.
};

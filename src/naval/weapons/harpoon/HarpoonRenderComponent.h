#pragma once

#include "engine/render/drawables/LineRenderer.h"
#include "foundation/entity/ComponentEntity.h"

namespace Tessaron {

/// The rope of a harpoon, and the arrow at its end.
class HarpoonRenderComponent final : public ComponentEntityOf<HarpoonRenderComponent> {
public:
    struct Data {
        Ref<LineRenderer> rope;
        Ref<Node> arrow;

        FIELDS(rope, arrow)
    };

    explicit HarpoonRenderComponent(Data data) : data(std::move(data)) {}

    /// Without `to` the arrow lies in the gun; without `from` nothing is seen.
    void Update(const Ref<Node>& from, const Ref<Node>& to) const;

private:
    Data data;
};

/// On the node of a harpoon gun.
class HarpoonRenderSettings : public Component {
public:
    HarpoonRenderComponent::Data harpoon;

    void Fields(FieldVisitor& v) override;
};

} // namespace Tessaron

#pragma once

#include "engine/scene/Node.h"
#include "foundation/entity/ComponentEntity.h"

class ProgressBarForm;

/// A bar over a unit that shows a count while it is not full.
class ProgressLineRenderComponent : public ComponentEntityOf<ProgressLineRenderComponent> {
public:
    struct Data {
        std::string canvasName;
        Ref<Node> prefabLine;

        FIELDS(canvasName, prefabLine)
    };

    explicit ProgressLineRenderComponent(Data data);
    ~ProgressLineRenderComponent() override;

    /// One frame's step. Without a target it destroys itself.
    void Update(const Ref<Node>& target, float current, float max, float min, bool visible);

private:
    Data data;
    Owned<ProgressBarForm> line;
    float lastAmount = 1;
};

/// Shows a fill below 1 on the bar, which is made over the target when it is first needed, and hides the bar
/// when it is full. A scene without that canvas has no bars.
void ShowLossOnBar(Owned<ProgressBarForm>& bar, float fill, const Ref<Node>& target,
                   const ProgressLineRenderComponent::Data& look);

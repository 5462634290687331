#include "engine/ui/RectTransform.h"

namespace Tessaron {

/// Makes its node as high as its rows.
class AutoSizeBlock : public Component {
public:
    void Update() override {
        constexpr float rowHeight = 250;
        if (const int rows = GetNode().ChildCount(); std::exchange(childCount, rows) != rows)
            RectTransform::Of(GetNode()).SetHeight(rowHeight * static_cast<float>(rows));
    }

private:
    int childCount = 0;
};
REGISTER_COMPONENT(AutoSizeBlock);

} // namespace Tessaron

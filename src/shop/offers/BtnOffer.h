#pragma once

#include "engine/scene/Node.h"
#include "foundation/animation/VisibleState.h"

class Button;
class TimeRender;

/// The base page's button for the limited offer. It shows itself while the offer runs, and counts down.
class BtnOffer : public Component {
public:
    Required<VisibleState> visible;
    Required<Button> btnBuy;
    Required<TimeRender> time;
    Required<Node> tomorrow;
    /// UTC: when the offer ends.
    DateTime finish;
    /// It cannot be taken today any more. The button says when it comes back, and not how much time is left.
    bool isPostponed = false;

    void Fields(FieldVisitor& v) override;
    /// Its animator starts anew, out of sight, whenever the page returns.
    void OnEnable() override { visible->state = Visibility::Hidden; }
    void Update() override;
};

#pragma once

#include "foundation/animation/VisibleState.h"

class Button;

/// The base page's button for the special offer. It does not show itself yet.
class BtnOffer : public Component {
public:
    Ref<VisibleState> visible;
    Ref<Button> btnBuy;
    /// UTC: when the offer ends.
    DateTime finish;

    void Fields(FieldVisitor& v) override;
};

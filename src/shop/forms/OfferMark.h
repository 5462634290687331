#pragma once

#include "engine/ui/controls/Button.h"
#include "player/local/Availability.h"

/// Stands in the place of an offer's button, and says why the offer cannot be taken.
class OfferMark : public Component {
public:
    Required<Node> tomorrow, later, afterSmaller, taken;

    void Fields(FieldVisitor& v) override;

    /// Shows either the button or the reason.
    void Show(Availability state, const Button& button) const;
    /// For the window of the marks to show them anew, because the day may end while it is open.
    static void Repeat(const Tracked& window, std::function<void()> show);
};

#pragma once

#include "engine/scene/OwnNode.h"

class Button;
class TextExtended;

/// The texts of a locked button.
class LockedTimeItemSettings : public Component {
public:
    /// Shown while no time is left, and the button is still not on offer.
    Required<TextExtended> loading;
    /// The first takes hours and minutes, the second only minutes.
    Required<TextExtended> timeHours, timeMinutes;

    void Fields(FieldVisitor& v) override;
};

/// Shows on a button for how long it stays locked. The button ends with it.
class LockedTimeItemRender {
public:
    explicit LockedTimeItemRender(const Ref<Node>& locked);

    void SetLock(int leftSec, bool isUnlock);

private:
    OwnNode root;
    Ref<Button> button;
    Ref<LockedTimeItemSettings> settingsLocked;
};

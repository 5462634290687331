#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/animation/VisibleState.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/draw/DrawState.h"

/// The window of a draw. It opens by itself, pays out at its button, and destroys itself when it has closed.
class DrawRender : public Component {
public:
    Required<VisibleState> visible;
    Ref<TextExtended> leaderboadPos, awardFlags;
    Required<Button> ok;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Update() override;

    void Set(DrawState& drawState);

private:
    void Pick();

    Ref<PickupFlagsState> award;
    bool bound = false;
};

/// While it has no window, it puts one up for a `DrawState` that is registered in `GameData`.
class SpawnDrawRender : public Component {
public:
    Required<Node> prefabSpace;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

private:
    Ref<Node> instanceSpace;
};

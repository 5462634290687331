#pragma once

#include "engine/paint/Box.h"
#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "progression/production/GachaSlot.h"
#include "screens/widgets/ProgressBarRectMask2D.h"

/// One worker place on a workshop's screen.
class WorkerSlotView : public Component {
public:
    Required<Node> lockObj;
    Required<Image> imgSlot;
    Required<Label> txtLevel;
    Required<Box> levelBadge;
    Required<ProgressBarRectMask2D> mask;
    Required<Button> btnUpgrade;
    /// What it answers while it is locked.
    Required<Label> why;
    /// Calls for the tap while the place can be raised.
    Required<Node> readyMark;

    /// The citizen who works in this place; 0 for none.
    int IDCitizen = 0;

    void Fields(FieldVisitor& v) override;

    /// Without a slot the place is shown as locked.
    void Refresh(const WorkerSlot* slot, const IGachaUserExtended& user, const SpriteName& emptySprite);
    Node& IconRect() const { return imgSlot->GetNode(); }
    bool CanUpgrade() const { return btnUpgrade->interactable; }
};

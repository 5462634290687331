#pragma once

#include "engine/animation/Animator.h"
#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/rewards/PartLook.h"

/// The parts of a window with a box of troop parts. Its node has the window's animator.
class RewardBoxRenderSettings : public Component {
public:
    Required<TextExtended> namePart, descPart, raresPart, countPart;
    Required<Image> previewPart;
    Required<Button> okPart; ///< Its node has an animator that takes "EmptyWood" and "EmptyMetal".
    Required<TextExtended> countPartInBox;
    Required<Node> metal, wood;
    /// Looks of this box's own, which go before those that `PartLook::Of` knows.
    std::vector<PartLook> parts;

    void Fields(FieldVisitor& v) override;
};

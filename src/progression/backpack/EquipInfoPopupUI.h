#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"

/// A plain window that shows a part and says what it is for.
class EquipInfoPopupUI : public Component {
public:
    Required<Image> imgIcon;
    Required<TextExtended> txtDescription;
    Required<Button> btnClose;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    void Init(const std::string& equipId);
};

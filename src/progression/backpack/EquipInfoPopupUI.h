#pragma once

#include "engine/paint/Image.h"
#include "foundation/ui/elements/TextExtended.h"

/// A plain window that shows a part and says what it is for.
class EquipInfoPopupUI : public Component {
public:
    Required<Image> imgIcon;
    Required<TextExtended> txtDescription;

    void Fields(FieldVisitor& v) override;

    void Init(const std::string& equipId);
};

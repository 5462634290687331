#pragma once

#include "engine/paint/Fillable.h"
#include "engine/text/Wording.h"

/// The bar over a place on which something is being built, with the time that is left.
class Progress3DUI : public Component {
public:
    Ref<Fillable> slider;
    Ref<Wording> textTime;

    void Fields(FieldVisitor& v) override;

    void SetProgress(float progress, float secondsLeft);
};

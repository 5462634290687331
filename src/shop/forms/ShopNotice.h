#pragma once

#include "engine/fields/NameIn.h"
#include "engine/scene/Node.h"
#include "engine/text/Localization.h"

/// The small print of an offer, on its label. It speaks of the videos that taking the offer ends, until the
/// player has none left.
class ShopNotice : public Component {
public:
    NameIn<Localization> withoutVideos; ///< Without one there is nothing left to say.

    void Fields(FieldVisitor& v) override;
    void Update() override;
};

#pragma once

#include "engine/animation/AnimationAware.h"
#include "engine/scene/Component.h"

/// On what a card's hint moves over the screen: leads it from the card to where the hand lets go.
class ShownDrag : public Component, public AnimationAware {
public:
    Vec2 way{0};     ///< From the card, in pixels of its page.
    float share = 0; ///< Of the way. The clip moves it from 0 to 1.

    void Fields(FieldVisitor& v) override;
    void OnAnimated() override;

    Vec2 LetsGoAt() const;
    void LetGoAt(Vec2 pixel);
};

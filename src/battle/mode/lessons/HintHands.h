#pragma once

#include "engine/scene/Node.h"

class People;
class SlotUnitRender;
class UnitsBuilderRender;

/// On a hint that points at something. Meanwhile no other hand asks for something else.
class TeachingHand : public Component {
public:
    /// The lesson sets it.
    Ref<UnitsBuilderRender> bar;

    void LateUpdate() override;
};

/// On a hint: while it shows, the card of that kind keeps showing how it is dragged whenever it is paid for.
class HintAtCard : public TeachingHand {
public:
    std::string kind;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Demonstrate()); }
    void LateUpdate() override;

private:
    Routine Demonstrate();
    Ref<SlotUnitRender> ReadyCard() const;
};

/// On a hint: keeps a hand on one of the player's people, and hides it while nobody waits.
class HintAtPeople : public TeachingHand {
public:
    Required<Node> hand;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override;

private:
    Ref<People> shown;
};

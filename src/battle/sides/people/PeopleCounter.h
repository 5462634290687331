#pragma once

#include "battle/tokens/PeopleHoowerData.h"
#include "engine/core/Owned.h"
#include "foundation/entity/Counter.h"

class Node;
class PeopleCounterRender;
class PeopleHoower;

struct PeopleCounterData {
    CounterData counterData;
    PeopleHoowerData hoowerData;
    FIELDS(counterData, hoowerData)
};

/// The people that a side can spend. Tokens that reach its bar add to them.
class PeopleCounter : public Tracked {
public:
    ::Counter Counter;

    /// Takes over the model, and hides it until `Activate`.
    PeopleCounter(const Ref<Node>& model, PeopleCounterData data, Side side);

    float Amount() const { return Counter.Amount.Get(); }
    /// The rectangle of the bar.
    Ref<Node> Transform() const;
    Ref<Node> HoowerWorldPoint() const;

    void Activate();
    /// Nothing arrives any more, but the bar stays in view.
    void Deactivate();
    void Hide();

private:
    Owned<PeopleCounterRender> render;
    Owned<PeopleHoower> hoower;
};

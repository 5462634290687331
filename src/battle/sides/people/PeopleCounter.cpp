/*
 * Joins a side's stock of people to its bar. A token that arrives raises `Counter` through the
 * event of the hoower, and the subscriptions pass each new amount or maximum to the render as a
 * whole number. `Deactivate` undoes the registration and the hoower's work but leaves the bar
 * alone, so only `Hide` takes it away.
 */
#include "battle/sides/people/PeopleCounter.h"

#include "battle/sides/people/views/PeopleCounterRender.h"
#include "battle/tokens/PeopleHoower.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/sound/SoundPlayer.h"

namespace {

/// Keeps the thirds of an item from adding up to just under the whole.
constexpr float roundingAllowance = 0.00001f;

} // namespace

PeopleCounter::PeopleCounter(const Ref<Node>& model, PeopleCounterData data, Side side)
    : Counter(data.counterData), render(Make<PeopleCounterRender>(model, side)) {
    // The side passed in replaces the one in the data, which must happen before the hoower is made
    // from it.
    data.hoowerData.side = side;
    hoower = Make<PeopleHoower>(data.hoowerData, render->HoowerWorldPoint());
    hoower->onHooweredPeople.Add(*this, [this](float amount, Side whose) {
        if (whose == Side::First)
            SoundPlayer::PlaySound("counter_tick");
        // The bar truncates, so three tokens that add up to 9.99999 would show 9. With the
        // allowance on each they reach 10.00002 and show 10.
        Counter.Increase(amount + roundingAllowance);
    });

    Counter.Amount.Subscribe(*this, [this](float amount) { render->SetCurrent(Math::Truncate(amount)); });
    Counter.Max.Subscribe(*this, [this](float most) { render->SetMax(Math::Truncate(most)); });
    render->SetCurrent(Math::CeilToInt(Amount()));
    Hide();
}

Ref<Node> PeopleCounter::Transform() const {
    return render->Bar();
}

Ref<Node> PeopleCounter::HoowerWorldPoint() const {
    return render->HoowerWorldPoint();
}

void PeopleCounter::Activate() {
    ObjectCollect::Registry(*this);
    hoower->Activate();
    render->Show();
}

void PeopleCounter::Deactivate() {
    ObjectCollect::Unregistry(*this);
    hoower->Deactivate();
}

void PeopleCounter::Hide() {
    render->Hide();
}

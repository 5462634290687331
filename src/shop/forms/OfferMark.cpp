/*
 * Switches between an offer's button and the mark that replaces it.
 */
#include "shop/forms/OfferMark.h"

#include "engine/scene/Node.h"
#include "engine/time/Timer.h"

COMPONENT(OfferMark, tomorrow, later, afterSmaller, taken)

void OfferMark::Show(Availability state, const Button& button) const {
    button.GetNode().SetActive(state == Availability::Now);
    GetNode().SetActive(state != Availability::Now);
    // Each reason is set on every call, so that the one shown before does not stay beside the new
    // one.
    tomorrow->SetActive(state == Availability::Tomorrow);
    later->SetActive(state == Availability::Later);
    afterSmaller->SetActive(state == Availability::AfterSmaller);
    taken->SetActive(state == Availability::Taken);
}

void OfferMark::Repeat(const Tracked& window, std::function<void()> show) {
    Timer::In(window, 1, std::move(show), std::numeric_limits<int>::max());
}

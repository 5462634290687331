/*
 * Holds one token on the token canvas, places it, turns its tail and switches it on and off. Place
 * it before Activate: registering announces it to the collectors, whose flight starts from where
 * the token is.
 */
#include "battle/tokens/SubPeopleResourceRender.h"

#include "battle/tokens/PagePoint.h"
#include "engine/core/Random.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/ui/forms/Form.h"

namespace {

// Each axis is drawn separately, so tokens fill a square: a radius of 10 can put one about 14
// away, in a corner.
Vec2 Scatter(float radius) {
    auto& random = The<Random>();
    return {random.Range(-radius, radius), random.Range(-radius, radius)};
}

} // namespace

SubPeopleResourceRender::SubPeopleResourceRender(const Ref<Node>& pattern, ::Side side, float amount,
                                                 std::string kind)
    : Side(side), Amount(amount), Kind(std::move(kind)), subPeople(Form::Create(pattern, tokenCanvas)) {}

void SubPeopleResourceRender::SetupScreen(Vec2 screenPos, float radius) {
    subPeople->SetOffset({screenPos + Scatter(radius), 0});
    subPeople->SetLocalRotation(Math::noTurn);
}

void SubPeopleResourceRender::Setup(const Node& place, float radius) {
    const Vec2 scatter = Scatter(radius);
    subPeople->SetPosition(place.Position() + Vec3(scatter.x, 0, scatter.y));
}

void SubPeopleResourceRender::Face(Vec2 direction) {
    // Measured from the x axis, so a direction of (0, 5) turns the tail by 90 degrees. A token
    // without a tail is left as it is.
    if (const auto tail = subPeople->FindBelow("Tail", Among::All))
        tail->SetLocalRotation(
            Math::AngleAxis(glm::degrees(std::atan2(direction.y, direction.x)), Math::forward));
}

void SubPeopleResourceRender::Activate() {
    ObjectCollect::Registry(*this);
    subPeople->SetActive(true);
}

void SubPeopleResourceRender::Activate(float amount) {
    // Set before registering, so that listeners already find the right amount.
    Amount = amount;
    Activate();
}

void SubPeopleResourceRender::Deactivate() {
    if (subPeople) // its canvas may go first
        subPeople->SetActive(false);
    ObjectCollect::Unregistry(*this);
}

// Without a parent the token stays where it hangs.
void SubPeopleResourceRender::SetParent(const Ref<Node>& parent) {
    if (parent)
        subPeople->SetParent(parent);
}

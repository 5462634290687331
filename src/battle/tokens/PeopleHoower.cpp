/*
 * Listens to the object registry and starts a flight for each token of its side and kind that is
 * registered. The flight moves the token to the target measured at its start, then reports the
 * amount and puts the token away. The list of flights lets Deactivate pause them, Activate resume
 * them and the destructor clear them up.
 */
#include "battle/tokens/PeopleHoower.h"

#include "battle/tokens/PagePoint.h"
#include "battle/tokens/SubPeopleResourceRender.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/time/Waits.h"
#include "engine/ui/RectTransform.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

// A pooled token goes back through its release event; any other is hidden and unregistered. A
// token that is already gone is skipped.
void PutAway(const Ref<SubPeopleResourceRender>& token) {
    if (token)
        token->IsPooling() ? token->Release() : token->Deactivate();
}

} // namespace

PeopleHoower::PeopleHoower(PeopleHoowerData given, const Ref<Node>& target)
    : Side(given.side), data(std::move(given)) {
    SetupMagnit(target);
}

PeopleHoower::PeopleHoower(PeopleHoowerData given) : Side(given.side), data(std::move(given)) {
    Vec3 point = data.positionRelativelyCamera;
    // A point at 0.8 of the height becomes 0.2 for the second side.
    if (Side == ::Side::Second)
        point.y = 1 - point.y;
    const auto camera = Camera::Main();
    // Needs a main camera, whose node becomes the parent of the magnet.
    ownMagnet = Node::Create("CounterMagnit" + EnumName(Side), camera->GetNode());
    ownMagnet->SetPosition(camera->ViewportToWorldPoint(point));
    SetupMagnit(ownMagnet);
}

PeopleHoower::~PeopleHoower() {
    for (const auto& flight : tweens)
        PutAway(flight.token);
}

void PeopleHoower::SetupMagnit(const Ref<Node>& magnit) {
    counterMagnit = magnit;
    if (magnit)
        magnitPosScreen = PagePointOf(*magnit);
}

// A rectangle moves when the window changes its shape.
Vec2 PeopleHoower::Target() {
    if (counterMagnit && counterMagnit->Get<RectTransform>())
        SetupMagnit(counterMagnit);
    return magnitPosScreen;
}

void PeopleHoower::Activate() {
    auto& onRegistry = The<ObjectCollect>().onRegistry;
    // Keeps a second Activate in a row from subscribing twice, which would start two flights for
    // one token.
    onRegistry.RemoveAllOf(*this);
    onRegistry.Add(*this, [this](Tracked& object) { OnRegistry(object); });
    for (const auto& flight : tweens)
        flight.task->Unpause();
}

void PeopleHoower::Deactivate() {
    The<ObjectCollect>().onRegistry.RemoveAllOf(*this);
    for (const auto& flight : tweens)
        flight.task->Pause();
}

void PeopleHoower::OnRegistry(Tracked& object) {
    auto* token = As<SubPeopleResourceRender>(&object);
    if (!token || token->Side != Side || token->Kind != data.kindSubPeople)
        return;
    // A flight whose token has vanished ends without removing its entry, so such entries are swept
    // out here.
    std::erase_if(tweens, [](const Flight& flight) { return !flight.token; });
    tweens.push_back({token, StartTask(Fly(token, The<Random>().Range(data.speedMin, data.speedMax)))});
}

Routine PeopleHoower::Fly(Ref<SubPeopleResourceRender> token, float seconds) {
    const Ref<Node> node = token ? token->Transform() : nullptr;
    if (!node)
        co_return;
    const Vec3 start = node->Offset(), target{Target(), 0};
    token->Face(target - start);

    // With a time of 0 the loop is skipped and the token arrives at once; with 2 seconds it ends
    // once 1.98 have been flown.
    for (float flown = 0.001f; flown < seconds * 0.99f;) {
        flown += The<Clock>().Delta();
        node->SetOffset(Math::Lerp(start, target, flown / seconds));
        co_await NextFrame();
        // The token or its node may have been destroyed while the routine waited for the frame.
        if (!token || !node)
            co_return;
    }

    // The entry goes before the token is put away; otherwise the destructor could put it away
    // again when the pool has already handed it out anew.
    std::erase_if(tweens, [&](const Flight& flight) { return flight.token == token; });
    onHooweredPeople.Raise(token->Amount, token->Side);
    PutAway(token);
}

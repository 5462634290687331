/*
 * Flies each token to the landing node in a routine of its own. When a flight ends, for whatever
 * reason, `onHoowered` is raised first and the token is released after it.
 */
#include "screens/flyins/ResourcesHoower.h"

#include "engine/core/Random.h"

namespace {

constexpr float shareThatCountsAsArrived = 0.99f;

} // namespace

void ResourcesHoower::AddResource(const Ref<ResourceRender2D>& token) {
    if (!token || !token->Transform())
        return;
    const auto flight = tweens.emplace_back(Launch(Fly(token)));
    flight->onFinished.Add(*this, [this, flight, token](bool) {
        // Finds nothing after `Deactivate`, which has emptied the list already.
        std::erase(tweens, flight);
        if (token)
            onHoowered.Raise(*token);
    });
    // The token goes back to its source even when this collector has ended.
    flight->onFinished.Add(*token, [token](bool) { token->Release(); });
}

void ResourcesHoower::Deactivate() {
    // The list is emptied first, so that a finishing flight cannot erase from the one being
    // walked.
    for (const auto& flight : std::exchange(tweens, {}))
        if (flight)
            flight->Stop();
}

Routine ResourcesHoower::Fly(Ref<ResourceRender2D> token) {
    const auto model = token ? token->Transform() : nullptr;
    if (!model)
        co_return;
    const float duration = The<Random>().Range(data.speedMin, data.speedMax);
    const Vec3 start = model->Position();
    if (!curve)
        curve.emplace(data.curveChangePos).Activate();

    // A duration of 0.4 ends the flight at about 0.396 seconds. It also ends when the landing node
    // or the picture is gone.
    for (float elapsed = 0.001f; elapsed / duration < shareThatCountsAsArrived && magnit && model;) {
        elapsed += The<Clock>().SmoothDelta();
        // The goal is read anew each frame, so `Activate` redirects flights under way.
        model->SetPosition(curve->OnTheWay(start, *magnit, elapsed / duration));
        co_await NextFrame();
    }
}

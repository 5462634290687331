/*
 * Keeps a few rays of light growing and shrinking at random places and intervals. OnEnable resets
 * the rays and starts Spawn, which launches a ShowRay routine for each new ray. A ray's active
 * flag marks it as taken, and shining remembers those in use for the next reset.
 */
#include "naval/meta/base/EffectGodRay2D.h"

#include "engine/core/Find.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/RectTransform.h"
#include "platform/time/Clock.h"

namespace Tessaron {

COMPONENT(EffectGodRay2D, minIntervalSpawn, maxIntervalSpawn, minPosX, maxPosX, minScaleX, maxScaleX,
          minScaleY, maxScaleY, minTimeShow, maxTimeShow, rays)

namespace {

constexpr Vec2 rayAtRest{0.2f};
constexpr int raysAtOnce = 3;

void SetRayHeight(Node& ray, float y) {
    auto& rect = RectTransform::Of(ray);
    rect.SetAnchoredPosition({rect.AnchoredPosition().x, y});
}

} // namespace

void EffectGodRay2D::OnEnable() {
    random = The<Random>().Fork(Id() + The<Clock>().Frame());
    // Disabling the component stops ShowRay before it can switch its ray off. Such a ray would
    // count as taken from then on, so it is freed here.
    for (const auto& ray : std::exchange(shining, {}))
        ray->SetActive(false);
    for (const auto& ray : rays) {
        SetRayHeight(*ray, 0);
        ray->SetLocalScale({rayAtRest, ray->LocalScale().z});
    }
    Run(Spawn());
}

void EffectGodRay2D::OnDisable() {
    StopRoutines();
    Tween::KillAllOf(*this);
}

Routine EffectGodRay2D::Spawn() {
    for (int i = 0; i < raysAtOnce; ++i)
        Run(ShowRay());
    for (;;) {
        co_await GameSeconds(random.Range(minIntervalSpawn, maxIntervalSpawn));
        Run(ShowRay());
    }
}

Routine EffectGodRay2D::ShowRay() {
    // The pause is slightly longer than the tween. With a life of 2 seconds, growing takes 1
    // second and shrinking starts after 1.02, so the two do not overlap.
    const float life = random.Range(minTimeShow, maxTimeShow), half = life / 2, pause = life * 0.51f;
    const auto* free = FindIf(rays, [](const auto& each) { return !each->ActiveSelf(); });
    // When all rays are in use, this launch is dropped rather than queued.
    if (!free)
        co_return;
    const Ref<Node> ray = shining.emplace_back(*free);
    ray->SetActive(true);
    SetRayHeight(*ray, random.Range(minPosX, maxPosX));
    ScaleTo(ray, {random.Range(minScaleX, maxScaleX), random.Range(minScaleY, maxScaleY)}, half);
    co_await GameSeconds(pause);
    ScaleTo(ray, rayAtRest, half);
    co_await GameSeconds(pause);
    ray->SetActive(false);
    std::erase(shining, ray);
}

void EffectGodRay2D::ScaleTo(const Ref<Node>& ray, Vec2 scale, float seconds) {
    Tween::Value(*this, ray->LocalScale(), Vec3(scale, ray->LocalScale().z), seconds,
                 [ray](Vec3 now) { ray->SetLocalScale(now); });
}

} // namespace Tessaron

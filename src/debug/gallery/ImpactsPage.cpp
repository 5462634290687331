/*
 * Tries each weapon on each target: a press casts a ray at the target along the camera's view,
 * raises the impact on the target's receiver, restarts its "hit" clip if it has a player, and logs
 * the pair.
 */
#include "debug/gallery/GalleryPage.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "foundation/impact/ReceiveImpact.h"

namespace {

/// A row for each weapon, and in it a button for each target. Rows and buttons are named as their materials.
class GalleryImpacts : public GalleryPage {
public:
    Ref<Node> targets;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    static void Strike(const std::string& weapon, Node& target);
};

COMPONENT(GalleryImpacts, targets)

void GalleryImpacts::Start() {
    for (const Node& row : Part("Weapons").Children())
        for (Node& target : targets->Children())
            row.Find(target.name)
                ->Get<Button>()
                ->onClick.Add(*this, [weapon = row.name, target = Ref(&target)] { Strike(weapon, *target); });
}

void GalleryImpacts::Strike(const std::string& weapon, Node& target) {
    const auto collider = target.Get<Collider>();
    const Vec3 direction = Camera::Main()->GetNode().Forward();
    // The ray starts three units before the target's centre, as the camera looks: with the centre
    // at depth 10 it starts at 7. value() throws without a hit, so the surface has to lie within
    // reach.
    const auto hit =
        collider->Cast({collider->WorldBounds().center - direction * 3.f, direction}, 0, 3).value();
    ImpactData impact{.direction = direction,
                      .materialObject1 = weapon,
                      .pointWorldCollision = hit.point,
                      .normalWorldCollision = hit.normal};
    target.Get<ReceiveImpact>()->onImpact.Raise(impact);
    if (const auto reactions = target.GetInChildren<ClipPlayer>())
        reactions->Restart("hit");
    // materialObject2 was left unset above and is filled in while onImpact is raised, so the
    // report has to come after it.
    GalleryLog::Report(weapon, impact.materialObject2);
}

} // namespace

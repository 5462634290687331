/*
 * Dresses a citizen to match the route and the carrying pose of his controller. Awake makes the
 * random choices that last, and LateUpdate calls Dress when route or pose differ from what was
 * last shown. It also sets the pace of the walking clip.
 */
#include "settlement/people/CitizenLook.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Node.h"
#include "settlement/people/CitizenController.h"

namespace {

/// Looks do not draw from the generator of the rules.
struct CitizenLookChance : Random {};

} // namespace

COMPONENT(CitizenLook, citizen, torso, arm, load, tapArea, freeTorsos, outfits, loads, clipSpeed, mostPace,
          sidestep)

void CitizenLook::Awake() {
    auto& chance = The<CitizenLookChance>();
    // Without a choice of torsos, the one set on the renderer serves for free time.
    freeTorso = freeTorsos.empty() ? torso->model : chance.Pick(freeTorsos);
    bareArm = arm->model;
    const Vec2 beside = chance.InsideUnitCircle() * sidestep;
    citizen->renderUnit->SetLocalPosition({beside.x, 0, beside.y / 2});
}

void CitizenLook::LateUpdate() {
    if (citizen->currentWaypointLayer != shownLayer || citizen->VariantValue != shownVariant)
        Dress();
    // Written in every frame of a walk, because the animator forgets it indoors and at every reset.
    if (const NavAgent& agent = citizen->Agent(); agent.HasPath())
        citizen->animator->SetFloat("Pace",
                                    agent.isStopped ? 0 : std::min(agent.speed / clipSpeed, mostPace));
}

void CitizenLook::Dress() {
    shownLayer = citizen->currentWaypointLayer;
    // Starts at -1, which is no pose, so the first frame dresses him.
    shownVariant = citizen->VariantValue;
    const auto outfit = std::ranges::find_if(
        outfits, [this](const Outfit& one) { return shownLayer.starts_with(one.layer); });
    const bool works = outfit != outfits.end();
    const auto pose = static_cast<size_t>(shownVariant);

    torso->model = works ? outfit->torso : freeTorso;
    arm->model = works && pose == 0 && !outfit->toolArm.empty() ? outfit->toolArm : bareArm;
    // Pose 2 shows the second entry, at index 1. A pose beyond the list makes at() throw.
    load->model = pose > 0 ? loads.at(pose - 1) : ModelName();
    tapArea->SetEnabled(works);
}

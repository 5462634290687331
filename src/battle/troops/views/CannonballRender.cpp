/*
 * Moves a missile along its straight flight, while `FlightArc` lifts and tilts only the model
 * below it.
 */
#include "battle/troops/views/CannonballRender.h"

#include "engine/render/drawables/Livery.h"

COMPONENT(FlightArc, model, rise, landsEarly)

void FlightArc::Show(float flown, float distance) const {
    // The lower bound keeps the division sound when `SetState` passes a distance of 0.
    const float length = std::max(distance - landsEarly, landsEarly);
    const float share = flown / length;
    // A parabola, 0 at both ends: with a rise of 0.25 and a length of 10, it is 2.5 high at a
    // flown 5.
    model->SetLocalPosition(Math::up * (4 * rise * length * share * (1 - share)));
    // The slope of that parabola: at 0.25 the nose starts 45 degrees up, is level halfway and ends
    // 45 degrees down.
    model->SetLocalRotation(Math::LookRotation({0, 4 * rise * (1 - 2 * share), 1}));
}

void CannonballRender::SetState(Vec3 startPoint, Vec3 direction) {
    ShotRender::SetState(startPoint, direction);
    arc = node->Get<FlightArc>();
    if (arc)
        arc->Show(0, 0);
    Show();
}

void CannonballRender::Show() const {
    if (node)
        node->SetActive(true);
}

void CannonballRender::Hide() const {
    if (node)
        node->SetActive(false);
}

void CannonballRender::FlyTo(Vec3 position, float flown, float distance) const {
    node->LookAt(position);
    node->SetPosition(position);
    if (arc)
        arc->Show(flown, distance);
}

void CannonballRender::TakeColorsOf(const Node& shooter) const {
    const auto worn = shooter.GetInParents<Livery>();
    const auto own = node->Get<Livery>();
    if (worn && own && !worn->side.empty() && own->side != worn->side)
        own->SetSide(worn->side);
}

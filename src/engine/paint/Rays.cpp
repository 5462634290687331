/*
 * Draws the fan centred on its area with half the area's width as radius, at an angle computed
 * anew from the clock in each picture.
 */
#include "engine/paint/Rays.h"

#include "engine/data/ColorNames.h"
#include "engine/paint/painter/Painter.h"

COMPONENT_AFTER(Rays, Paintable, count, degreesPerSecond)

Rays::Rays() {
    color = Colors::rays;
}

void Rays::Paint(Painter& painter, const Brush& brush, const Rect& area) {
    // Wrapped while still a double, so a long run loses no precision in the float. At 8 degrees
    // per second, 50 seconds give 400, drawn as 40.
    const double turn = std::fmod(The<Clock>().Now(Clock::Kind::Unscaled) * degreesPerSecond, 360);
    painter.Rays(brush.Moved(area.Center()), area.Size().x / 2, count, float(turn));
}

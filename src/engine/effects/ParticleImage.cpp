#include "engine/effects/ParticleImage.h"

#include "engine/data/DataFolder.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/paint/painter/Painter.h"
#include "engine/scene/Node.h"

REGISTER_COMPONENT(ParticleImage);

void ParticleImage::Check() const {
    if (!GetNode().Get<ParticleSystem>())
        throw DataError("expected a ParticleSystem beside the ParticleImage");
}

void ParticleImage::Paint(Painter& painter, const Brush& brush, const Rect& area) {
    const auto system = GetNode().Get<ParticleSystem>();
    // All are painted at one size and scaled by the brush, so that a drawing is made only once.
    const float largest = std::max({system->style.size.x, system->style.size.y, 1.f});
    system->EachLook([&](const ParticleLook& look) {
        const auto onPage = [&](Vec3 axis) {
            const Vec3 turned = look.rotation * axis * (look.size / largest);
            return brush.axisX * turned.x + brush.axisY * turned.y;
        };
        Brush own = brush.Moved(area.Center() + Vec2(look.position.x, -look.position.y));
        own.axisX = onPage(Math::right);
        own.axisY = onPage(Math::up);
        own.tint = brush.tint * look.color;
        if (look.size > 0)
            Image::Paint(painter, own, Rect::Around(Vec2(0), Vec2(largest)));
    });
}

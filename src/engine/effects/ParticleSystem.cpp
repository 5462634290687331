#include "engine/effects/ParticleSystem.h"

#include "engine/render/DrawList.h"
#include "engine/scene/Node.h"

REGISTER_COMPONENT(ParticleSystem);

namespace {

/// Gives every emission a generator of its own, the same in every run.
struct ParticleSeeds {
    uint64_t last = 0;

    Random Next() { return Random(++last); }
};

} // namespace

void ParticleSystem::Fields(FieldVisitor& v) {
    v.All("model, material, autoplay, delay, burst, rate, duration, loop, aimed, follows, towardsViewer, "
          "unscaled",
          model, material, autoplay, delay, burst, rate, duration, loop, aimed, follows, towardsViewer,
          unscaled);
    style.Fields(v);
}

void ParticleSystem::OnEnable() {
    Drawable::OnEnable();
    if (autoplay)
        Play(false);
}

void ParticleSystem::OnDisable() {
    Drawable::OnDisable();
    particles.clear();
    emitting = paused = false;
}

void ParticleSystem::WithChildren(bool withChildren, const std::function<void(ParticleSystem&)>& change) {
    const auto apply = [&](ParticleSystem& system) {
        system.CatchUpWithClock();
        change(system);
    };
    if (!withChildren)
        return apply(*this);
    for (const auto& system : GetNode().GetAllInChildren<ParticleSystem>())
        apply(*system);
}

void ParticleSystem::StartEmission() {
    seeds = The<ParticleSeeds>().Next();
    started = now;
    emitting = true;
}

void ParticleSystem::Play(bool withChildren) {
    WithChildren(withChildren, [](ParticleSystem& system) {
        const bool goesOn = std::exchange(system.paused, false) && !system.particles.empty();
        if (!goesOn && !system.emitting && system.GetNode().ActiveInHierarchy())
            system.StartEmission();
    });
}

void ParticleSystem::Stop(bool withChildren) {
    WithChildren(withChildren, [](ParticleSystem& system) { system.emitting = system.paused = false; });
}

void ParticleSystem::Pause(bool withChildren) {
    WithChildren(withChildren, [](ParticleSystem& system) { system.paused = true; });
}

void ParticleSystem::Clear(bool withChildren) {
    WithChildren(withChildren, [](ParticleSystem& system) { system.particles.clear(); });
}

void ParticleSystem::Simulate(float seconds, bool withChildren, bool restart) {
    WithChildren(withChildren, [&](ParticleSystem& system) {
        if (restart)
            system.particles.clear();
        if (restart || (!system.emitting && system.particles.empty()))
            system.StartEmission();
        system.Advance(seconds);
        system.paused = true;
    });
}

void ParticleSystem::Emit(int count) {
    CatchUpWithClock();
    while (count-- > 0)
        AddParticle(now, The<ParticleSeeds>().Next());
}

void ParticleSystem::SetTime(float seconds) {
    CatchUpWithClock();
    started = now - seconds;
}

bool ParticleSystem::IsPlaying() {
    return (IsEmitting() || !particles.empty()) && !paused;
}

bool ParticleSystem::IsEmitting() {
    CatchUpWithClock();
    return emitting;
}

int ParticleSystem::ParticleCount() {
    CatchUpWithClock();
    return static_cast<int>(particles.size());
}

void ParticleSystem::CatchUpWithClock() {
    const double clock = The<Clock>().Now(unscaled ? Clock::Kind::Unscaled : Clock::Kind::Game);
    const double passed = clock - std::exchange(lastClock, clock);
    if (!paused)
        Advance(passed);
}

// Each particle depends on its number alone, so one long step ends like many short ones.
void ParticleSystem::Advance(double seconds) {
    if (seconds <= 0)
        return;
    const double first = started + delay, from = now - first;
    now += seconds;
    const double to = now - first;
    if (emitting) {
        for (int i = 0; from <= 0 && to > 0 && i < burst; ++i)
            AddParticle(first, seeds.Fork(-1 - i));
        const double oldest = std::max({from, to - std::max(style.life.x, style.life.y), 0.0});
        const double last = loop ? to : std::min<double>(to, duration);
        for (double number = std::ceil(oldest * rate); number < last * rate; ++number)
            AddParticle(first + number / rate, seeds.Fork(static_cast<int64_t>(number)));
        emitting = loop || to <= duration;
    }
    std::erase_if(particles,
                  [this](const Particle& particle) { return now >= particle.born + particle.life; });
}

void ParticleSystem::AddParticle(double born, Random dice) {
    const float life = std::max(dice.Range(style.life.x, style.life.y), 0.001f);
    particles.push_back(
        {born, life, dice, GetNode().Position(), aimed ? GetNode().Rotation() : Math::noTurn});
}

ParticleLook ParticleSystem::LookOf(const Particle& particle) const {
    return style.LookAt(particle.dice, static_cast<float>(now - particle.born), particle.life, particle.aim);
}

void ParticleSystem::EachLook(const std::function<void(const ParticleLook&)>& show) {
    CatchUpWithClock();
    for (const auto& particle : particles)
        show(LookOf(particle));
}

void ParticleSystem::Submit(DrawList& list) {
    CatchUpWithClock();
    if (particles.empty() || model.empty())
        return;
    const Model& shown = The<Models>().Get(model);
    const Viewpoint& view = list.View();
    const float scale = std::abs(GetNode().LossyScale().y);
    for (const auto& particle : particles) {
        const auto look = LookOf(particle);
        const float size = look.size * scale;
        Vec3 position = (follows ? GetNode().Position() : particle.origin) + look.position * scale;
        if (style.lands)
            position.y = std::max(position.y, shown.mesh.bounds.extents.y * size);
        position += Math::Normalized(view.position - position) * towardsViewer;
        const bool facesViewer = style.facing == ParticleStyle::Facing::Viewer;
        if (size > 0)
            list.Add(shown,
                     Math::Compose(position, facesViewer ? view.rotation * look.rotation : look.rotation,
                                   Vec3(size)),
                     {.tint = Pack(look.color)}, material ? &*material : nullptr);
    }
}

#pragma once

#include "engine/effects/ParticleStyle.h"
#include "engine/models/Models.h"
#include "engine/render/Drawable.h"
#include "engine/render/Material.h"

/// Emits solid pieces, each a copy of a model. It catches up with the clock only when it is drawn or asked,
/// so it costs nothing while nobody looks, and it leaves the rules' random generator alone.
/// Switching the node off ends all particles.
class ParticleSystem : public Drawable {
public:
    ModelName model;
    std::optional<Material> material;
    bool autoplay = true; ///< Plays whenever the node is switched on.
    float delay = 0;
    int burst = 0;  ///< Particles at once, at the start.
    float rate = 0; ///< Particles a second, for `duration` or, in a loop, until it is stopped.
    float duration = 0;
    bool loop = false;
    bool aimed = false;      ///< Whether the node's rotation turns their start.
    bool follows = false;    ///< Whether they move with the node, or stay behind.
    float towardsViewer = 0; ///< Draws them that much nearer, out of whatever was hit.
    bool unscaled = false;
    ParticleStyle style;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;
    void Submit(DrawList& list) override;

    /// Goes on after a pause; else starts to emit, unless it is at it.
    void Play(bool withChildren = true);
    /// Ends the emission; the particles live on.
    void Stop(bool withChildren = true);
    void Pause(bool withChildren = true);
    void Clear(bool withChildren = true);
    /// Runs that many seconds at once and pauses.
    void Simulate(float seconds, bool withChildren = true, bool restart = true);
    void Emit(int count);

    /// Sets the seconds since the start of the emission, and changes no particle.
    void SetTime(float seconds);
    /// Not paused, and emitting or with particles alive.
    bool IsPlaying();
    bool IsEmitting();
    int ParticleCount();

    /// Shows each particle as it is now, in the node's own units, for those who draw them otherwise.
    void EachLook(const std::function<void(const ParticleLook&)>& show);

private:
    struct Particle {
        double born;
        float life;
        Random dice;
        Vec3 origin;
        Quat aim;
    };

    void WithChildren(bool withChildren, const std::function<void(ParticleSystem&)>& change);
    void StartEmission();
    void CatchUpWithClock();
    void Advance(double seconds);
    void AddParticle(double born, Random dice);
    ParticleLook LookOf(const Particle& particle) const;

    std::vector<Particle> particles;
    Random seeds;
    double lastClock = 0;
    double now = 0;     ///< Its own time, which stands still in a pause.
    double started = 0; ///< Of the emission.
    bool emitting = false;
    bool paused = false;
};

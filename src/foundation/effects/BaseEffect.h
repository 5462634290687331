#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/effects/IEffect.h"
#include "foundation/scene/DestroyNotificator.h"

/// What all kinds of effect share: a node, a delay, a life time and a parent to watch.
class BaseEffect : public IEffect {
public:
    std::string Name() const override { return Settings() ? Settings()->Name() : ""; }
    Ref<Node> Root() const override { return object; }
    bool IsPlaying() const override { return playing; }
    bool IsDestroyed() const override { return destroyed; }

    void Update() override {}
    void Execute(Vec3, Quat) override {}
    void Execute(const Ref<Node>&) override {}
    void Execute(const std::string&) override {}
    /// Throws where the kind cannot stand alone.
    void Execute() override;
    void Pause() override {}
    void Resume() override {}
    void SetParent(const Ref<Node>&) override {}
    void Attach(const Ref<Node>& parent) override { AttachKeeping(parent, Keep::World); }

    void Stop() override;
    void Release() override;
    void Destroy() override;

protected:
    /// Takes a copy of the template or else the anchor itself as its node, and switches that off.
    void TakeObject(const Ref<Node>& objectTemplate, const Ref<Node>& anchor);
    void PlaceAt(Vec3 pos, Quat rot) const;
    void PlaceAtParent() const;
    void AttachKeeping(const Ref<Node>& parent, Keep keep);

    /// True where the delay begins now; at its end comes `Execute()`.
    bool WaitsOut(float delay);
    /// An earlier one runs on.
    void StartLifeTimer(float lifeTime);

    /// The steps of `Release`, for a kind that orders them otherwise.
    void BeginRelease();
    void AnnounceRelease();
    void Unwatch();

    Ref<Node> object;
    Ref<DestroyNotificator> parentDestroyNotificator;
    bool playing = false;

private:
    OwnNode ownCopy;
    Timer releaseTimer, executeTimer;
    bool delayCompleted = false;
    bool destroyed = false;
};

/// What the records of the simple kinds share.
struct EffectRecord : IEffectSettings {
    std::string name;
    float lifeTime = 0; ///< Without one it plays until it is stopped.
    float delay = 0;
    bool useTargetAttach = false;

    FIELDS(name, lifeTime, delay, useTargetAttach)

    std::string Name() const override { return name; }
    bool UseTargetAttach() const override { return useTargetAttach; }

protected:
    ~EffectRecord() = default;
};

/// An effect with its own copy of a record, so that it may outlive the component that held that.
template <class Record> class EffectOf : public BaseEffect {
public:
    explicit EffectOf(const Record& settings) : settings(settings) {}

    const IEffectSettings* Settings() const override { return &settings; }

protected:
    Record settings;
};

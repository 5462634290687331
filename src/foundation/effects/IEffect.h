#pragma once

#include "engine/core/Math.h"
#include "foundation/pool/IPoolObject.h"

#include <string>

class IEffect;

/// Describes an effect.
class IEffectSettings {
public:
    virtual std::string Name() const = 0;
    [[nodiscard]] virtual Owned<IEffect> CreateEffect() const = 0;
    /// Whether the effect attaches itself to the parent that it is executed under.
    virtual bool UseTargetAttach() const = 0;
    virtual bool DontUsedPooling() const = 0;

protected:
    ~IEffectSettings() = default;
};

/// A short piece of presentation, made once and executed whenever its occasion comes. Letting go of it takes
/// away the nodes that it put up itself; `Destroy` also destroys those that it found in the scene.
class IEffect : public Tracked, public IPoolObject {
public:
    /// When its life time is over, its parent is destroyed or its owner releases it.
    Event<IEffect&> onReleased;

    virtual std::string Name() const = 0;
    /// Null for a kind without a node.
    virtual Ref<Node> Root() const = 0;
    /// Null once they have gone with their component.
    virtual const IEffectSettings* Settings() const = 0;

    virtual void Update() = 0;
    virtual void Execute(Vec3 pos, Quat rot) = 0;
    virtual void Execute(const Ref<Node>& parent) = 0;
    /// Only those parts of a compound that have this name.
    virtual void Execute(const std::string& filtreNameEffect) = 0;
    /// Where it is.
    virtual void Execute() = 0;
    virtual void Pause() = 0;
    virtual void Resume() = 0;
    /// Ends it and tells nobody.
    virtual void Stop() = 0;
    /// Ends it and tells everybody.
    virtual void Release() = 0;
    virtual void Destroy() = 0;
    /// Moves it under that node, whose end then releases it.
    virtual void Attach(const Ref<Node>& parent) = 0;

    virtual bool IsPlaying() const = 0;
    virtual bool IsDestroyed() const = 0;
};

#pragma once

#include "engine/time/RoutineTask.h"
#include "foundation/entity/Entity.h"

/// A part of an `Entity`. It finds its siblings by type and may run a step every frame.
class ComponentEntity : public Tracked {
public:
    /// The steps go on while this holds.
    bool IsUpdate = true;

    /// Null for a component on its own, and after `Destroy`.
    const Ref<Entity>& GetEntity() const { return entity; }
    /// Only the link to the siblings; `Entity::Add` makes a component one of them.
    void SetEntity(Ref<Entity> siblings) { entity = std::move(siblings); }

    template <class T> Ref<T> FindComp() const { return entity ? entity->FindComp<T>() : nullptr; }
    template <class T> bool IComp() const { return entity && entity->IsComp<T>(); }

    /// Calls `update` from the next frame on, with a pause of `wait` between calls. After `Stop` it never
    /// does.
    void Run(std::function<void()> update);
    void Stop();

    /// Stops, and leaves its entity, which ends it. One that overrides this calls the base last.
    virtual void Destroy();

protected:
    /// Game seconds.
    float wait = 0;

    void RunEvery(float pause, std::function<void()> update);

private:
    Routine Repeat(float pause, std::function<void()> update);

    Ref<Entity> entity;
    std::vector<Task> steps;
};

/// The base of a concrete component `T`, whose step is handed the component: `class Oar :
/// ComponentEntityOf<Oar>`.
template <class T> class ComponentEntityOf : public ComponentEntity {
public:
    /// Calls `update` every frame from the next on, also after a `Stop`. `Run(&Oar::Row)` names a member.
    Ref<T> Run(std::function<void(T&)> update = {}) {
        IsUpdate = true;
        if (update)
            RunEvery(0, [this, update = std::move(update)] { update(Self()); });
        return Self();
    }

    /// This component if its entity has an `S`, else null.
    template <class S> Ref<T> IsComp() { return IComp<S>() ? &Self() : nullptr; }

private:
    T& Self() { return static_cast<T&>(*this); }
};

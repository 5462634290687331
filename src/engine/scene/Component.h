#pragma once

#include "engine/core/Globals.h"
#include "engine/fields/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/RoutineTask.h"
#include "engine/time/Timer.h"

#include <any>

class Arranger;
struct ComponentType;

/// A piece of behaviour or of settings on a node. Its callbacks are public; a call that throws is logged.
class Component : public SceneObject {
public:
    virtual void Fields(FieldVisitor&) {}
    /// Throws `DataError` where fields contradict each other; called when a data file has set them all.
    virtual void Check() const {}

    /// Once, when the node is first active; also for a component that is not enabled.
    virtual void Awake() {}
    virtual void OnEnable() {}
    /// Once, before its first `Update`, `LateUpdate` and picture; never inside the call that enabled it.
    virtual void Start() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void OnDisable() {}
    /// Only after an `Awake`.
    virtual void OnDestroy() {}
    /// The node's place in the world has changed since it was last read. Take a note, and change nothing.
    virtual void OnMoved() {}

    Node& GetNode() const { return *node; }
    const ComponentType& Type() const { return *type; }

    bool Enabled() const { return enabled; }
    void SetEnabled(bool on);
    /// Between `OnEnable` and `OnDisable`.
    bool IsLive() const { return live; }
    /// Takes this component off its node.
    void Destroy();

    /// Takes the routine's first step at once; it ends when the node is switched off or the component
    /// destroyed. On a node that is off nothing runs.
    Ref<RoutineTask> Run(Routine routine);
    /// From inside one of them, that one runs on to its next wait.
    void StopRoutines() { routines.clear(); }

    /// Takes the messages of that name which are sent to the node.
    void Answer(std::string message, std::function<void(const std::any& argument)> handler);
    void Answer(std::string message, std::function<void()> handler);

    std::string Describe() const override;

private:
    friend class Node;
    friend class Cloner;
    friend class Updates;

    void CatchUp();
    void SayFarewell();

    Node* node = nullptr;
    const ComponentType* type = nullptr;
    std::vector<Task> routines;
    int updateSlot = -1;
    int lateSlot = -1;
    bool enabled = true;
    bool awake = false;
    bool live = false;
    bool started = false;
    bool dying = false;
};

/// What the engine knows about a class of components.
struct ComponentType {
    Component* (*create)(); ///< Null for one that only code can make.
    size_t bytes;
    bool starts, updates, lateUpdates, watchesMoves, arranges;

    template <class T> static const ComponentType& Of() {
        using Inherited = void (Component::*)();
        static constexpr ComponentType type{Creator<T>(),
                                            sizeof(T),
                                            !std::is_same_v<decltype(&T::Start), Inherited>,
                                            !std::is_same_v<decltype(&T::Update), Inherited>,
                                            !std::is_same_v<decltype(&T::LateUpdate), Inherited>,
                                            !std::is_same_v<decltype(&T::OnMoved), Inherited>,
                                            std::is_convertible_v<T*, Arranger*>};
        return type;
    }

    /// By the short name or, where two classes share that, the qualified one. Throws `DataError`.
    static const ComponentType& Named(const std::string& name);
    static bool Register(const ComponentType& type, const std::type_info& info);

    /// The types whose fields data files write as keys of the node itself.
    static std::vector<const ComponentType*>& NodeKeyed();

private:
    template <class T> static constexpr Component* (*Creator())() {
        if constexpr (std::is_default_constructible_v<T>)
            return []() -> Component* { return new T(); };
        else
            return nullptr;
    }
};

#define COMPONENT_JOIN_(a, b) a##b
#define COMPONENT_ONCE_(number) [[maybe_unused]] static const bool COMPONENT_JOIN_(registered, number)

/// In the `.cpp`: defines `Fields` from the list of members and makes the class known to data files.
#define COMPONENT(Class, ...) COMPONENT_AFTER(Class, Component, __VA_ARGS__)

/// The same for a component that has the fields of `Base` first.
#define COMPONENT_AFTER(Class, Base, ...)                                                                    \
    void Class::Fields(FieldVisitor& v) {                                                                    \
        Base::Fields(v);                                                                                     \
        v.All(#__VA_ARGS__ __VA_OPT__(, ) __VA_ARGS__);                                                      \
    }                                                                                                        \
    REGISTER_COMPONENT(Class);

/// For a component with no fields of its own, or with a `Fields` written by hand.
#define REGISTER_COMPONENT(Class)                                                                            \
    COMPONENT_ONCE_(__COUNTER__) = ComponentType::Register(ComponentType::Of<Class>(), typeid(Class))

/// Lets data files write the fields of this component as keys of the node, which then gets one.
#define NODE_KEYS(Class)                                                                                     \
    COMPONENT_ONCE_(__COUNTER__) = ComponentType::NodeKeyed().emplace_back(&ComponentType::Of<Class>())

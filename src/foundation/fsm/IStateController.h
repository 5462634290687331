#pragma once

#include "engine/core/Owned.h"

#include <typeinfo>

class StateBase;

/// A state on its way into a machine: one that the machine is to own, or one that its maker keeps.
struct GivenState {
    template <class T> GivenState(Owned<T>&& given) : state(given), owned(std::move(given)) {}
    template <class T> GivenState(const Owned<T>& kept) : state(kept) {}
    template <class T> GivenState(const Ref<T>& kept) : state(kept) {}

    Ref<StateBase> state;
    Owned<StateBase> owned;
};

/// Keeps states and switches between them by their exact type. Switching to the type of the current state
/// does nothing; switching to one that was never added throws and changes nothing.
class IStateController {
public:
    /// Null before the first switch.
    virtual Ref<StateBase> State() const = 0;
    virtual void AddState(GivenState state) = 0;

    /// Leaves the current state, enters the first that was added of that type, and answers it.
    template <class T> Ref<T> SetState() { return Switch(typeid(T), Farewell::Leave).template As<T>(); }
    /// The same; `like` only names the type.
    virtual void SetState(const StateBase& like) = 0;
    /// The current state is told nothing.
    template <class T> void SetUpState() { Switch(typeid(T), Farewell::None); }
    /// The current state is told `OnLeaveDown`.
    template <class T> void SetDownState() { Switch(typeid(T), Farewell::LeaveDown); }

    virtual void RunCommand(uint8_t command) = 0;
    virtual void Update() = 0;

protected:
    enum class Farewell { Leave, LeaveDown, None };

    ~IStateController() = default;

    virtual Ref<StateBase> Switch(const std::type_info& type, Farewell farewell) = 0;
};

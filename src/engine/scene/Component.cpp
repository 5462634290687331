/*
 * Leads a component through its life and finds component types by name. Switching the component or
 * its node ends in `CatchUp`, which compares the calls already made with how things stand and
 * makes those that are due. `SayFarewell` takes the same way with `dying` set, so a live component
 * gets its `OnDisable` before its `OnDestroy`.
 */
#include "engine/scene/Component.h"

#include "engine/data/DataFolder.h"
#include "engine/scene/Node.h"
#include "engine/scene/Updates.h"

#include <unordered_map>

namespace {

/// A short name that two classes share maps to null.
std::unordered_map<std::string, const ComponentType*>& TypesByName() {
    // Types register while static variables are being set up, in no fixed order between source
    // files, so the map has to come into being at its first use.
    static std::unordered_map<std::string, const ComponentType*> types;
    return types;
}

} // namespace

bool ComponentType::Register(const ComponentType& type, const std::type_info& info) {
    const auto name = TypeName(info);
    const size_t scope = name.rfind(':');
    if (scope != std::string::npos) {
        // A class `game::Door` is entered as "Door" and as "::game::Door". When `ui::Door`
        // follows, "Door" becomes null and the two long names stay.
        const auto shortName = name.substr(scope + 1);
        const auto [entry, isNew] = TypesByName().try_emplace(shortName, &type);
        if (!isNew)
            entry->second = nullptr;
    }
    TypesByName()["::" + name] = &type;
    return true;
}

const ComponentType& ComponentType::Named(const std::string& name) {
    // The full name is tried first, so a class outside any namespace wins over the short name of
    // another.
    auto found = TypesByName().find("::" + name);
    if (found == TypesByName().end())
        found = TypesByName().find(name);
    if (found == TypesByName().end() || (found->second && !found->second->create))
        throw DataError("there is no component \"" + name + "\"");
    if (!found->second)
        throw DataError("several components are called \"" + name +
                        "\"; expected the name with its namespace");
    return *found->second;
}

std::vector<const ComponentType*>& ComponentType::NodeKeyed() {
    static std::vector<const ComponentType*> types;
    return types;
}

void Component::SetEnabled(bool on) {
    enabled = on;
    CatchUp();
}

// Every callback may switch or destroy anything, so each step asks afresh how things stand.
void Component::CatchUp() {
    const auto nodeIsOn = [this] { return !dying && node->ActiveInHierarchy(); };
    if (!awake && nodeIsOn()) {
        awake = true;
        Guarded(*this, [this] { Awake(); });
    }
    // Routines depend on the node alone: a component that is merely disabled keeps them running.
    if (!nodeIsOn())
        StopRoutines();
    if (live == (enabled && nodeIsOn()))
        return;

    // Flipped ahead of the callback, so that a `SetEnabled` from inside it does not make the same
    // call twice.
    live = !live;
    if (live) {
        The<Updates>().Join(*this);
        Guarded(*this, [this] { OnEnable(); });
    } else {
        The<Updates>().Leave(*this);
        Guarded(*this, [this] { OnDisable(); });
    }
}

// `OnDisable` may bring it here a second time, and then that call is the last before it is buried.
void Component::SayFarewell() {
    dying = true;
    CatchUp();
    if (std::exchange(awake, false))
        Guarded(*this, [this] { OnDestroy(); });
    EndParts(type->bytes);
}

void Component::Destroy() {
    SayFarewell();
    // A callback may have called `Destroy` itself, and then the inner call has done the rest.
    if (Ended())
        return;
    std::erase(node->components, this);
    if (node->arranger == this)
        node->arranger = nullptr;
    node->ContentChanged();
    Bury(this);
}

Ref<RoutineTask> Component::Run(Routine routine) {
    if (dying || !node->ActiveInHierarchy())
        return {};
    std::erase_if(routines, [](const Task& task) { return task->Finished(); });
    // The first step may start or stop routines and so move or empty the vector; hence a `Ref` and
    // not a reference into it.
    const Ref<RoutineTask> task = routines.emplace_back(Make<RoutineTask>(std::move(routine), false));
    task->StartNow();
    return task;
}

void Component::Answer(std::string message, std::function<void(const std::any&)> handler) {
    node->onMessage.Add(*this, [message, handler](std::string_view sent, const std::any& argument) {
        if (sent == message)
            handler(argument);
    });
}

void Component::Answer(std::string message, std::function<void()> handler) {
    Answer(std::move(message), [handler](const std::any&) { handler(); });
}

std::string Component::Describe() const {
    return Tracked::Describe() + " on " + node->Path();
}

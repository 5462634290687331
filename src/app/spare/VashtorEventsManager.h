/*
 * Relays an action by name through one of two events, chosen by whether data came with it.
 */
#pragma once

#include "engine/core/Event.h"
#include "engine/core/Globals.h"

#include <any>

/// Passes named actions on to whoever listens at `The<VashtorEventsManager>()`.
class VashtorEventsManager {
public:
    Event<const std::string&> onCallEvent;
    Event<const std::string&, const std::any&> onCallEventWithData;

    static void AddAction(const std::string& action, const std::any& data = {}) {
        const auto& relay = The<VashtorEventsManager>();
        // Only one event is raised, so a listener for plain actions does not hear those with data.
        data.has_value() ? relay.onCallEventWithData.Raise(action, data) : relay.onCallEvent.Raise(action);
    }
};

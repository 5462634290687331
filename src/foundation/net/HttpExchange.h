#pragma once

#include "engine/core/Event.h"
#include "foundation/net/TimeoutWWW.h"

/// What all requests tell about the connection.
struct ConnectionHooks {
    /// With the error text: when a single try fails, or a repeated request from its sixth failure on.
    Event<const std::string&> noConnect;
    /// With the answer, after every request that got one.
    Event<const std::string&> okConnect;
};

/// One request from its first try to its end.
struct HttpExchange {
    struct Timeouts {
        float first = TimeoutWWW::never;
        float repeats = TimeoutWWW::never;
    };

    WebRequest request;
    Timeouts timeouts;
    /// Hands the answer on; false when it is not of the expected form.
    std::function<bool(const std::string&)> deliver;
    std::function<void(const std::string&)> onError;
    bool repeat = false;
    /// For the log.
    std::string controller, method;
};

/// Waits for the first try, repeats it where the exchange says so, and ends in one of its two callbacks.
/// A request without an address belongs to a feature that is switched off: it fails once, and quietly.
Routine WaitForRequest(TimeoutWWW www, HttpExchange exchange);

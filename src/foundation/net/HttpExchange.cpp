/*
 * Carries a request through its tries to a single end. `WaitForRequest` awaits each try, passes an
 * answer to `Succeed`, and otherwise aborts, reports, pauses and sends the next. The global
 * `ConnectionHooks` hear of it besides the exchange's own callbacks.
 */
#include "foundation/net/HttpExchange.h"

#include "engine/time/Waits.h"
#include "foundation/log/Log.h"

namespace {

constexpr int mostTries = 1000;
constexpr int reportedFailures = 3;
constexpr int patientFailures = 5;
constexpr double secondsBetweenTries = 2;

void Fail(const HttpExchange& exchange, const std::string& error) {
    if (exchange.onError)
        exchange.onError(error);
}

void Succeed(const HttpExchange& exchange, const WebAnswer& answer) {
    // Without a `deliver` the answer counts as accepted. A refused one still raises `okConnect`
    // below, since the server did answer.
    if (exchange.deliver && !exchange.deliver(answer.body))
        Fail(exchange, "The answer is not of the expected form");
    // Not the answer itself: it may be a whole profile, and the log goes into error reports.
    Log::Info(fmt::format("WWW Ok! controller = {} method = {} : status {}, {} bytes", exchange.controller,
                          exchange.method, answer.status, answer.body.size()));
    The<ConnectionHooks>().okConnect.Raise(answer.body);
}

} // namespace

// Both parameters are taken by value, so that they live in the coroutine across its waits.
Routine WaitForRequest(TimeoutWWW www, HttpExchange exchange) {
    if (!Url::IsWeb(exchange.request.url))
        co_return Fail(exchange, "No address is set");
    // The query may hold a password.
    const std::string shownUrl = Url::ForLog(exchange.request.url);
    Log::Info(shownUrl);
    for (int tries = 1;; ++tries) {
        co_await www;
        if (www.Succeeded())
            co_return Succeed(exchange, www.Call()->Answer());

        // Empty when the try merely ran out of time.
        const std::string error = www.Call()->Answer().error;
        www.Call()->Abort();
        // A repeated request stays silent for failures 1 to 5 and raises this from the 6th on.
        if (!exchange.repeat || tries > patientFailures)
            The<ConnectionHooks>().noConnect.Raise(error);
        if (!exchange.repeat || tries == mostTries)
            co_return Fail(exchange, error);
        if (tries <= reportedFailures)
            Log::AddResponseError(fmt::format("url = {}  error = {}", shownUrl, error));
        co_await GameSeconds(secondsBetweenTries);
        // Making the new try also sends it, so this has to come after the pause.
        www = TimeoutWWW(exchange.request, exchange.timeouts.repeats);
    }
}

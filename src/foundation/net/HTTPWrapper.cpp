/*
 * Builds HTTP requests from an address and named fields, and hands the converted answers to
 * callbacks. Some calls return a routine that sends once it is run, others send at once; both go
 * through `Start`, which launches the exchange and notes it in `underWay`. Copies of a wrapper
 * share that list, so `Dispose` on one reaches the requests of all.
 */
#include "foundation/net/HTTPWrapper.h"

#include "engine/core/Strings.h"
#include "foundation/log/Log.h"
#include "platform/images/DecodePicture.h"

namespace {

bool LooksLikeJson(const std::string& value) {
    // Looks at the first character only, so a value with a leading space counts as plain.
    return value.starts_with('{') || value.starts_with('[');
}

std::string WithoutQuotes(const std::string& answer) {
    const size_t first = answer.find_first_not_of('"');
    // Strips every quote at both ends and keeps those inside. For `"ab"` the text starts at 1 and
    // its last letter is at 2, so 2 + 1 - 1 = 2 characters remain. Nothing but quotes gives an
    // empty text.
    return first == answer.npos ? "" : answer.substr(first, answer.find_last_not_of('"') + 1 - first);
}

std::optional<bool> ParseBool(const std::string& answer) {
    const auto word = Strings::ToLower(Strings::Trim(answer));
    // Any other word gives no value, so the response callback is not called and the delivery
    // reports failure.
    return word == "true" || word == "false" ? std::optional(word == "true") : std::nullopt;
}

} // namespace

// `url` reads both parameters before they are moved from, because it is declared ahead of
// `controller` and `method`; members are initialised in the order of their declaration.
HTTPWrapper::HTTPWrapper(const std::string& host, std::string controller, std::string method, bool repeat)
    : url(host + "/api/" + controller + "/" + method), controller(std::move(controller)),
      method(std::move(method)), repeat(repeat) {}

HTTPWrapper& HTTPWrapper::AddBody(std::string key, std::string data) {
    if (std::ranges::count(body, key, &Url::Pairs::value_type::first))
        throw std::invalid_argument("the request has a field \"" + key + "\" already");
    body.emplace_back(std::move(key), std::move(data));
    return *this;
}

void HTTPWrapper::Dispose() const {
    // Empties the shared list before the first abort, so a request started meanwhile cannot
    // disturb this loop.
    for (const auto& started : std::exchange(*underWay, {})) {
        started.firstTry->Abort();
        if (started.task)
            started.task->Stop();
    }
}

template <> Routine HTTPWrapper::GET<std::string>(Response<std::string> response, OnError onError) const {
    return Send({{Query(Fields::Plain)}, {5, 3}, Converting<std::string>(response, WithoutQuotes), onError});
}

template <> Routine HTTPWrapper::GET<int>(Response<int> response, OnError onError) const {
    return Send({{Query(Fields::Plain)}, {10, 10}, Converting<int>(response, Strings::ParseInt), onError});
}

template <> Routine HTTPWrapper::GET<bool>(Response<bool> response, OnError onError) const {
    return Send({{Query(Fields::Plain)}, {}, Converting<bool>(response, ParseBool), onError});
}

std::shared_ptr<WebCall> HTTPWrapper::GET(const std::string& address, Response<std::string> callback) const {
    // The text arrives untouched here, whereas `GET<std::string>` strips its quotes.
    return Start({{address}, {}, Converting<std::string>(callback, std::identity())}).firstTry;
}

Ref<RoutineTask> HTTPWrapper::POST(const std::string& address, const Url::Pairs& post,
                                   Response<std::string> callback) const {
    return Start({WebRequest::Form(address, post), {}, Converting<std::string>(callback, std::identity())})
        .task;
}

void HTTPWrapper::LoadPicture(const std::string& address, Response<Pixels> onLoadedPicture,
                              OnError onError) const {
    // Without a slash `rfind` gives `npos`, and adding 1 wraps to 0, so the whole address is the
    // name. An empty address or one that ends in a slash has no name and is refused.
    const size_t nameAt = address.rfind('/') + 1;
    if (nameAt == address.size()) {
        const std::string complaint = "LoadPicture method recieved bed arg of url !!!";
        Log::AddResponseError(complaint);
        if (onError)
            onError(complaint);
        return;
    }
    const auto folder = Strings::Replace(address.substr(0, nameAt), "http://", "https://");
    // Only the name is escaped; the slashes of the folder must stay as they are.
    Start({{folder + Url::Escape(address.substr(nameAt))},
           {},
           Converting<Pixels>(onLoadedPicture, DecodePicture),
           onError});
}

std::string HTTPWrapper::Query(Fields which) const {
    // A copy, so the wrapper keeps its fields for the next request.
    Url::Pairs pairs = body;
    if (which == Fields::Plain)
        std::erase_if(pairs, [](const auto& field) { return LooksLikeJson(field.second); });
    return Url::WithQuery(url, pairs);
}

WebRequest HTTPWrapper::PostOfFields() const {
    // `{}` is both the body to send when no field looks like JSON and the sign, checked below,
    // that the JSON headers are not needed.
    WebRequest request{Query(Fields::Plain), "{}"};
    for (const auto& [key, value] : body)
        if (LooksLikeJson(value))
            request.body = value;
    if (request.body != "{}")
        request.headers = {{"Content-Type", "application/json"}, {"Accept", "application/json"}};
    return request;
}

HTTPWrapper::Started HTTPWrapper::Start(HttpExchange exchange) const {
    exchange.repeat = repeat;
    exchange.controller = controller;
    exchange.method = method;
    // Made while `exchange` still has its request, which is moved away below.
    const TimeoutWWW www(exchange.request, exchange.timeouts.first);
    // Drops requests whose task has ended, so the list does not grow with each call.
    std::erase_if(*underWay, [](const Started& started) { return !started.task; });
    return underWay->emplace_back(Started{www.Call(), Launch(WaitForRequest(www, std::move(exchange)))});
}

// Static and with the wrapper by value: the coroutine keeps its own copy, where a `this` could be
// gone before the routine runs.
Routine HTTPWrapper::StartAndWait(HTTPWrapper wrapper, HttpExchange exchange) {
    co_await TaskEnd(wrapper.Start(std::move(exchange)).task);
}

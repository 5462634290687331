#pragma once

#include "engine/core/Globals.h"
#include "engine/fields/Fields.h"
#include "engine/time/RoutineTask.h"
#include "foundation/net/HttpExchange.h"

struct Pixels;

/// An address and its named fields, and all the ways in which the game talks HTTP. It is a plain value: a
/// request goes on when its wrapper or the routine that started it is gone, and only `Dispose` ends it early.
/// So the callbacks, which may be empty, must not rely on anybody being alive: best hand it those of a
/// `Request`.
class HTTPWrapper {
public:
    template <class T> using Response = std::type_identity_t<std::function<void(const T&)>>;
    using OnError = Response<std::string>;

    HTTPWrapper(const std::string& host, std::string controller, std::string method, bool repeat);
    HTTPWrapper(std::string url, bool repeat) : url(std::move(url)), repeat(repeat) {}

    static Event<const std::string&>& noConnect() { return The<ConnectionHooks>().noConnect; }
    static Event<const std::string&>& okConnect() { return The<ConnectionHooks>().okConnect; }
    template <class T> static std::string Serializable(const T& data) { return ToJson(data); }

    /// Throws `std::invalid_argument` for a key that is there already.
    HTTPWrapper& AddBody(std::string key, std::string data);
    /// Ends the requests under way, also those of its copies, without callbacks.
    void Dispose() const;

    // These send nothing until their routine is run. The fields go into the query, but for those that look
    // like JSON: `GETAnyBody` sends them there too, `POST` sends the last of them as its body.

    /// For `std::string`, `int` and `bool`.
    template <class T = std::string> Routine GET(Response<T> response, OnError onError) const;
    template <class T> Routine GETJson(Response<T> response, OnError onError) const {
        return Send({{Query(Fields::Plain)}, {}, Parsing<T>(response), onError});
    }
    template <class T> Routine GETAnyBody(Response<T> response, OnError onError) const {
        return Send({{Query(Fields::All)}, {}, Parsing<T>(response), onError});
    }
    template <class T> Routine POST(Response<T> response, OnError onError) const {
        return Send({PostOfFields(), {7, 5}, Parsing<T>(response), onError});
    }
    /// Posts a record in place of the fields.
    template <class T, class R>
    Routine POSTJson(const R& record, Response<T> response, OnError onError) const {
        const WebRequest request{url, ToSmallJson(record), {{"Content-Type", "application/json"}}};
        return Send({request, {7, 3}, Parsing<T>(response), onError});
    }

    // These start at once, at an address of their own, and wait as long as it takes.

    std::shared_ptr<WebCall> GET(const std::string& address, Response<std::string> callback) const;
    Ref<RoutineTask> POST(const std::string& address, const Url::Pairs& post,
                          Response<std::string> callback) const;
    template <class T>
    void POST(const std::string& address, const Url::Pairs& post, Response<T> callback) const {
        Start({WebRequest::Form(address, post), {}, Parsing<T>(callback)});
    }
    template <class T>
    std::shared_ptr<WebCall> POSTJson(const std::string& address, const std::string& field,
                                      const T& data) const {
        return Start({WebRequest::Form(address, {{field, ToJson(data)}})}).firstTry;
    }
    /// Always over HTTPS, and with the file name escaped.
    void LoadPicture(const std::string& address, Response<Pixels> onLoadedPicture, OnError onError) const;

private:
    enum class Fields { Plain, All };
    using Deliver = decltype(HttpExchange::deliver);

    struct Started {
        std::shared_ptr<WebCall> firstTry;
        Ref<RoutineTask> task;
    };

    template <class T, class Convert> static Deliver Converting(Response<T> response, Convert convert) {
        if (!response)
            return {};
        return [response, convert](const std::string& answer) {
            const std::optional<T> value = convert(answer);
            if (value)
                response(*value);
            return value.has_value();
        };
    }
    template <class T> static Deliver Parsing(Response<T> response) {
        return Converting<T>(response, [](const std::string& answer) -> std::optional<T> {
            // A server that has nothing to say says it in one of these two ways.
            constexpr bool mayBeNothing = std::is_same_v<T, std::string> || requires(T t) { t.has_value(); };
            if (mayBeNothing && (answer.empty() || answer == "null"))
                return std::optional<T>(std::in_place);
            return FromJson<T>(answer);
        });
    }

    std::string Query(Fields which) const;
    WebRequest PostOfFields() const;
    Started Start(HttpExchange exchange) const;
    Routine Send(HttpExchange exchange) const { return StartAndWait(*this, std::move(exchange)); }
    static Routine StartAndWait(HTTPWrapper wrapper, HttpExchange exchange);

    std::string url;
    Url::Pairs body;
    std::string controller, method;
    bool repeat = false;
    std::shared_ptr<std::vector<Started>> underWay = std::make_shared<std::vector<Started>>();
};

template <> Routine HTTPWrapper::GET<std::string>(Response<std::string> response, OnError onError) const;
template <> Routine HTTPWrapper::GET<int>(Response<int> response, OnError onError) const;
template <> Routine HTTPWrapper::GET<bool>(Response<bool> response, OnError onError) const;

#pragma once

#include <memory>
#include <optional>
#include <string>

#include "platform/web/Url.h"

struct WebRequest {
    std::string url;
    /// With a body it is a POST, without one a GET.
    std::optional<std::string> body;
    Url::Pairs headers;
    /// In real seconds; 0 waits as long as the connection lives.
    double timeout = 0;

    static WebRequest Form(std::string url, const Url::Pairs& fields) {
        return {std::move(url), Url::Form(fields), {{"Content-Type", "application/x-www-form-urlencoded"}}};
    }
};

struct WebAnswer {
    /// 0 when no server answered.
    int status = 0;
    std::string body;
    /// Empty on success. A status of 400 or more is an error too.
    std::string error;
};

/// A request on its way. Letting go of it aborts it.
class WebCall {
public:
    explicit WebCall(WebRequest request) : request(std::move(request)) {}

    bool IsDone() const { return done; }
    const WebAnswer& Answer() const { return answer; }
    void Abort() { Finish({.error = "Request aborted"}); }
    /// For whoever carries the request out. Only the first end counts.
    void Finish(WebAnswer result);

    const WebRequest request;

private:
    WebAnswer answer;
    bool done = false;
};

/// HTTP and HTTPS requests. They never block: answers arrive in `Poll`, which the engine calls every frame.
class Web {
public:
    virtual ~Web() = default;

    /// Any other kind of address, and a header that holds a line break, fail at once and send nothing.
    [[nodiscard]] std::shared_ptr<WebCall> Send(WebRequest request);
    virtual void Poll() = 0;

protected:
    virtual void Start(const std::shared_ptr<WebCall>& call) = 0;
};

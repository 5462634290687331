#include "platform/web/Web.h"

#include <algorithm>

#include <fmt/format.h>

void WebCall::Finish(WebAnswer result) {
    if (std::exchange(done, true))
        return;
    answer = std::move(result);
    if (answer.error.empty() && answer.status >= 400)
        answer.error = fmt::format("HTTP {}", answer.status);
}

std::shared_ptr<WebCall> Web::Send(WebRequest request) {
    const auto breaksLine = [](const auto& header) {
        return (header.first + header.second).find_first_of("\r\n") != std::string::npos;
    };
    auto call = std::make_shared<WebCall>(std::move(request));
    if (!Url::IsWeb(call->request.url))
        call->Finish({.error = "Not an HTTP address"});
    else if (std::ranges::any_of(call->request.headers, breaksLine))
        call->Finish({.error = "A header holds a line break"});
    else
        Start(call);
    return call;
}

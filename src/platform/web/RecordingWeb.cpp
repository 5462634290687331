#include "platform/web/RecordingWeb.h"

#include <algorithm>

void RecordingWeb::Answer(std::string inAddress, std::string body, int status) {
    rules.push_back({std::move(inAddress), WebAnswer{status, std::move(body)}});
}

void RecordingWeb::Fail(std::string inAddress, std::string error) {
    rules.push_back({std::move(inAddress), WebAnswer{.error = std::move(error)}});
}

void RecordingWeb::NeverAnswer(std::string inAddress) {
    rules.push_back({std::move(inAddress)});
}

void RecordingWeb::Start(const std::shared_ptr<WebCall>& call) {
    sent.push_back(call->request);
    const auto rule = std::find_if(rules.rbegin(), rules.rend(), [&](const Rule& candidate) {
        return call->request.url.find(candidate.inAddress) != std::string::npos;
    });
    if (rule->answer)
        due.emplace_back(call, *rule->answer);
}

void RecordingWeb::Poll() {
    for (auto& [call, answer] : std::exchange(due, {}))
        if (const auto waiting = call.lock())
            waiting->Finish(std::move(answer));
}

#pragma once

#include <vector>

#include "platform/web/Web.h"

/// Sends nothing: notes each request and answers it from a script in the next `Poll`.
/// A rule holds for addresses that contain its text, the latest rule first. Without one there is no network.
class RecordingWeb : public Web {
public:
    void Answer(std::string inAddress, std::string body, int status = 200);
    void Fail(std::string inAddress, std::string error);
    void NeverAnswer(std::string inAddress);

    void Poll() override;

    std::vector<WebRequest> sent;

private:
    struct Rule {
        std::string inAddress;
        std::optional<WebAnswer> answer;
    };

    void Start(const std::shared_ptr<WebCall>& call) override;

    std::vector<Rule> rules{{"", WebAnswer{.error = "No network"}}};
    std::vector<std::pair<std::weak_ptr<WebCall>, WebAnswer>> due;
};

#include "platform/web/CurlWeb.h"

#include <doctest/doctest.h>

#include "testing/LoopbackServer.h"

namespace {

std::optional<LoopbackServer::Reply> Site(const LoopbackServer::Visit& visit) {
    if (visit.target == "/silent")
        return std::nullopt;
    if (visit.target == "/missing")
        return {{"sorry", 404}};
    if (visit.target.starts_with("/to?"))
        return {{"", 302, "Location: " + visit.target.substr(4) + "\r\n"}};
    if (visit.target.starts_with("/repeat?"))
        return {{"", 307, "Location: " + visit.target.substr(8) + "\r\n"}};
    return {{visit.method + " " + visit.target + " " + visit.body}};
}

struct Network {
    LoopbackServer server{Site}, stranger{Site};
    CurlWeb web;

    void Until(const std::function<bool()>& holds) {
        for (int turn = 0; turn < 20'000 && !holds(); ++turn) {
            web.Poll();
            server.Poll();
            stranger.Poll();
        }
        REQUIRE(holds());
    }

    WebAnswer Ask(WebRequest request) {
        if (request.url.starts_with('/'))
            request.url = server.Address() + request.url;
        const auto call = web.Send(std::move(request));
        Until([&] { return call->IsDone(); });
        return call->Answer();
    }
};

} // namespace

TEST_CASE_FIXTURE(Network, "requests arrive with their body and headers, and follow a redirect") {
    CHECK(Ask({"/to?/page"}).body == "GET /page ");
    const std::string bytes("a\0b", 3);
    const auto answer = Ask({"/in", bytes, {{"Accept", "application/json"}}});
    CHECK(answer.error == "");
    CHECK(answer.status == 200);
    CHECK(answer.body == "POST /in " + bytes);
    CHECK(server.visits.back().head.find("Accept: application/json") != std::string::npos);
}

TEST_CASE_FIXTURE(Network, "a redirect does not hand the body of a post to another server") {
    CHECK(Ask({"/repeat?/in", "secret"}).body == "POST /in secret");
    CHECK(Ask({"/repeat?" + stranger.Address() + "/in", "secret"}).error == "An unsafe redirect was refused");
    CHECK(stranger.visits.empty());
    CHECK(Ask({"/to?" + stranger.Address() + "/result", "secret"}).body == "GET /result ");
}

TEST_CASE_FIXTURE(Network, "every way to fail ends in an error text") {
    CHECK(Ask({"/missing"}).error == "HTTP 404");
    CHECK(Ask({.url = "/silent", .timeout = 0.05}).error == "Timeout was reached");
    const std::string closed = LoopbackServer(Site).Address();
    CHECK(Ask({closed}).error != "");
    CHECK(Ask({"file:///etc/passwd"}).error != "");
    CHECK(Ask({"/to?file:///etc/passwd"}).error != "");
    CHECK(Ask({"/in", {}, {{"Name", "x\r\nAdmin: yes"}}}).error != "");
}

TEST_CASE_FIXTURE(Network, "an aborted or dropped request does not disturb the others") {
    const auto aborted = web.Send({server.Address() + "/silent"});
    auto dropped = web.Send({server.Address() + "/silent"});
    Until([&] { return server.visits.size() == 2; });
    aborted->Abort();
    dropped.reset();
    CHECK(Ask({"/page"}).body == "GET /page ");
    CHECK(aborted->Answer().error == "Request aborted");
}

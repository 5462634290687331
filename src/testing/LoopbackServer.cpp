/*
 * Answers HTTP requests on the caller's own thread. Each `Poll` lets in at most one new visitor,
 * then reads from every connection what has arrived. Once a request is complete it is noted in
 * `visits` and shown to the handler, whose reply, if there is one, goes back on the same socket.
 */
#include "testing/LoopbackServer.h"

#include <sstream>
#include <stdexcept>

#include <fmt/format.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

/// Nothing while the request has not arrived in full.
std::optional<LoopbackServer::Visit> ParseVisit(const std::string& received) {
    const size_t gap = received.find("\r\n\r\n");
    if (gap == std::string::npos)
        return std::nullopt;
    LoopbackServer::Visit visit{.head = received.substr(0, gap), .body = received.substr(gap + 4)};
    constexpr std::string_view label = "Content-Length: ";
    const size_t length = visit.head.find(label);
    // With "Content-Length: 5" and "abc" received so far, the request waits for more. Without that
    // header it is complete at the blank line.
    if (length != std::string::npos &&
        visit.body.size() < std::stoul(visit.head.substr(length + label.size())))
        return std::nullopt;
    std::istringstream(visit.head) >> visit.method >> visit.target;
    return visit;
}

} // namespace

LoopbackServer::LoopbackServer(Handler handler)
    : handler(std::move(handler)), listener(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
    // The port stays 0, so the system picks a free one; `getsockname` writes it back into `place`
    // for the address.
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    auto* general = reinterpret_cast<sockaddr*>(&place);
    socklen_t size = sizeof place;
    if (bind(listener, general, size) || listen(listener, 16) || getsockname(listener, general, &size))
        throw std::runtime_error("Could not listen on the loopback address");
    address = fmt::format("http://127.0.0.1:{}", ntohs(place.sin_port));
}

LoopbackServer::~LoopbackServer() {
    for (const auto& connection : connections)
        close(connection.socket);
    close(listener);
}

void LoopbackServer::Poll() {
    pollfd door{listener, POLLIN};
    if (poll(&door, 1, 1) > 0)
        if (const int visitor = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC); visitor >= 0)
            connections.push_back({visitor});
    for (auto& connection : connections)
        Serve(connection);
}

void LoopbackServer::Serve(Connection& connection) {
    char block[4096];
    // Accepted sockets block by default, so without `MSG_DONTWAIT` a silent visitor would hold up
    // the test.
    for (ssize_t count; (count = recv(connection.socket, block, sizeof block, MSG_DONTWAIT)) > 0;)
        connection.received.append(block, size_t(count));
    const auto visit = ParseVisit(connection.received);
    if (!visit)
        return;
    // Emptied so that the next `Poll` does not answer the same request again, and the connection
    // can bring another.
    connection.received.clear();
    visits.push_back(*visit);
    if (const auto reply = handler(*visit)) {
        const auto text = fmt::format("HTTP/1.1 {} Reply\r\nContent-Length: {}\r\n{}\r\n{}", reply->status,
                                      reply->body.size(), reply->headerLines, reply->body);
        // `MSG_NOSIGNAL` turns a visitor who has hung up into a failed call, where a SIGPIPE would
        // end the test process.
        send(connection.socket, text.data(), text.size(), MSG_NOSIGNAL);
    }
}

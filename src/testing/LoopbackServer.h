#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

/// A tiny HTTP server on a free port of this machine. It has no thread: call `Poll` while waiting for it.
class LoopbackServer {
public:
    struct Visit {
        std::string method;
        std::string target; ///< Path and query.
        std::string head;
        std::string body;
    };

    struct Reply {
        std::string body;
        int status = 200;
        std::string headerLines;
    };

    /// No reply leaves the visitor waiting.
    using Handler = std::function<std::optional<Reply>(const Visit&)>;

    explicit LoopbackServer(Handler handler);
    LoopbackServer(const LoopbackServer&) = delete;
    ~LoopbackServer();

    /// "http://127.0.0.1:PORT"
    const std::string& Address() const { return address; }
    /// Serves whoever is there, and waits a millisecond if nobody is.
    void Poll();

    std::vector<Visit> visits;

private:
    struct Connection {
        int socket;
        std::string received;
    };

    void Serve(Connection& connection);

    Handler handler;
    int listener;
    std::string address;
    std::vector<Connection> connections;
};

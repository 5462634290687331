#pragma once

#include <any>
#include <functional>

enum class StatusConnector { None, Connecting, Connected, Failure };

/// Marks the parameters of a connection.
class IConnectData {
public:
    virtual ~IConnectData() = default;
};

class IConnect {
public:
    virtual ~IConnect() = default;
    virtual void Connect(const IConnectData* data, std::function<void(const std::any&)> callback) = 0;
};

/// The connection of a player who needs none.
class LocalAdapter : public IConnect {
public:
    StatusConnector Status = StatusConnector::None;

    void Connect(const IConnectData*, std::function<void(const std::any&)>) override {
        Status = StatusConnector::Connected;
    }
};

#pragma once

#include "engine/scene/Component.h"

/// Asks the web page around the game which platform it belongs to, and takes its answer.
class PlatformReceiver : public Component {
public:
    void Awake() override;
    void Start() override;

    void GetPlatform(std::function<void(const std::string&)> callback);
    /// Also answers the message of this name.
    void SetPlatform(const std::string& response);

private:
    std::function<void(const std::string&)> onPlatform;
};

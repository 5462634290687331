/*
 * Sends the page a question and hands its answer, which arrives as the message "SetPlatform", to
 * the callback stored last.
 */
#include "app/spare/services/PlatformReceiver.h"

#include "app/WebPage.h"
#include "engine/scene/Scene.h"

REGISTER_COMPONENT(PlatformReceiver);

void PlatformReceiver::Awake() {
    Answer("SetPlatform", [this](const std::any& text) { SetPlatform(std::any_cast<std::string>(text)); });
}

void PlatformReceiver::Start() {
    The<Scene>().KeepAlive(GetNode());
}

void PlatformReceiver::GetPlatform(std::function<void(const std::string&)> callback) {
    onPlatform = std::move(callback);
    The<WebPage>().Call({"GetPlatform"});
}

void PlatformReceiver::SetPlatform(const std::string& response) {
    // Calls a copy, so that a callback that asks again may replace onPlatform while it runs.
    if (const auto callback = onPlatform)
        callback(response);
}

/*
 * Opens a mail draft with the title as its subject and the message, directly followed by the url,
 * as its body, then calls back once the game has focus. Inside the editor no draft opens, but the
 * waiting and the callback stay the same.
 */
#include "app/sharing/ShareContent.h"

#include "engine/core/Globals.h"
#include "engine/time/RoutineTask.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"

void ShareContent::SentPost(const std::string&, const std::string& title, const std::string& msg,
                            const std::string& url, const std::string&, std::function<void()> onFinish) {
    Launch(Share(title, msg + url, std::move(onFinish)));
}

// The texts are taken by value because the routine outlives the references that `SentPost`
// receives.
Routine ShareContent::Share(std::string subject, std::string text, std::function<void()> onFinish) {
    IsProcessing = true;
    if (!The<Device>().insideEditor)
        The<UrlOpener>().OpenMail("", subject, text);
    co_await NextFrame();
    co_await Until(getGameIsFocus);
    IsProcessing = false;
    if (onFinish)
        onFinish();
}

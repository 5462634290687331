/*
 * Hands the link to the social network and calls back when it answers. An error is logged and not
 * passed on, so the caller learns only that sharing has ended.
 */
#include "app/sharing/ShareFacebook.h"

#include "app/analytics/SocialNetwork.h"
#include "engine/core/Globals.h"
#include "platform/Console.h"

void ShareFacebook::SentPost(const std::string&, const std::string& title, const std::string& msg,
                             const std::string& url, const std::string& urlImage,
                             std::function<void()> onFinish) {
    // The answer holds its own copy of `onFinish` and nothing of this object, which may be gone by
    // then.
    The<SocialNetwork>().ShareLink(url, title, msg, urlImage, [onFinish](const std::string& error) {
        if (!error.empty())
            Console::Info("ShareLink Error: {}", error);
        if (onFinish)
            onFinish();
    });
}

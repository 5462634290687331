/*
 * Offers link sharing behind the same interface as the mail draft, so a caller can use either.
 * Here the end is the network's answer, not the return of focus.
 */
#pragma once

#include "app/sharing/IShareContent.h"
#include "engine/core/Tracked.h"

/// Shares a link through the social network's dialog.
class ShareFacebook : public Tracked, public IShareContent {
public:
    bool IsProcessing = false;
    std::function<bool()> getGameIsFocus;

    explicit ShareFacebook(std::function<bool()> getGameIsFocus)
        : getGameIsFocus(std::move(getGameIsFocus)) {}

    // `titleAction` has no effect; the url, title, message and image address are what the network
    // receives.
    void SentPost(const std::string& titleAction, const std::string& title, const std::string& msg,
                  const std::string& url, const std::string& urlImage,
                  std::function<void()> onFinish) override;
};

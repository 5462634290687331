#pragma once

#include <functional>
#include <string>

/// A way to tell others about the game.
class IShareContent {
public:
    virtual ~IShareContent() = default;

    /// `onFinish` may be empty. It runs frames later or inside the call, however the sharing ended.
    virtual void SentPost(const std::string& titleAction, const std::string& title, const std::string& msg,
                          const std::string& url, const std::string& urlImage,
                          std::function<void()> onFinish) = 0;
};

/// Marks whoever receives invitation links.
class IDynamicLinkReciever {
public:
    virtual ~IDynamicLinkReciever() = default;
};

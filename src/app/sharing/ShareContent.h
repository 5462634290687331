#pragma once

#include "app/sharing/IShareContent.h"
#include "engine/time/Routine.h"

/// Shares a text. A desktop has no share sheet, so the text becomes the draft of a mail.
class ShareContent : public Tracked, public IShareContent {
public:
    bool IsProcessing = false;

    explicit ShareContent(std::function<bool()> getGameIsFocus) : getGameIsFocus(std::move(getGameIsFocus)) {}

    /// Finishes when the player is back in the game.
    void SentPost(const std::string& titleAction, const std::string& title, const std::string& msg,
                  const std::string& url, const std::string& urlImage,
                  std::function<void()> onFinish) override;

private:
    Routine Share(std::string subject, std::string text, std::function<void()> onFinish);

    std::function<bool()> getGameIsFocus;
};

#pragma once

#include <string>
#include <vector>

#include "platform/device/Launcher.h"

/// Hands web pages and mail drafts to the player's own programs.
class UrlOpener {
public:
    virtual ~UrlOpener() = default;

    /// Opens "http://", "https://" and "mailto:" only. An empty address is a feature that is switched off.
    bool Open(const std::string& url);
    /// An empty recipient leaves the choice to the player.
    bool OpenMail(const std::string& recipient, const std::string& subject, const std::string& body);

protected:
    virtual bool Launch(const std::string& url) = 0;
};

class DesktopUrlOpener : public UrlOpener {
    bool Launch(const std::string& url) override { return launcher.Start({"xdg-open", url}); }

    Launcher launcher;
};

class RecordingUrlOpener : public UrlOpener {
public:
    std::vector<std::string> opened;

private:
    bool Launch(const std::string& url) override;
};

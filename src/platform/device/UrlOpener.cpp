/*
 * Checks an address's scheme before a subclass's Launch gets it; mail drafts are built as mailto
 * addresses and take the same path.
 */
#include "platform/device/UrlOpener.h"

#include "platform/Console.h"
#include "platform/web/Url.h"

bool UrlOpener::Open(const std::string& url) {
    if (url.empty())
        return false;
    if ((Url::IsWeb(url) || url.starts_with("mailto:")) && Launch(url))
        return true;
    Console::Warning("Could not open {}", Url::ForLog(url));
    return false;
}

bool UrlOpener::OpenMail(const std::string& recipient, const std::string& subject, const std::string& body) {
    std::string to = Url::Escape(recipient);
    // Escaping leaves %40 for @, and only the last one separates name from host: a%40b%40c becomes
    // a%40b@c.
    if (const size_t at = to.rfind("%40"); at != to.npos)
        to.replace(at, 3, "@");
    return Open(Url::WithQuery("mailto:" + to, {{"subject", subject}, {"body", body}}));
}

bool RecordingUrlOpener::Launch(const std::string& url) {
    opened.push_back(url);
    return true;
}

/*
 * Turns texts from a web page into enum values: an address or a platform name into a way of
 * signing in, and a brand into the stored browser. What matches nothing becomes `None`, unless a
 * developer is playing. The request for the configuration returns nothing itself; the page answers
 * later with a message to the named node.
 */
#include "app/sharing/WebAppHelper.h"

#include "app/WebPage.h"
#include "engine/core/Strings.h"
#include "foundation/info/GameInfo.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Services.h"
#include "platform/web/Url.h"

namespace {

bool IsDeveloper() {
    return The<Device>().insideEditor || The<GameInfo>().developLogin;
}

} // namespace

void WebAppHelper::GetConfigurationFromWeb(const std::string& nameGO) {
    The<WebPage>().Call({"GetConfigGame", "Config", nameGO});
}

TypeAuthorization WebAppHelper::DetectTypeAuthorization(const std::string& url) {
    Console::Info("Auth detect url = {}", Url::ForLog(url));
    if (The<Device>().platform != PlatformKind::WebPage)
        return TypeAuthorization::None;
    // An empty `vkHost` has to be ruled out first, because an empty text is found in any address
    // and would make each one VK.
    if (const auto& host = The<Services>().Get("vkHost"); !host.empty() && Strings::Contains(url, host))
        return TypeAuthorization::VK;
    if (Strings::Contains(url, "gamejolt"))
        return TypeAuthorization::GameJolt;
    // The developer comes last here, so a VK or GameJolt address keeps its own type;
    // `GetTypeAuthorization` asks for the developer first.
    return IsDeveloper() ? TypeAuthorization::Develop : TypeAuthorization::None;
}

TypeAuthorization WebAppHelper::GetTypeAuthorization(const std::string& type) {
    if (IsDeveloper())
        return TypeAuthorization::Develop;
    for (auto known : {TypeAuthorization::VK, TypeAuthorization::GameJolt, TypeAuthorization::Develop})
        if (Strings::EqualsIgnoringCase(type, EnumName(known)))
            return known;
    return TypeAuthorization::None;
}

void WebAppHelper::BrowserBrand(const std::string& brend) {
    // Cleared first, so that an unknown brand does not leave the previous browser in place. The
    // comparison below is exact: "Edge" matches, "edge" does not.
    The<GameInfo>().browser = Browser::None;
    for (auto known :
         {Browser::Firefox, Browser::Opera, Browser::Chrome, Browser::Safari, Browser::Edge, Browser::IE})
        if (brend == EnumName(known))
            The<GameInfo>().browser = known;
}

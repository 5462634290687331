/*
 * Writes the social network's settings and events to AnalyticsLog and opens its share page in the
 * browser. Init sets the flag that LogAppEvent requires; the settings methods do not check it. The
 * handler given to Init is kept, and ShareLink calls it around opening the browser.
 */
#include "app/analytics/SocialNetwork.h"

#include "engine/core/Globals.h"
#include "platform/device/AnalyticsLog.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "platform/web/Url.h"

namespace {

constexpr auto socialNetwork = AnalyticsLog::Service::Social;

} // namespace

void SocialNetwork::Init(const std::function<void()>& onComplete, std::function<void(bool)> hide) {
    // Set before onComplete runs, because the callback may ask IsInitialized, as
    // FacebookActivator's does.
    initialized = true;
    // An Init without a handler keeps the one from an earlier call.
    if (hide)
        onHide = std::move(hide);
    if (onComplete)
        onComplete();
}

void SocialNetwork::ActivateApp() {
    The<AnalyticsLog>().Setup(socialNetwork, "ActivateApp");
}

void SocialNetwork::SetDataProcessingOption(const std::string& option) {
    The<AnalyticsLog>().Setup(socialNetwork, "DataProcessing", option);
}

void SocialNetwork::SetAdvertiserIdCollection(bool enabled) {
    The<AnalyticsLog>().Setup(socialNetwork, "AdvertiserIdCollection", enabled);
}

void SocialNetwork::SetAdvertiserTracking(bool enabled) {
    The<AnalyticsLog>().Setup(socialNetwork, "AdvertiserTracking", enabled);
}

void SocialNetwork::LogAppEvent(const std::string& name, const EventParameters& parameters,
                                std::optional<double> valueToSum) {
    if (!initialized)
        return;
    // With a sum but no parameters an empty object is made, so that the sum can be set on it; with
    // neither, a default Json is sent.
    Json sent = parameters.empty() && !valueToSum ? Json() : AsObject(parameters);
    if (valueToSum)
        sent.Set("valueToSum", *valueToSum);
    The<AnalyticsLog>().Event(socialNetwork, name, std::move(sent));
}

// The parameters are a copy, and the currency argument replaces one already in them. An amount of
// 4.99 in USD sends currency USD and valueToSum 4.99.
void SocialNetwork::LogPurchase(double amount, const std::string& currency, EventParameters parameters) {
    parameters["currency"] = currency;
    LogAppEvent("purchase", parameters, amount);
}

// Calls onAnswer once on every path without testing it, so it must hold a function.
void SocialNetwork::ShareLink(const std::string& url, const std::string& title,
                              const std::string& description, const std::string& urlImage,
                              const std::function<void(const std::string&)>& onAnswer) {
    const auto& page = The<Services>().Get("socialShareUrl");
    // Leaves before the hide handler is called, so the game is not paused for a page that cannot
    // open.
    if (page.empty())
        return onAnswer("No address is set");
    if (onHide)
        onHide(false);
    const bool opened = The<UrlOpener>().Open(Url::WithQuery(
        page, {{"url", url}, {"title", title}, {"description", description}, {"image", urlImage}}));
    // Called whether or not the browser opened. With FacebookActivator's handler, skipping it
    // would leave game time stopped.
    if (onHide)
        onHide(true);
    onAnswer(opened ? "" : "The browser did not open");
}

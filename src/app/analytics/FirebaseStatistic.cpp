/*
 * Translates the game's statistic calls into events, properties and settings for the main
 * analytics service. The ActionEvent overloads differ in how they build the JSON parameters, and
 * all events end in Send. Send, UserProperty and SetUserConsent each test hasApp, so CloseApp
 * silences all three.
 */
#include "app/analytics/FirebaseStatistic.h"

#include "engine/core/Globals.h"
#include "platform/device/AnalyticsLog.h"

namespace {

constexpr auto firebase = AnalyticsLog::Service::Main;

// Takes the object by value and returns it with the category added after the existing parameters.
Json WithCategory(Json parameters, CategoryEvent category) {
    parameters.Set("CategoryEvent", EnumName(category));
    return parameters;
}

} // namespace

// The one way out for events. Callers that pass no parameters, such as LogEvent, send a default
// Json instead of an object.
void FirebaseStatistic::Send(const std::string& name, Json parameters) const {
    if (hasApp)
        The<AnalyticsLog>().Event(firebase, name, std::move(parameters));
}

void FirebaseStatistic::UserProperty(const std::string& nameProperty, const std::string& valueProperty) {
    if (hasApp)
        The<AnalyticsLog>().Property(firebase, nameProperty, valueProperty);
}

// The four grants are sent before collection is switched on.
void FirebaseStatistic::SetUserConsent() {
    if (!hasApp)
        return;
    for (const char* consent : {"AdStorage", "AnalyticsStorage", "AdPersonalization", "AdUserData"})
        The<AnalyticsLog>().Setup(firebase, "Grant", consent);
    The<AnalyticsLog>().Setup(firebase, "Collection", true);
}

// Unlike the overload with optional labels, this one still sends the category when there is
// nothing else to send.
void FirebaseStatistic::ActionEvent(CategoryEvent category, const std::string& action) {
    Send(action, WithCategory(Json::Object(), category));
}

void FirebaseStatistic::ActionEvent(CategoryEvent category, const std::string& action,
                                    const std::optional<Labels>& label) {
    // Labels that are present but empty still produce an object with the category; only a missing
    // value sends the bare event.
    Send(action, label ? WithCategory(AsObject(*label), category) : Json());
}

void FirebaseStatistic::ActionEvent(CategoryEvent category, const std::string& action,
                                    const std::string& label) {
    StandardEvent(action, {{"CategoryEvent", EnumName(category)}, {"Label", label}});
}

// The amounts stay JSON numbers here, while Labels would carry them as text.
void FirebaseStatistic::ActionEvent(CategoryEvent category, const std::string& action,
                                    const OrderedMap<std::string, double>& numbers) {
    Send(action, WithCategory(AsObject(numbers), category));
}

void FirebaseStatistic::ActionEvent(CategoryEvent category, const std::string& action, double valueAmount,
                                    const std::string& currency, const std::optional<Labels>& labels) {
    // The category goes along only when labels are given. An amount of 4.99 in USD without labels
    // sends just value 4.99 and currency USD.
    Json parameters = labels ? WithCategory(AsObject(*labels), category) : Json::Object();
    parameters.Set("value", valueAmount);
    parameters.Set("currency", currency);
    Send(action, std::move(parameters));
}

// Some names change on the way: the id is sent as "transaction" and the revenue as "price".
void FirebaseStatistic::TransactionEvent(const std::string& id, const std::string& affiliation,
                                         double revenue, double shipping, double tax,
                                         const std::string& currencyCode) {
    StandardEvent("purchase", {{"transaction", id},
                               {"affiliation", affiliation},
                               {"shipping", shipping},
                               {"tax", tax},
                               {"currency", currencyCode},
                               {"price", revenue}});
}

void FirebaseStatistic::ScreenEvent(const std::string& screen, const std::optional<Labels>&) {
    cacheGameScreen = screen;
    StandardEvent("screen_view", {{"AnalyticsParameterScreenName", screen}});
}

// The message itself becomes the event's name, and the exception flag is ignored.
void FirebaseStatistic::LogEvent(bool, const std::string& message) {
    Send(message);
}

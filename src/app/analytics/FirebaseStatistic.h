#pragma once

#include "app/analytics/EventParameters.h"
#include "app/analytics/IStatistic.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Tracked.h"

/// The bridge to the main analytics service. After `CloseApp` it reports nothing.
class FirebaseStatistic : public Tracked, public IStatistic {
public:
    /// The last screen that was reported.
    std::string cacheGameScreen;

    void UserProperty(const std::string& nameProperty, const std::string& valueProperty) override;
    void SetUserConsent() override;

    void ActionEvent(CategoryEvent category, const std::string& action) override;
    /// Without labels the event goes bare, also without its category.
    void ActionEvent(CategoryEvent category, const std::string& action,
                     const std::optional<Labels>& label) override;
    void ActionEvent(CategoryEvent category, const std::string& action, const std::string& label);
    void ActionEvent(CategoryEvent category, const std::string& action,
                     const OrderedMap<std::string, double>& numbers);
    void ActionEvent(CategoryEvent category, const std::string& action, double valueAmount,
                     const std::string& currency, const std::optional<Labels>& labels);
    void TransactionEvent(const std::string& id, const std::string& affiliation, double revenue,
                          double shipping, double tax, const std::string& currencyCode);

    /// The service takes only the name of a screen; labels, steps and numbers are dropped.
    void ScreenEvent(const std::string& screen, const std::optional<Labels>& labels = {});
    template <class Screen, class... Dropped>
        requires std::is_enum_v<Screen>
    void ScreenEvent(Screen screen, const Dropped&...) {
        ScreenEvent(EnumName(screen));
    }

    void LogEvent(bool isException, const std::string& message);
    /// One of the service's own events, which have no category.
    void StandardEvent(const std::string& name, const EventParameters& parameters) {
        Send(name, AsObject(parameters));
    }
    void CloseApp() { hasApp = false; }

    // The service finds these out by itself.
    void SetURL(const std::string& /*url*/) {}
    void User(const std::string& /*userID*/, const std::string& /*userGender*/, int /*userBirthYear*/) {}
    void SendSystemInfo() {}

private:
    void Send(const std::string& name, Json parameters = {}) const;

    bool hasApp = true;
};

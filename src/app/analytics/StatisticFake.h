/*
 * Provides an IStatistic that ignores events and user properties, for use wherever that interface
 * is expected.
 */
#pragma once

#include "app/analytics/IStatistic.h"
#include "engine/core/Tracked.h"
#include "foundation/basics/NotImplemented.h"

struct BuildInfo {};
struct StatisticSettings {};
struct LogTrack {};

/// Statistics that count nothing, and so have no use for consent.
class StatisticFake : public Tracked, public IStatistic {
public:
    // The arguments are accepted and ignored; the empty types above give them something to be.
    explicit StatisticFake(BuildInfo = {}, StatisticSettings = {}) {}

    void UserProperty(const std::string&, const std::string&) override {}
    void ActionEvent(CategoryEvent, const std::string&) override {}
    void ActionEvent(CategoryEvent, const std::string&, const std::optional<Labels>&) override {}
    // Throws instead of ignoring the call, so code that passes consent on must not reach this
    // class.
    void SetUserConsent() override { throw NotImplemented("SetUserConsent"); }
};

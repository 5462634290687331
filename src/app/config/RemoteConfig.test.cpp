/*
 * Checks which fetched values reach the getters of RemoteConfig and how their text is parsed. A
 * scripted service answers inside Fetch(), so the checks can follow the call directly, with no
 * frames to run in between.
 */
#include "app/config/RemoteConfig.h"

#include "platform/device/Device.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct ScriptedService : RemoteConfigService {
    Answer next;
    void Fetch(TimeSpan, const std::function<void(const Answer&)>& answer) override { answer(next); }
};

} // namespace

TEST_CASE("only a fetch that succeeds replaces defaults") {
    HeadlessGame game;
    auto& service = Provide<RemoteConfigService, ScriptedService>();
    // The answer carries a value although it is throttled, to show that the status decides whether
    // it is taken.
    service.next = {RemoteConfigService::Answer::Status::Throttled, {{"StartMoney_int", "5"}}};
    The<RemoteConfig>().Fetch();
    CHECK(RemoteConfig::Int("StartMoney_int") == 600);

    service.next.status = RemoteConfigService::Answer::Status::Success;
    The<RemoteConfig>().Fetch();
    CHECK(RemoteConfig::Int("StartMoney_int") == 5);
    CHECK(RemoteConfig::Float("AdsInterstitialSec_float") == 60);
    CHECK(RemoteConfig::Bool("Ads_bool"));
    CHECK_FALSE(RemoteConfig::Bool("racetrack_bool"));
}

TEST_CASE("inside the editor a fetch changes numbers, and no switch") {
    HeadlessGame game;
    The<Device>().insideEditor = true;
    // The status stays at its default, Success, so both values are stored; it is the getter for
    // switches that passes over the fetched one.
    Provide<RemoteConfigService, ScriptedService>().next.values = {{"StartMoney_int", "5"},
                                                                   {"Ads_bool", "false"}};
    The<RemoteConfig>().Fetch();
    CHECK(RemoteConfig::Int("StartMoney_int") == 5);
    CHECK(RemoteConfig::Bool("Ads_bool"));
}

TEST_CASE("numbers are read however their country writes them") {
    HeadlessGame game;
    for (const char* text : {"1002.5", "1002,5", "1002/5", "1 002,5", "1,002.5"}) {
        The<RemoteConfig>().Set("x", text);
        CHECK(RemoteConfig::Float("x") == 1002.5f);
    }
    The<RemoteConfig>().Set("x", "many");
    CHECK(RemoteConfig::Float("x") == 0);
    CHECK(TakeErrors("onRemoteConfigFloat can't read many") == 1);
    // Beyond 2147483647, the most that a 32-bit int can hold.
    The<RemoteConfig>().Set("x", "3000000000");
    CHECK_THROWS(RemoteConfig::Int("x"));
}

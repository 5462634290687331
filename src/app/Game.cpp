/*
 * Chooses server addresses, starts the reporting of events and exceptions, and builds the error
 * reports themselves. Configuration fills a table for each server and puts the chosen one into
 * GameInfo, which also gives SendLog the version and the player's id. StatisticInit has to come
 * after Statistic is set, or it makes no hooks. Focus and notifications belong to the run and can
 * be reached without a Game.
 */
#include "app/Game.h"

#include "app/ExceptionReports.h"
#include "app/analytics/StatisticHooks.h"
#include "app/user/User.h"
#include "engine/core/Strings.h"
#include "foundation/info/GameInfo.h"
#include "foundation/log/Log.h"
#include "foundation/net/HTTPWrapper.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Services.h"

namespace {

struct RunWide : Tracked {
    bool isFocus = true;
    Owned<INotifyController> notify;
};

// The second setting is read for the quest service alone and the first for the other six, so a
// server without separate quest addresses passes the same name twice.
ServiceInfo AddressTable(const char* serverSetting, const char* questServerSetting) {
    ServiceInfo table;
    // A std::string, so that the comparison below is of text and not of pointers.
    for (const std::string service :
         {"Main", "Commander", "Navy", "VashtorQuest", "StrategyMap", "Bank", "WorldMap"})
        table[service] = The<Services>().Get(service == "VashtorQuest" ? questServerSetting : serverSetting);
    return table;
}

} // namespace

void Game::Configuration(ConnectDataForServer serverUrl) {
    using enum ConnectDataForServer;
    servers = {{Local, AddressTable("localServerUrl", "localServerUrl")},
               {Developer, AddressTable("developerServerUrl", "developerServerUrl")},
               {ReleaseA, AddressTable("releaseServerUrl", "releaseQuestServerUrl")},
               {ReleaseB, AddressTable("developerServerUrl", "developerServerUrl")}};
    The<GameInfo>().server = servers.at(serverUrl);
    Log::Info(GameInfo::ToString());
}

void Game::StatisticInit() {
    if (!Statistic)
        return Log::Info("Statistic object don't init ! Chack code in start game script.");
    if (The<Device>().insideEditor)
        return;
    statisticHooks = Make<StatisticHooks>(*this);
    exceptionReports = Make<ExceptionReports>();
}

// False as well before there is a user.
bool Game::IsAdsDisable() const {
    return User && User->HasEndedVideos();
}

bool Game::IsAndroidHigher10() {
    return std::ranges::any_of(std::array{11, 12, 13, 14}, [](int version) {
        return Strings::Contains(The<Device>().operatingSystem, fmt::format("Android OS {}", version));
    });
}

bool& Game::IsFocus() {
    return The<RunWide>().isFocus;
}

Owned<INotifyController>& Game::Notify() {
    return The<RunWide>().notify;
}

Request<std::string> Game::SendLog(const std::string& type, const std::string& condition,
                                   const std::string& trace) {
    const auto& info = The<GameInfo>();
    HTTPWrapper report(The<Services>().Get("errorLogUrl"), true);
    // val3 joins player and message: id "me" and "oops" give "me oops", and without an id the
    // message stands alone.
    report.AddBody("ssid", The<Services>().Get("errorLogSheetId"))
        .AddBody("sheet", "Log")
        .AddBody("action", "SetData3")
        .AddBody("val1", type)
        .AddBody("val2", info.versionClient)
        .AddBody("val3", info.idUser.empty() ? condition : info.idUser + " " + condition)
        .AddBody("val4", trace);
    // The report is captured by copy, because the request may be run after this function has
    // returned.
    Request<std::string> request([report](auto ok, auto error) { return report.GET(ok, error); });
    request.OnOk(The<RunWide>(), [](const std::string& answer) { Console::Info("{}", answer); });
    return request;
}

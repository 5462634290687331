#include "app/Game.h"

#include "foundation/misc/GameInfo.h"
#include "foundation/net/HTTPWrapper.h"
#include "platform/Console.h"
#include "platform/storage/Services.h"

namespace {

struct RunWide : Tracked {
    bool isFocus = true;
    Owned<INotifyController> notify;
};

} // namespace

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
    report.AddBody("ssid", The<Services>().Get("errorLogSheetId"))
        .AddBody("sheet", "Log")
        .AddBody("action", "SetData3")
        .AddBody("val1", type)
        .AddBody("val2", info.versionClient)
        .AddBody("val3", info.idUser.empty() ? condition : info.idUser + " " + condition)
        .AddBody("val4", trace);
    Request<std::string> request([report](auto ok, auto error) { return report.GET(ok, error); });
    request.OnOk(The<RunWide>(), [](const std::string& answer) { Console::Info("{}", answer); });
    return request;
}

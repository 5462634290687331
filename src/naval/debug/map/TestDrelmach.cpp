/*
 * Fetches a battle record, merges it into the bench's own session and announces the result through
 * `onLoaded`. Without an answer the event is not raised.
 */
#include "naval/debug/map/TestDrelmach.h"

#include "debug/console/Watch.h"
#include "engine/scene/Scene.h"
#include "foundation/scene/RtsManagerData.h"
#include "platform/Console.h"

namespace Tessaron {

COMPONENT_AFTER(TestDrelmach, OfflineLevel, offlineMode, sessionData)

void TestDrelmach::Update() {
    if (controller)
        controller->Update();
}

Routine TestDrelmach::Load() {
    using Session = DrelmachData::DrelmachSessionData;

    The<Helpers::Watcher::Watch>().enable = true;
    co_await GameSeconds(2);
    The<Scene>().KeepAlive(GetNode());
    if (const auto registry = RtsManagerData::Instance())
        The<Scene>().KeepAlive(registry->GetNode());

    // The callback shares ownership of the result, so it can write there whatever becomes of this
    // routine. An empty optional afterwards means that no answer came.
    const auto received = std::make_shared<std::optional<Session>>();
    const auto keep = [received](const Session& answer) { *received = answer; };
    co_await TaskEnd(DrelmachDataStream(offlineMode).LoadMap(sessionData.userID, keep));
    if (!*received)
        co_return Console::Error("Session data dont obtained");

    // The copy keeps the bench's own values, and just three fields come from the answer.
    Session session = sessionData;
    session.secname = (*received)->secname;
    session.levelData = (*received)->levelData;
    session.complexID = (*received)->complexID;
    controller = Make<StateBaseController>();
    Console::Info("Level {} x {} for {}", session.levelData.sizeX, session.levelData.sizeZ, session.userID);
    onLoaded.Raise(session);
}

} // namespace Tessaron

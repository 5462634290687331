/*
 * Turns each question to the strategy-map or navy service into a POST whose parsed answer goes to
 * the callback. The three map calls meet in `AskForMap`, which offline answers from a generated
 * level instead; the navy calls go straight to `PostToService` and so use the network in either
 * mode. Each request returns a task, so a caller can wait in the same way even when nothing was
 * sent.
 */
#include "naval/combat/map/DrelmachDataStream.h"

#include "engine/scene/Scene.h"
#include "foundation/info/GameInfo.h"
#include "foundation/net/HTTPWrapper.h"
#include "naval/combat/level/Generator.h"
#include "platform/Console.h"

namespace Tessaron {

COMPONENT(OfflineLevel, Column, Row, complexy, colony, towers, mine)

namespace {

Routine NothingToWaitFor() {
    co_return;
}

template <class Answer>
Ref<RoutineTask> PostToService(const std::string& service, const std::string& method,
                               const Url::Pairs& fields, std::function<void(const Answer&)> callback) {
    // An unlisted service and an empty address are treated alike: one warning, a task without work
    // and no callback, which the caller has to expect.
    const std::string* host = The<GameInfo>().server.Find(service);
    if (!host || host->empty()) {
        Console::Warning("The service {} has no address, so {} is not asked", service, method);
        return Launch(NothingToWaitFor());
    }
    HTTPWrapper request(*host, service, method, true);
    for (const auto& [key, value] : fields)
        request.AddBody(key, value);
    return Launch(request.POST<Answer>(std::move(callback), {}));
}

} // namespace

Ref<RoutineTask> DrelmachDataStream::LoadMap(const std::string& userID, OnSession callback) const {
    return AskForMap("DrelmachMap", userID, {}, std::move(callback));
}

Ref<RoutineTask> DrelmachDataStream::LoadMap(const std::string& userID, int idTerritory,
                                             OnSession callback) const {
    return AskForMap("BattleMapTerritory", userID, idTerritory, std::move(callback));
}

Ref<RoutineTask> DrelmachDataStream::BattleMapTerritory(const std::string& userID, int idTerritory,
                                                        OnSession callback) const {
    // `LoadMap` with a territory asks for `BattleMapTerritory`, while this call asks for
    // `DrelmachMap` and adds the territory.
    return AskForMap("DrelmachMap", userID, idTerritory, std::move(callback));
}

Ref<RoutineTask> DrelmachDataStream::LoadSourceNavy(const std::string& idNavy, OnNavy callback) const {
    return PostToService("Navy", "Info", {{"idNavy", idNavy}}, std::move(callback));
}

Ref<RoutineTask> DrelmachDataStream::MakeAttack(const std::string& userID, OnNavy callback) const {
    // The user's id travels under the key `idNavy`.
    return PostToService("Navy", "MakeAttack", {{"idNavy", userID}}, std::move(callback));
}

void DrelmachDataStream::LoadMapTest(const OnSession& callback) {
    // The loaded scene must hold an `OfflineLevel`.
    const OfflineLevel& wanted = *The<Scene>().Get<OfflineLevel>();
    auto level = Generator::Generate(wanted.Column, wanted.Row, wanted.complexy, wanted.colony, wanted.towers,
                                     wanted.mine, true);
    if (callback)
        callback({.levelData = std::move(level)});
}

Ref<RoutineTask> DrelmachDataStream::AskForMap(const std::string& method, const std::string& userID,
                                               std::optional<int> idTerritory, OnSession callback) const {
    if (offlineMode) {
        // The callback has run by the time the task is returned; method, user and territory play
        // no part.
        LoadMapTest(callback);
        return Launch(NothingToWaitFor());
    }
    Url::Pairs fields{{"userID", userID}};
    // Territory 0 is sent like any other; only an absent one leaves the field out.
    if (idTerritory)
        fields.emplace_back("idTerritory", std::to_string(*idTerritory));
    return PostToService("StrategyMap", method, fields, std::move(callback));
}

} // namespace Tessaron

#pragma once

#include "engine/scene/Component.h"
#include "naval/combat/messages/DrelmachData.h"
#include "naval/combat/messages/NavyData.h"

namespace Tessaron {

/// The level that is generated in place of the service's when the stream is offline.
class OfflineLevel : public Component {
public:
    int Column = 0, Row = 0, complexy = 0;
    int colony = 0, towers = 0, mine = 0;

    void Fields(FieldVisitor& v) override;
};

/// Asks the strategy-map and navy services. Each call answers the started task of its request, which is tried
/// again until it succeeds; a request that fails for good never calls back. A request outlasts the stream and
/// its caller, so a callback holds `Ref`s.
class DrelmachDataStream {
public:
    using OnSession = std::function<void(const DrelmachData::DrelmachSessionData&)>;
    using OnNavy = std::function<void(const NavyData::NavyDataMessage&)>;

    explicit DrelmachDataStream(bool offlineMode) : offlineMode(offlineMode) {}

    // Offline, these three call back at once with `LoadMapTest`.
    Ref<RoutineTask> LoadMap(const std::string& userID, OnSession callback) const;
    Ref<RoutineTask> LoadMap(const std::string& userID, int idTerritory, OnSession callback) const;
    Ref<RoutineTask> BattleMapTerritory(const std::string& userID, int idTerritory, OnSession callback) const;

    Ref<RoutineTask> LoadSourceNavy(const std::string& idNavy, OnNavy callback) const;
    Ref<RoutineTask> MakeAttack(const std::string& userID, OnNavy callback) const;

    /// A session with nothing but a level, generated from the scene's `OfflineLevel`.
    static void LoadMapTest(const OnSession& callback);

private:
    Ref<RoutineTask> AskForMap(const std::string& method, const std::string& userID,
                               std::optional<int> idTerritory, OnSession callback) const;

    bool offlineMode;
};

} // namespace Tessaron

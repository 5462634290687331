#pragma once

#include "engine/time/RoutineTask.h"
#include "player/fights/ResultBattle.h"
#include "player/quests/ShipQuest.h"

namespace Tessaron {

/// The running ship quest. It is registered in `GameData` for as long as it lives.
class Quest : public Tracked {
public:
    struct State {
        ShipQuest state;
        QuestAward award;
        bool isRewarded = false;
    };

    State state;

    Quest(ShipQuest quest, QuestAward award);

    /// Counts a battle with the quest's ships in the quest's order, whoever won it, and tells the server.
    void UpShipQuest(const ResultBattle& battle);
    void TakeAward() {}
};

/// Keeps one `Quest` in the world, and looks for the next once that is rewarded.
class QuestFactory : public Tracked {
public:
    struct DataFactory {
        /// Without a server, the last of these whose ships the player has becomes the quest.
        std::vector<ShipQuest> conditionsStart;
        std::vector<QuestAward> awards;
        bool useServer = false;

        FIELDS(conditionsStart, awards, useServer)
    };

    explicit QuestFactory(DataFactory data) : data(std::move(data)), update(StartTask(Create())) {}

private:
    struct StateFactory {
        std::optional<ShipQuest> quest;
        std::optional<QuestAward> award;
        Owned<Quest> instance;
    };

    Routine Create();
    Routine AskServer();
    void ChooseLocally();

    const DataFactory data;
    StateFactory state;
    Task update;
};

} // namespace Tessaron

/*
 * Keeps one ship quest going at a time. The factory's routine gets a quest and its award from the
 * server or from its own lists, puts them into a registered `Quest`, and waits until `isRewarded`
 * is set there from outside. Then it drops everything and starts again.
 */
#include "naval/meta/quests/Quest.h"

#include "app/user/User.h"
#include "engine/core/Find.h"
#include "player/GameData.h"
#include "player/server/IServerAPI.h"

namespace Tessaron {

Quest::Quest(ShipQuest quest, QuestAward award) : state{std::move(quest), award} {
    The<GameData>().Objects.Registry(*this);
}

void Quest::UpShipQuest(const ResultBattle& battle) {
    auto& quest = state.state;
    if (quest.countDone == quest.countMax ||
        std::tie(battle.ship1, battle.ship2, battle.ship3) != std::tie(quest.ship1, quest.ship2, quest.ship3))
        return;
    ++quest.countDone;
    The<GameData>().Server->UpShipQuest(quest).Run();
}

Routine QuestFactory::Create() {
    for (;;) {
        // The local choice never waits by itself, so without this a fruitless search would loop
        // within one frame.
        co_await NextFrame();
        if (data.useServer)
            co_await AskServer();
        else
            ChooseLocally();
        if (!state.quest || !state.award)
            continue;

        state.instance = Make<Quest>(*state.quest, *state.award);
        co_await Until([this] { return state.instance->state.isRewarded; });
        // Ends the owned quest and empties `quest`, without which ChooseLocally would not look for
        // another.
        state = {};
    }
}

Routine QuestFactory::AskServer() {
    state.quest = co_await The<GameData>().Server->LoadShipQuest().Answer();
    if (state.quest)
        state.award = co_await The<GameData>().Server->LoadQuestAward().Answer();
    // Keeps a server that has no answer from being asked again at once.
    if (!state.quest || !state.award)
        co_await GameSeconds(1);
}

void QuestFactory::ChooseLocally() {
    if (const auto user = The<GameData>().Objects.Get<User>(); user && !state.quest) {
        const auto& fleet = user->Profile().Fleet.units;
        for (const auto& condition : data.conditionsStart)
            if (fleet.Find(condition.ship1) && fleet.Find(condition.ship2) && fleet.Find(condition.ship3))
                state.quest = condition;
    }
    if (const auto* found =
            state.quest ? FindBy(data.awards, &QuestAward::idAward, state.quest->index) : nullptr)
        state.award = *found;
}

} // namespace Tessaron

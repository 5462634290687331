/*
 * Forwards the game log's events, actions and response errors to the game's statistics. Names are
 * joined with underscores, and once the player's record is loaded the number of fights started is
 * added. The constructor makes the subscriptions, and OnEvent and OnAction do the forwarding.
 */
#include "app/analytics/StatisticHooks.h"

#include "app/Game.h"
#include "app/user/User.h"
#include "platform/Utf8.h"

namespace {

constexpr size_t longestError = 100;

} // namespace

StatisticHooks::StatisticHooks(Game& owner) : game(owner) {
    auto& log = The<Log>();
    // An entry "shop" with "purchased" becomes the event "shop_purchased"; actions below add their
    // id as a third part.
    log.onEvent.Add(*this,
                    [this](auto& where, auto& whatDo, auto& data) { OnEvent(where + "_" + whatDo, data); });
    log.onAddAction.Add(
        *this, [this](auto& where, auto& whatDo, auto& id) { OnAction(where + "_" + whatDo + "_" + id); });
    log.onAddResponseError.Add(*this, [this](const std::string& text) {
        game->Statistic->ActionEvent(CategoryEvent::Log, "HTTPError",
                                     Log::Parameters{{"TextError", Utf8::First(text, longestError)}});
    });
}

// The empty record of a `User` that is still loading would pass for that of a new player.
bool StatisticHooks::KnowsPlayer() const {
    return game->User && game->User->IsLoaded();
}

// The data is a copy, so the added FightStart does not reach the log's other listeners.
void StatisticHooks::OnEvent(const std::string& name, Log::Parameters data) {
    if (KnowsPlayer()) {
        const auto& profile = game->User->Profile();
        // Sent in addition to the event itself, and before FightStart is added. It repeats with
        // each event for as long as both fights and experience are 0.
        if (profile.Stats.FightsStart == 0 && profile.Experience == 0)
            game->Statistic->ActionEvent(CategoryEvent::GameDesign, "FirstSessionStart0Exp0", data);
        data["FightStart"] = std::to_string(profile.Stats.FightsStart);
    }
    // Empty data can remain only while the player is unknown, since FightStart is added otherwise.
    // It is passed as no labels at all.
    game->Statistic->ActionEvent(CategoryEvent::GameDesign, name,
                                 data.empty() ? std::nullopt : std::optional(data));
}

void StatisticHooks::OnAction(const std::string& name) {
    // Without a loaded record the action goes out without FightStart, not with a misleading 0.
    if (!KnowsPlayer())
        return game->Statistic->ActionEvent(CategoryEvent::GameDesign, name);
    const auto fights = std::to_string(game->User->Profile().Stats.FightsStart);
    game->Statistic->ActionEvent(CategoryEvent::GameDesign, name, Log::Parameters{{"FightStart", fights}});
}

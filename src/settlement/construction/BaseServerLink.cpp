/*
 * Carries the page's events to the server and brings the answers back to the page. A start is sent
 * off without heeding the answer, a finished countdown makes the server check the build, and a
 * boost changes the page only after the server agrees. `CatchUp` needs no page and runs before one
 * is built; `RunningBuilds` then reads from the player's record what is still to be counted down.
 */
#include "settlement/construction/BaseServerLink.h"

#include "app/user/User.h"
#include "engine/core/Strings.h"
#include "foundation/log/Log.h"
#include "player/server/IServerAPI.h"
#include "settlement/base/BaseReminders.h"

namespace {

bool SaysOk(std::string_view answer) {
    return Strings::EqualsIgnoringCase(answer, "ok");
}

} // namespace

BaseServerLink::BaseServerLink(BuildScreen& page, Ref<IServerAPI> answering,
                               std::shared_ptr<CommanderInfo> record)
    : screen(page), server(std::move(answering)), player(std::move(record)) {
    page.onUpgradeStart.Add(*this, [this](int place, const std::string& id) {
        // The page names the place first, the server wants the id first.
        server->BuyUpgradeForBaza(player->ID, id, place, {});
    });
    page.onUpgradeFinished.Add(*this, [this](int, const std::string&) { ConfirmFinish(); });
    page.onBoost.Add(*this, [this](const UpgradeState& state) { Boost(state); });
}

Routine BaseServerLink::CatchUp(Ref<IServerAPI> server, Ref<User> user) {
    // The answer is heard only while this routine lives.
    const Tracked asker;
    // Stays false if no answer comes, and the profile is then not loaded.
    bool completed = false;
    const auto noteStatus = [&](const std::string& answer) { completed = SaysOk(answer); };
    co_await TaskEnd(server->StatusUpgrades(user->Profile().ID, {asker, noteStatus}));
    if (!completed)
        co_return;
    // If loading fails, the user keeps the record he has.
    if (const auto profile = co_await server->LoadPlayerProfile2(user->Profile().ID).Answer())
        user->Info.Force(*profile);
}

std::vector<UpgradeState> BaseServerLink::RunningBuilds() const {
    std::vector<UpgradeState> builds;
    for (const auto& structure : player->Baza.Structures) {
        if (const auto& build = structure.upgrade) {
            // Time left is not cut off at zero: a build of 300 seconds begun 120 seconds ago has
            // 180 left, one begun 400 seconds ago has -100.
            const double passed = (The<Clock>().UtcNow() - build->timeStart).TotalSeconds();
            builds.push_back(
                {structure.place, build->id, static_cast<float>(build->totalDurationSeconds - passed)});
        }
    }
    return builds;
}

void BaseServerLink::ConfirmFinish() {
    BaseReminders::CancelBuild();
    // Asks once more and ignores that second answer, so a refusal cannot set off an endless
    // exchange.
    const auto askAgainIfEarly = [this](const std::string& answer) {
        if (answer != "Ok")
            server->StatusUpgrades(player->ID, {});
    };
    server->StatusUpgrades(player->ID, {*this, askAgainIfEarly});
}

void BaseServerLink::Boost(const UpgradeState& state) {
    BaseReminders::CancelBuild();
    // Keeps a copy of the state, because the answer may come after the event's reference has
    // ended.
    const auto onAnswer = [this, state](const std::string& answer) {
        if (SaysOk(answer))
            FinishBoosted(state);
        else
            screen->ShowNoResource();
    };
    server->BoostUpgrade(player->ID, state.place, {*this, onAnswer});
}

void BaseServerLink::FinishBoosted(const UpgradeState& state) {
    // The old countdown must stop first, since `RunUpgrade` leaves one that is under way alone and
    // would ignore the zero.
    screen->Reset();
    screen->RunUpgrade({state.place, state.id, 0});
    // Taken out of the record as well, or `RunningBuilds` would still report it.
    if (auto* structure = player->Baza.At(state.place))
        structure->upgrade.reset();
    Log::AddEvent("BazaUpgrade", "spend",
                  {{"value", std::to_string(screen->GetCostBoost(state.id))},
                   {"currency", "gold"},
                   {"itemName", state.id}});
    onBoosted.Raise(state);
}

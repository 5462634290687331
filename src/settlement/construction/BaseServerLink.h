#pragma once

#include "engine/core/Ref.h"
#include "engine/time/Routine.h"
#include "settlement/construction/BuildScreen.h"

class IServerAPI;
class User;
struct CommanderInfo;

/// Joins a base page to the server, which alone decides when a build is complete and what a boost costs.
class BaseServerLink : public Tracked {
public:
    /// The server has taken the gold, and the page is about to finish the build.
    Event<const UpgradeState&> onBoosted;

    BaseServerLink(BuildScreen& screen, Ref<IServerAPI> server, std::shared_ptr<CommanderInfo> player);

    /// Before a page is built: lets the server complete a build that is due, and gives the user the new
    /// record.
    static Routine CatchUp(Ref<IServerAPI> server, Ref<User> user);
    /// The builds that the player's record has as running, with the time that is left of each.
    std::vector<UpgradeState> RunningBuilds() const;

private:
    void ConfirmFinish();
    void Boost(const UpgradeState& state);
    void FinishBoosted(const UpgradeState& state);

    Ref<BuildScreen> screen;
    Ref<IServerAPI> server;
    std::shared_ptr<CommanderInfo> player;
};

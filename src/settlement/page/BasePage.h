#pragma once

#include "settlement/construction/BaseServerLink.h"
#include "settlement/state/SettlementManager.h"

class ColonyUpgrade;
class SettlementTutorialManager;
struct ColonyUpgradeData;
struct OrvikColonyData;

/// The settlement, its walls and its tutorial as one page that is shown and hidden. The lobby and the bench
/// both run it.
class BasePage : public Tracked {
public:
    /// `root` is a copy of "screens/BazaUpgrade", and ends with the page. The builds that the player has
    /// running go on.
    BasePage(const Ref<Node>& root, const ColonyUpgradeData& data, const OrvikColonyData& colonyData,
             Ref<IServerAPI> server, std::shared_ptr<CommanderInfo> player, bool ads);

    ColonyUpgrade& Walls() const { return *walls; }
    BaseServerLink& Link() const { return *link; }
    SettlementManager& Settlement() const { return *settlement; }
    SettlementTutorialManager& Tutorial() const { return *tutorial; }
    SettlementManager::Player Player() const;

    /// Once a frame.
    void Update();
    bool IsShown() const;
    void Show();
    /// The settlement works on out of sight.
    void Hide();
    /// The countdowns start anew from the server's record. A build that it has completed meanwhile ends.
    void ResumeBuilds();
    /// Starts the stage that the save has as pending.
    void StartTutorial();

private:
    Ref<IServerAPI> server;
    std::shared_ptr<CommanderInfo> player;
    Ref<SettlementManager> settlement;
    Ref<SettlementTutorialManager> tutorial;
    Owned<ColonyUpgrade> walls;
    Owned<BaseServerLink> link;
};

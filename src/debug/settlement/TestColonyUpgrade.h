#pragma once

#include "app/store/Tuning.h"
#include "engine/overlay/DebugPanel.h"
#include "engine/scene/Node.h"

class BasePage;
class FakeServerAPI;
class TopMenuUI;
class User;
struct BattleTroopsModeData;
struct ColonyUpgradeData;
struct CommanderInfo;

/// Runs the base page without the lobby, for a test player on a local server of its own.
class TestColonyUpgrade : public DebugPanel {
public:
    /// The template of the page. Where its manager has `resetProgress`, the player starts anew at `stageRun`.
    Required<Node> root;
    Tuning<BattleTroopsModeData> data{"tuning/orvikModeData.json"};
    Tuning<ColonyUpgradeData> dataUpgrade{"tuning/colonyUpgradeData.json"};
    int stageRun = 1;
    int battleHexMapWin = 5;
    std::string userID = "TestSettlement";
    /// Where nobody can watch, a script plays and the outcome is printed. Off for a test with a finger of its
    /// own.
    bool playsItselfUnseen = true;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Open()); }
    void Update() override;
    void OnOverlay(Overlay& overlay) override;

    /// Null until the settlement runs.
    Ref<BasePage> Page() const;
    CommanderInfo& Me() const;

    /// Hides the page and shows it again, as a change of tabs does.
    void Reopen();
    /// Closes the page, and loads it anew after that much time.
    void Away(TimeSpan span);
    /// Raises the experience to what the next locked wall needs.
    void GainExperience();

private:
    Routine Open();
    Routine PlayItself();
    Routine LoadPage(std::optional<int> stage);

    Owned<FakeServerAPI> server;
    Owned<User> user;
    Owned<TopMenuUI> topMenu;
    Owned<BasePage> page;
};

#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/ProgressBar2D.h"
#include "naval/meta/quests/QuestPanel.h"
#include "player/quests/ChestCycle.h"
#include "player/quests/Keys.h"
#include "player/quests/Treasure.h"
#include "shop/forms/TimeRender.h"

namespace Tessaron {

/// A panel with a counter and a bar, for one stage of the turret mode's quest.
class ProgressPanel : public QuestPanel {
public:
    Required<TextExtended> counter;
    Required<UIProgressBar2D> progressBar;
    /// Takes the wins that are needed.
    Ref<TextExtended> unlockWins;

    void Fields(FieldVisitor& v) override;
    void Update() override;

protected:
    /// Looks for the objects that were not handed over, and answers whether there is something to show.
    virtual bool Pick() = 0;
    virtual bool IsOver() const = 0;
    virtual void Refresh() = 0;

    void ShowWins(int currentWins, int maxWins);
    ProgressBar2D& Bar() const { return *progressBar->progressBar2D; }

private:
    bool hasPicked = false;
};

/// Counts the wins that unlock the turret mode.
class TurretModeLockUIPanel : public ProgressPanel {
public:
    Ref<Quests::KeyTurretMode> KeyMode;

private:
    bool Pick() override;
    bool IsOver() const override;
    void Refresh() override { ShowWins(KeyMode->currentWins, KeyMode->maxWins); }
};

/// Names the parts of such a panel for a template that fills them by itself.
class TurretModeLockQuestSettings : public Component {
public:
    Ref<TextExtended> counter, unlockWins;
    /// The tag of the site in which the panel lies.
    std::string AnchorID;

    void Fields(FieldVisitor& v) override;
};

/// Counts the wins in the turret mode, leads to its battles, and unlocks the chest.
class TurretModeChestUIPanel : public ProgressPanel {
public:
    Required<Button> btnBattleStart, btnOpenChest;

    Ref<Quests::KeyTurretModeChest> KeyChest;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    bool Pick() override;
    bool IsOver() const override { return !chest || chest->IsEmpty(); }
    void Refresh() override;
    bool PickKey();
    void Unlock();

    Ref<Quests::Chest> chest;
};

/// Tells when the next chest comes.
class TurretNextChestUIPanel : public ProgressPanel {
public:
    Required<TimeRender> leftTime;

    Ref<Quests::CreatorKeyChestTurretMode> CreatorKey;

    void Fields(FieldVisitor& v) override;

private:
    bool Pick() override;
    bool IsOver() const override { return !CreatorKey || CreatorKey->IsDone(); }
    void Refresh() override;
};

} // namespace Tessaron

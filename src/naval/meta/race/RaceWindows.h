#pragma once

#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"

namespace Tessaron {

/// A window at the end of a race. It lies on the canvas, not on the race's page: a race may end while another
/// page is shown, and its backdrop would lock the player out of the page with its button.
template <class Settings> class RaceWindow : public ScreenOf<Settings> {
public:
    Event<> onBtnClose;

    explicit RaceWindow(const Ref<Node>& prefab) : ScreenOf<Settings>(prefab, "Canvas") {}

    void Dismiss() override {
        if (this->Close())
            onBtnClose.Raise();
    }
};

class RaceLeaderboadSettings : public Component {
public:
    /// Templates of rows. Each holds a `TextExtended` that takes the place and the name.
    Required<Node> first, user, normal;
    Required<Node> layout;
    /// Shown where a rival has won.
    Required<Node> lost;

    void Fields(FieldVisitor& v) override;
};

/// The order in which a race has ended.
class RaceLeaderboadRenderer : public RaceWindow<RaceLeaderboadSettings> {
public:
    using RaceWindow::RaceWindow;

    /// Rows are reused, and keep the look with which they were made.
    void Update(const std::vector<std::string>& sortedResultRace, const std::string& playerName);

private:
    std::vector<Ref<TextExtended>> positions;
};

class RewardGoldChestSettings : public Component {
public:
    Ref<TextExtended> coin, name;

    void Fields(FieldVisitor& v) override;
};

/// Tells the player that the chest is his.
class RewardGoldChestRenderer : public RaceWindow<RewardGoldChestSettings> {
public:
    using RaceWindow::RaceWindow;

    void SetName(const std::string& name);
    void SetCoin(int amount);
};

} // namespace Tessaron

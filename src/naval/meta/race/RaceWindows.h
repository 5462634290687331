#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"

namespace Tessaron {

// Both windows lie on the canvas, not on the race's page: a race may end while another page is shown, and
// their backdrop would lock the player out of the page with their button.

class RaceLeaderboadSettings : public Component {
public:
    /// Templates of rows. Each holds a `TextExtended` that takes the place and the name.
    Required<Node> first, user, normal;
    Required<Node> layout;
    Required<Button> btnClose;

    void Fields(FieldVisitor& v) override;
};

/// The order in which a race has ended.
class RaceLeaderboadRenderer : public ScreenOf<RaceLeaderboadSettings> {
public:
    Event<> onBtnClose;

    explicit RaceLeaderboadRenderer(const Ref<Node>& prefab);

    /// Rows are reused, and keep the look with which they were made.
    void Update(const std::vector<std::string>& sortedResultRace, const std::string& playerName);

private:
    std::vector<Ref<TextExtended>> positions;
};

class RewardGoldChestSettings : public Component {
public:
    Required<Button> btnClose;
    Ref<TextExtended> coin, name;

    void Fields(FieldVisitor& v) override;
};

/// Tells the player that the chest is his. Its button closes it.
class RewardGoldChestRenderer : public ScreenOf<RewardGoldChestSettings> {
public:
    Event<> onBtnClose;

    explicit RewardGoldChestRenderer(const Ref<Node>& prefab);

    void SetName(const std::string& name);
    void SetCoin(int amount);
};

} // namespace Tessaron

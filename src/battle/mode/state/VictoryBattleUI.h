#pragma once

#include "battle/mode/BattleResult.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/flyins/ChestCoins.h"

/// The window of a defeat needs only the name and the button.
class VictoryRenderSettings : public Component {
public:
    Ref<TextExtended> positionsUp, position;
    Required<TextExtended> namePlayerWon;
    Ref<TextExtended> addedScore; ///< The flags burst from a source among its children.
    Required<Button> ok;
    float closeDurationSec = 0.2f;
    Ref<TextExtended> captionResultBattle;
    ChestCoins::ChestCoinsData sourceResource;
    Ref<Node> housesLost, timeUp; ///< The line of a defeat that came with the last house or by the clock.

    void Fields(FieldVisitor& v) override;
};

/// The totals after a battle. Once opened it first waits unseen, while the battle's own banner stands.
class VictoryBattleUI : public ScreenOf<VictoryRenderSettings> {
public:
    Event<> onOpened;
    /// With each flag that bursts from the score of a win.
    Event<ResourceRender2D&> onSpawnedResource;

    explicit VictoryBattleUI(const Ref<Node>& pattern);

    Event<>& Ok() const { return settings->ok->onClick; }

    /// A win shows `pos` - 1 as the place, and the places climbed only when there are some.
    virtual void Open(bool win, int upPos, const std::string& name, int pos, int addedScore);
    /// For a defeat. A castle and a surrender need no word.
    void TellCause(const BattleResult& result) const;
    /// Comes into view without waiting for the banner any longer.
    void Hurry();
    /// The callback of a second closing is dropped.
    void Close(std::function<void()> onFinish = {}) {
        CloseThen(settings->closeDurationSec, std::move(onFinish));
    }

private:
    void OnReport(const std::string& report);

    Owned<ChestCoins> source;
};

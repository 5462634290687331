#pragma once

#include "battle/mode/state/VictoryBattleUI.h"

namespace Tessaron {

/// The totals after a sea battle, under a caption that says how it went.
class VictoryRender : public VictoryBattleUI {
public:
    using VictoryBattleUI::VictoryBattleUI;

    void Open(bool win, int upPos, const std::string& name, int pos, int addedScore) override {
        settings->captionResultBattle->AddValue(win ? "Victory" : "Fail", true);
        VictoryBattleUI::Open(win, upPos, name, pos, addedScore);
    }
};

} // namespace Tessaron

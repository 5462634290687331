/*
 * Adds up the flags and gold that the reward windows announce, at the moment they are confirmed.
 * Watch is meant to be called again and again, and hooks up whichever of the windows are in the
 * scene.
 */
#include "naval/debug/game/ShownAmounts.h"

#include "battle/mode/state/VictoryBattleUI.h"
#include "engine/scene/Scene.h"
#include "naval/meta/race/RaceWindows.h"
#include "screens/draw/DrawRender.h"
#include "screens/rewards/RewardChest.h"

namespace Tessaron {

int ShownAmounts::NumberOn(const Wording& label) {
    // Keeps the digits alone, so "+1 250" gives 1250 and a minus sign is lost. What cannot be
    // parsed gives 0.
    std::string digits = label.Text();
    std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
    return Strings::ParseInt(digits).value_or(0);
}

void ShownAmounts::Watch() {
    const auto& scene = The<Scene>();
    if (const auto totals = scene.Get<VictoryRenderSettings>(); totals && totals->addedScore)
        CountAtPress(*totals->ok, totals->addedScore, flags);
    if (const auto draw = scene.Get<DrawRender>())
        CountAtPress(*draw->ok, draw->awardFlags, flags);
    // Both buttons confirm the same label, which counts once whichever is pressed.
    if (const auto chest = scene.Get<RewardRenderSettings>())
        for (const auto& confirm : {chest->ok, chest->okOnly})
            CountAtPress(*confirm, chest->countGold, gold);
    if (const auto prize = scene.Get<RewardGoldChestSettings>())
        CountAtPress(*prize->GetNode().GetInChildren<Button>(), prize->coin, gold);
}

void ShownAmounts::CountAtPress(Button& confirm, const Ref<TextExtended>& amount, int& sum) {
    // Replaces the handler, since Watch comes by repeatedly. The number is read at the press, not
    // now.
    confirm.onClick.Replace(*this, [this, amount, &sum] {
        if (Holds(counted, amount))
            return;
        counted.push_back(amount);
        sum += NumberOn(*amount->Text());
    });
}

} // namespace Tessaron

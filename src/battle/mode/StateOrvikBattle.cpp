/*
 * Starts a troop battle as a visit handed to the base state, and ends it on request or by debug
 * key. Attack passes `battlefield` into the visit, so a layout set later has no effect on that
 * battle. Battle() looks the mode up through the current visit on each call.
 */
#include "battle/mode/StateOrvikBattle.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/OrvikBattleVisit.h"
#include "engine/input/Input.h"
#include "foundation/info/GameInfo.h"

namespace {

constexpr int fightsWithoutInterstitial = 2;

} // namespace

void StateOrvikBattle::Attack(const std::string& enemyID, int fightNumber, ModeBattle typeMode,
                              const ChooseBonusEvent& bonus, const std::function<void()>& onIntialized) {
    // With one win behind him the player enters the second lesson. Losing it leaves the wins at
    // one, so the next try reports this step again.
    if (const auto metrics = AppMetricController::Instance(); metrics && Player().Stats.FightsWin == 1)
        metrics->Tutorial("08_enter_second_battle");
    The<GameEventsService>().Custom("Battle_StartLoad");
    Begin(Make<OrvikBattleVisit>(game, topMenuRender, fightNumber, bonus, battlefield), enemyID, typeMode,
          onIntialized);
}

Ref<BattleTroopsMode> StateOrvikBattle::Battle() const {
    return Visit() ? Visit()->Battle().As<BattleTroopsMode>() : nullptr;
}

bool StateOrvikBattle::EndBattleWith(Verdict verdict) {
    // Keeps the first verdict: once the battle is decided, a further call changes nothing and
    // answers false.
    if (!IsFighting() || verdict == Verdict::NONE)
        return false;
    Battle()->Decide(verdict);
    return true;
}

void StateOrvikBattle::Update() {
    BattleStateBase::Update();
    if (!The<GameInfo>().isDebugMode)
        return;
    using enum Verdict;
    // If several of these keys are released in one frame, the first in this list decides, as the
    // later calls are refused.
    for (const auto& [key, verdict] : {std::pair(KeyCode::V, WIN), {KeyCode::F, FAIL}, {KeyCode::D, DRAW}})
        if (The<Input>().KeyReleased(key))
            EndBattleWith(verdict);
}

void StateOrvikBattle::OnLeave() {
    The<GameEventsService>().Custom("LoadHexMap");
    BattleStateBase::OnLeave();
}

bool StateOrvikBattle::AllowsInterstitial() const {
    // The chance is reported even when the answer below turns out to be no.
    if (const auto metrics = AppMetricController::Instance())
        metrics->TrackAdsAvailable(AdType::Interstitial, Placement::AfterBattle);
    // Two started fights still answer no, three answer yes.
    return Player().Stats.FightsStart > fightsWithoutInterstitial;
}

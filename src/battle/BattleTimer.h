#pragma once

#include "battle/ITimerBattle.h"
#include "battle/Side.h"
#include "engine/time/RoutineTask.h"
#include "foundation/entity/AmountData.h"
#include "screens/battle/BattleTimerRender.h"

/// Counts a battle down, on land or at sea, and when the time is up names the side that has lost less.
class BattleTimer : public Tracked, public ITimerBattle {
public:
    /// How the clock learns how a base stands.
    struct Contender {
        std::function<Side()> side;
        std::function<int()> losses;
    };
    /// Told `None` where the losses are equal.
    using OnTimeUp = std::function<void(Side leader)>;

    /// The battle lasts `data.maxAmount` seconds.
    BattleTimer(const Ref<Node>& pattern, const CounterData& data, OnTimeUp onPlayerWinForTime);

    float TotalDurationTime() const override { return totalDurationTime; }
    float LeftSeconds() const { return leftSeconds; }
    bool IsTimeUp() const;

    void Play(Contender first, Contender second);
    void Pause();
    void Unpause();
    /// For good; the clock leaves the screen.
    void Stop();

private:
    Routine CountDown(Contender first, Contender second);
    void Tick(float seconds);

    Owned<BattleTimerRender> render;
    float totalDurationTime = 0;
    float leftSeconds;
    OnTimeUp onPlayerWinForTime;
    Task timer;
};

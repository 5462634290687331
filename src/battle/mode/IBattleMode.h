#pragma once

#include "battle/Side.h"
#include "engine/core/Event.h"
#include "player/fights/ModeBattle.h"
#include "player/fights/Verdict.h"

/// A battle, as far as the state that runs it has to know. All of it can still be read after `Destroy`.
class IBattleMode {
public:
    /// One of them is raised when the battle has been decided.
    Event<> CompleteMission, FailMission, DrawMission;
    Verdict verdict = Verdict::NONE;

    virtual ModeBattle Mode() const = 0;
    /// In game time.
    virtual float TimeStartFight() const = 0;
    /// How many units the side has bought.
    virtual int BuiltBy(Side side) const = 0;
    /// The pace of gathering that the tuning gives both sides to start from.
    virtual float CollectFactor() const = 0;

    /// Fades out the banner that tells how it has ended, if it has one.
    virtual void FadeBanner(float afterSeconds) = 0;
    /// With `full` the battlefield goes too. Harmless twice.
    virtual void Destroy(bool full) = 0;

protected:
    ~IBattleMode() = default;
};

#pragma once

#include "battle/Side.h"
#include "battle/mode/pickups/BattleBonusRender.h"
#include "battle/troops/damage/Perks.h"
#include "engine/core/Reactive.h"
#include "engine/time/Timer.h"

class Collider;

struct BattleBonusData {
    Event<float, Side> onTakeAmountResource;
    double timeLife = 0;
    FIELDS(timeLife)
};

/// A perk that lies on the field for a while, and can be taken once.
class BattleBonus : public Tracked, public IPoolObject, public ITransform {
public:
    enum class State { Spawn, Life, Taked, Release };
    enum class BonusKind { Attack, Defense, Capture };

    const PerkData DataPerk;
    const BonusKind Kind;
    Reactive<State> CurrentState{State::Life};
    float Amount = 0; ///< A perk brings no goods.
    Event<> onTake;   ///< Raised once.

    BattleBonus(Owned<BattleBonusRender> render, BattleBonusData data, Side side, BonusKind kind,
                PerkData dataPerk);

    Ref<Node> Transform() const override { return render->Transform(); }
    Ref<Collider> GetCollider() const;
    void SetParent(const Ref<Node>&) override;

    void Activate();
    void Activate(Vec3 position);
    /// False where it was taken before, or its time is over.
    bool Take();
    void Deactivate();

private:
    void ReleaseIn(double seconds);

    Owned<BattleBonusRender> render;
    BattleBonusData data;
    Side side;
    Timer timer;
};

#pragma once

#include "app/poses/TweenTransform.h"
#include "engine/text/Wording.h"
#include "engine/tweens/Tween.h"
#include "lobby/hexmap/HexTypes.h"
#include "lobby/hexmap/views/HexSoldier.h"

namespace Orvik::Hexmap {

/// An army as it is seen: its number, and the figures that act out what the rules have decided already.
/// The number counts along with the figures. While the map is hidden, everything happens at once.
class ArmyRender : public Component {
public:
    /// A larger army differs only in its number.
    static constexpr int mostFigures = 70;

    Ref<Node> sizeText; ///< Has a label, and pulses.
    HexOwner owner = HexOwner::Neutral;
    Ref<HexSoldier> soldierTemplate;
    float scatterRadius = 0.02f;
    float speed = 1; ///< Of the figures, in units a second.
    float pulseDuration = 0.2f, pulseScaleMultiplier = 1.2f;
    Ref<Node> damageTemplate; ///< Has a label, on itself or below.
    Ref<TweenTransform> damageEffectSpawn;

    /// The time that a march was given is over, or the map was hidden.
    Event<ArmyRender&> OnMoveAllComplete;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnDisable() override;

    /// The soldiers that stand here, without those who are told to leave or have fallen.
    int LastSize() const { return lastSize; }
    const std::vector<Ref<HexSoldier>>& Soldiers() const { return soldierList; }

    /// Makes figures only where there are none.
    void CreateArmy(int size);
    /// Brings the number of figures in line too.
    void AddSoldiers(int count);
    /// Takes over a figure that has arrived.
    void AddSoldier(HexSoldier& newSoldier);
    /// Destroys the figures and keeps the number.
    void RemoveSoldiers();
    /// Takes over figures of another army, and lets them rest here.
    void AddSoldiers(const std::vector<Ref<HexSoldier>>& newSoldiers);
    /// Destroys these figures, and counts them off.
    void RemoveSoldiers(std::vector<Ref<HexSoldier>> removeThese);
    /// Shows the army's real size, less those who are still on their way here.
    void CatchUp(int realSize);
    /// Counts down to a smaller size, under a damage number.
    void KillSoldiers(int newSize);
    /// So many are gone, which shows only when the map was hidden, or when the others have to fight.
    void LoseUnseen(int count);
    /// The army is beaten: it leaves its cell for that parent, its figures fall, and it is destroyed.
    void Disband(Node& parent);

    // ArmyErrands.cpp

    /// Sends so many soldiers along the path, one after the other. `onComplete` runs once, with
    /// `OnMoveAllComplete`.
    void MoveAll(std::vector<Vec3> path, Ref<ArmyRender> destinationArmy, int quantityMove = 0,
                 std::function<void()> onComplete = {});
    /// The same towards any place, and without a report: it answers about how long that takes. An army that
    /// stands there takes the soldiers; else they are gone when they arrive.
    float MoveAll(std::vector<Vec3> path, const Node& targetCell, int quantityMove);
    /// Sends every figure half-way to that cell, and answers about how long that takes.
    float AttackAll(const Node& targetCell);
    /// Calls the figures back. `onComplete` runs when the first is back, and so never without figures.
    void AttackAllFinish(const std::function<void()>& onComplete = {});
    /// Calls only the last figures back.
    void AttackFinish(int quantityComeback);
    float CalculateMoveTime(const Node& target) const;

private:
    struct March {
        Ref<ArmyRender> destination; ///< None where no army stands.
        Vec3 target{0};
        std::vector<Vec3> path;
        float seconds = 0;
        int waiting = 0; ///< Soldiers that have not set off.
        int absent = 0;  ///< The soldiers that are still on their way here, and so have no figure.
        std::vector<Ref<HexSoldier>> walking;
        std::function<void()> onComplete;
        bool reported = false;
    };

    Vec3 PlaceToRest() const;
    void FitFigures();
    int ShownSize() const { return lastSize + uncounted + unseen; }
    void ShowSize();
    void Pulse();
    void ShowDamage(int loss);
    Routine DropOut(int loss);

    /// Answers about how long the march takes.
    float SetOut(const std::shared_ptr<March>& march, const Node& target, int quantityMove);
    Routine SendOff(std::shared_ptr<March> march);
    void HandOver(March& march, HexSoldier& soldier);
    Routine ReportAfter(std::shared_ptr<March> march, float seconds);
    void Report(March& march);
    void FinishMarches();
    Routine Charge(Vec3 target, float seconds);
    Routine Withdraw(std::vector<Ref<HexSoldier>> soldiers);
    void OrderFighters(Routine orders);

    int lastSize = 0;
    int uncounted = 0; ///< Soldiers that the number still counts: they are about to set off or to fall.
    int unseen = 0;    ///< Soldiers that the number still counts: nobody has seen them go.
    int expected = 0;  ///< Soldiers on their way here.
    std::vector<Ref<HexSoldier>> soldierList;
    std::vector<std::shared_ptr<March>> marches;
    Ref<RoutineTask> fightersOrders;
    Vec3 startScale{1};
    Tween pulse;
};

} // namespace Orvik::Hexmap

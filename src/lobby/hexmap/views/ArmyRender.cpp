/*
 * Keeps an army's number and figures in step with a size that changes ahead of what is seen.
 * `lastSize` drops at once, while the label shows it plus `uncounted` and `unseen`, the soldiers
 * whose going has yet to be acted out. `FitFigures` makes or destroys figures to match, and
 * `CatchUp` calls it only while nobody is about to leave, fall or arrive. Hiding the map cuts
 * short whatever was still being played.
 */
#include "lobby/hexmap/views/ArmyRender.h"

#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsBetweenLosses = 0.1, secondsOfDamageNumber = 5, secondsOfDisbanding = 2;

} // namespace

COMPONENT(ArmyRender, sizeText, owner, soldierTemplate, scatterRadius, speed, pulseDuration,
          pulseScaleMultiplier, damageTemplate, damageEffectSpawn)

void ArmyRender::Awake() {
    if (sizeText)
        startScale = sizeText->LocalScale();
}

void ArmyRender::OnDisable() {
    FinishMarches();
    for (const auto& soldier : soldierList)
        if (soldier)
            soldier->Rest();
    // Both are missing from `lastSize` already, so the label jumps to the size without them.
    uncounted = unseen = 0;
    ShowSize();
}

void ArmyRender::CreateArmy(int size) {
    lastSize = size;
    ShowSize();
    if (soldierList.empty())
        FitFigures();
}

// The count may be negative: `SetOut` uses that for soldiers who leave a hidden army.
void ArmyRender::AddSoldiers(int count) {
    lastSize += count;
    FitFigures();
    Pulse();
}

void ArmyRender::AddSoldier(HexSoldier& newSoldier) {
    newSoldier.GetNode().SetParent(GetNode());
    // This may exceed `mostFigures`; the next `FitFigures` trims it.
    soldierList.emplace_back(newSoldier);
    ++lastSize;
    Pulse();
}

void ArmyRender::RemoveSoldiers() {
    for (const auto& soldier : std::exchange(soldierList, {}))
        soldier->GetNode().Destroy();
    Pulse();
}

void ArmyRender::AddSoldiers(const std::vector<Ref<HexSoldier>>& newSoldiers) {
    for (const auto& soldier : newSoldiers) {
        AddSoldier(*soldier);
        soldier->RestAt(PlaceToRest());
    }
}

// Takes a copy, so that a caller may pass `Soldiers()`, the very list that shrinks here.
void ArmyRender::RemoveSoldiers(std::vector<Ref<HexSoldier>> removeThese) {
    for (const auto& soldier : removeThese) {
        std::erase(soldierList, soldier);
        soldier->GetNode().Destroy();
    }
    lastSize = std::max(lastSize - int(removeThese.size()), 0);
    Pulse();
}

Vec3 ArmyRender::PlaceToRest() const {
    return GetNode().Position() + The<FigureChance>().RandomInsideCircleWorld(scatterRadius);
}

void ArmyRender::CatchUp(int realSize) {
    // Of a real 20 with 6 on their way, 14 stand here.
    if (const int present = std::max(realSize - expected, 0); present != lastSize) {
        lastSize = present;
        Pulse();
    }
    // Soldiers about to leave are gone from `lastSize` but still have figures, which fitting now
    // would destroy.
    if (uncounted == 0 && unseen == 0 && expected == 0)
        FitFigures();
}

void ArmyRender::FitFigures() {
    const size_t wanted = std::clamp(lastSize, 0, mostFigures);
    for (; soldierList.size() > wanted; soldierList.pop_back())
        soldierList.back()->GetNode().Destroy();
    while (soldierTemplate && soldierList.size() < wanted) {
        const auto soldier = Instantiate(soldierTemplate->GetNode(), GetNode())->Get<HexSoldier>();
        soldier->RestAt(PlaceToRest());
        soldierList.push_back(soldier);
    }
}

void ArmyRender::KillSoldiers(int newSize) {
    const int loss = lastSize - std::max(newSize, 0);
    if (loss <= 0)
        return;
    lastSize -= loss;
    if (!IsLive()) {
        FitFigures();
        return ShowSize();
    }
    ShowDamage(loss);
    // From 12 to 7, `lastSize` is 7 at once and the label still says 12, until `DropOut` has
    // counted the 5 off.
    uncounted += loss;
    Run(DropOut(loss));
}

Routine ArmyRender::DropOut(int loss) {
    for (int fallen = 0; fallen < loss; ++fallen) {
        --uncounted;
        // Of 100 soldiers only 70 have figures. On the way down to 60, the first 30 losses change
        // just the number, and the last 10 take a figure each.
        if (int(soldierList.size()) > ShownSize()) {
            soldierList.back()->Fall();
            soldierList.pop_back();
        }
        Pulse();
        co_await GameSeconds(secondsBetweenLosses);
    }
}

void ArmyRender::LoseUnseen(int count) {
    if (!IsLive())
        return;
    lastSize -= count;
    // The label's sum stays the same until `OnDisable` or `AttackAll` clears `unseen`.
    unseen += count;
}

void ArmyRender::Disband(Node& parent) {
    if (!IsLive())
        return GetNode().Destroy();
    // The list is emptied before the component is disabled, or `OnDisable` would call `Rest` on
    // the falling figures.
    for (const auto& soldier : std::exchange(soldierList, {}))
        soldier->Fall();
    // Ends its marches, and keeps soldiers who are on their way here from joining it.
    SetEnabled(false);
    StopRoutines();
    if (sizeText)
        sizeText->SetActive(false);
    GetNode().SetParent(parent);
    GetNode().DestroyIn(secondsOfDisbanding);
}

void ArmyRender::ShowSize() {
    if (sizeText)
        sizeText->Get<Wording>()->SetText(std::to_string(ShownSize()));
}

void ArmyRender::Pulse() {
    ShowSize();
    if (!sizeText || !IsLive())
        return;
    // A pulse that is cut short leaves the label at some size in between, so the new one returns
    // to `startScale` and not to the size it finds.
    pulse.Kill();
    pulse = Tween::Sequence(*this)
                .Append(Tween::Scale(sizeText, startScale * pulseScaleMultiplier, pulseDuration / 2)
                            .Eased(Ease::Linear))
                .Append(Tween::Scale(sizeText, startScale, pulseDuration / 2).Eased(Ease::Linear));
}

void ArmyRender::ShowDamage(int loss) {
    if (!damageTemplate || !damageEffectSpawn || !damageEffectSpawn->IsLive())
        return;
    const auto number = Instantiate(damageTemplate, damageEffectSpawn->GetNode());
    // On the side of the map's middle, where no edge of the screen cuts it: the camera has +x on its left.
    float& aside = damageEffectSpawn->initialPosition.x;
    // Changes `initialPosition` itself, and so comes before the effect is reset and started. For
    // an army at x = 2, an offset of 0.3 becomes -0.3.
    aside = std::copysign(aside, GetNode().Position().x < 0 ? 1.f : -1.f);
    damageEffectSpawn->ResetToFirstState();
    damageEffectSpawn->StartInterpolation();
    if (const auto label = number->GetInChildren<Wording>())
        label->SetText(std::to_string(-loss));
    number->DestroyIn(secondsOfDamageNumber);
}

} // namespace Orvik::Hexmap

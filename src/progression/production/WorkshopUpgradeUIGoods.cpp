/*
 * Shows what the workshop reports: counters jump to their new amount, while numbers, icons and
 * notices are copies put over a counter that destroy themselves when their tween is done. Every
 * counter is written through ShowChange, which adds a flying number only if something changed. The
 * production bar has one tween, and each new cycle kills the one before it.
 */
#include "engine/scene/Templates.h"
#include "engine/ui/UiGroup.h"
#include "progression/production/WorkshopUpgradeUI.h"

// The upper part of a workshop's screen: counters, production bar, and what flies from them.

namespace {

constexpr float popupRise = 250, secondsOfRise = 2;
/// A word that rose on would lie over the window's title and its cross.
constexpr float noticeRise = 64, secondsOfNoticeRise = 0.3f;
/// A gain rises left of its counter and a loss right of it, because both may come in one frame. A word stands
/// left of both.
constexpr float popupAside = 36, noticeAside = 190;
constexpr float secondsBeforeFade = 0.8f, secondsOfFade = 0.2f;
constexpr float secondsOfDelivery = 0.9f;

// Waits 0.8 s, fades for 0.2 s and destroys the node, so whatever is passed here is gone after one
// second. A number therefore vanishes before its rise of 2 s is over.
void FadeAway(const Ref<Node>& node) {
    const auto group = node->GetOrAdd<UiGroup>();
    Tween::Value(*node, 1.f, 0.f, secondsOfFade, [group](float alpha) { group->alpha = alpha; })
        .Delay(secondsBeforeFade)
        .OnComplete(*node, [node] { node->Destroy(); });
}

void RiseAndFade(const Ref<Node>& popup, float rise, float seconds) {
    // Smaller y is higher on the screen, so a rise is subtracted.
    Tween::MoveLocal(popup, Axis::Y, popup->LocalPosition().y - rise, seconds);
    FadeAway(popup);
}

} // namespace

void WorkshopUpgradeUI::RefreshProduction() {
    const auto workshop = upgrade->Workshop();
    // A change of 0 writes the counters without sending a number up.
    AddGoods(workshop->Goods(), 0);
    // The bar is given the time left, not the whole cycle: with 3 s to go it fills from 0 in those
    // 3 s.
    StartProduction(0, static_cast<float>(workshop->CycleEnd() - The<Clock>().Now(Clock::Kind::Game)));
}

void WorkshopUpgradeUI::StartProduction(float seconds) {
    // The old run has to end first, or it would go on writing its own share over the new one. With
    // no time left the bar stays empty.
    productionRun.Kill();
    productionProgressBar->Apply(0);
    if (seconds > 0)
        productionRun = Tween::Value(*this, 0.f, 1.f, seconds, [this](float share) {
                            productionProgressBar->Apply(share);
                        }).Eased(Ease::Linear);
}

void WorkshopUpgradeUI::StartProduction(int useGrainAmount, float seconds) {
    // Reads the stock before the grain is taken: 5 in store and 2 used give a counter of 3 and a
    // flying "-2".
    AddSupplies(upgrade->Workshop()->Supplies(), -useGrainAmount);
    StartProduction(seconds);
}

void WorkshopUpgradeUI::AddGoods(int beforeAmount, int changeAmount) {
    ShowChange(*txtGoodsCounter, beforeAmount + changeAmount, changeAmount);
}

void WorkshopUpgradeUI::AddSupplies(int beforeAmount, int changeAmount) {
    // Only a screen with this label counts supplies.
    if (txtSuppliesCounter)
        ShowChange(*txtSuppliesCounter, beforeAmount + changeAmount, changeAmount);
}

void WorkshopUpgradeUI::TakeForDelivery(int afterAmount, int takeAmount, int idWorkerView) {
    // This caller passes the amount that is left, whereas AddGoods is given the one before the
    // change.
    ShowChange(*txtGoodsCounter, afterAmount, -takeAmount);
    if (takeAmount == 0)
        return;
    const auto icon = PutOver(*txtGoodsCounter, flyingIcon);
    icon->Get<Image>()->sprite = goodsIcon;
    const auto view = std::ranges::find_if(
        workerViews, [&](const auto& row) { return idWorkerView != 0 && row->IDCitizen == idWorkerView; });
    if (view == workerViews.end())
        return FadeAway(icon);
    const Ref<Node> carrier = (*view)->IconRect();
    // The icon hangs under flights and moves in its space, so the worker's position has to be
    // converted.
    Tween::MoveLocal(icon, flights->InverseTransformPoint(carrier->Position()), secondsOfDelivery)
        .Eased(Ease::QuadInOut)
        .OnComplete(*this, [icon, carrier] {
            icon->Destroy();
            Tween::PunchScale(carrier, Vec3(0.15f), 0.25f, 6);
        });
}

void WorkshopUpgradeUI::MaxCapacity() {
    const auto notice = PutOver(*txtGoodsCounter, maxCapacity);
    notice->SetLocalPosition(notice->LocalPosition() - Vec3(noticeAside, 0, 0));
    RiseAndFade(notice, noticeRise, secondsOfNoticeRise);
}

void WorkshopUpgradeUI::ShowChange(Label& counter, int amount, int change) {
    counter.SetText(std::to_string(amount));
    if (change != 0)
        ShowPopupNumber(counter, change);
}

void WorkshopUpgradeUI::ShowPopupNumber(const Label& counter, int value) const {
    const auto popup = PutOver(counter, popupNumberPrefab);
    // The sign is written apart from the number, so -2 must lose its own.
    popup->Get<Label>()->SetText(Strings::Format("{0}{1}", value > 0 ? "+" : "-", std::abs(value)));
    popup->SetLocalPosition(popup->LocalPosition() + Vec3(value > 0 ? -popupAside : popupAside, 0, 0));
    RiseAndFade(popup, popupRise, secondsOfRise);
}

Ref<Node> WorkshopUpgradeUI::PutOver(const Label& counter, const Ref<Node>& pattern) const {
    const auto copy = Instantiate(pattern, flights);
    // Placed after it has been hung under flights, so that it starts right at the counter.
    copy->SetPosition(counter.GetNode().Position());
    return copy;
}

#include "lobby/hexmap/views/BattleInfoPanelController.h"

#include "engine/scene/Templates.h"
#include "engine/time/Timer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "foundation/log/Log.h"
#include "platform/time/Clock.h"

namespace Orvik::Hexmap {

namespace {

constexpr float spaceBetweenBoards = 8;
constexpr std::string_view showClip = "battleinfo_show", resultClip = "resultMessage_show";

} // namespace

COMPONENT(BattleInfoPanelController, timeText, anim, board, point, lean, lift, strength, blueArmy, redArmy,
          battleResultMessageObject, battleResultText, winLocalizationKey, failLocalizationKey,
          drawLocalizationKey, takenLocalizationKey, winColor, failColor, drawColor)

// Hiding the map stops a clip wherever it is, so each is played anew.
void BattleInfoPanelController::OnEnable() {
    ShowTimeLeft();
    if (anim)
        anim->Restart(ShowsResult() ? resultClip : showClip);
}

bool BattleInfoPanelController::ShowsResult() const {
    return battleResultMessageObject && battleResultMessageObject->ActiveSelf();
}

Ref<BattleInfoPanelController> BattleInfoPanelController::CloneInstance(const Ref<Node>& parent) const {
    const auto clone = Instantiate(GetNode(), parent)->Get<BattleInfoPanelController>();
    clone->isClone = true;
    return clone;
}

void BattleInfoPanelController::ShowPanel(float time, const Ref<Node>& transformA,
                                          const Ref<Node>& transformB) {
    countdownTime = time;
    deadline = The<Clock>().Now(Clock::Kind::Game) + time;
    if (transformA && transformB)
        StandBetween(transformA->Position(), transformB->Position());
    GetNode().SetActive(true);
    OnEnable();
}

void BattleInfoPanelController::ShowArmies(int blue, int red) {
    if (!strength || !blueArmy || !redArmy || ShowsResult())
        return;
    strength->fill = float(blue) / float(std::max(blue + red, 1));
    blueArmy->SetText(std::to_string(blue));
    redArmy->SetText(std::to_string(red));
}

void BattleInfoPanelController::StandBetween(Vec3 a, Vec3 b) {
    GetNode().SetPosition((a + b) / 2.f);
    if (!board || !point)
        return;
    // The camera looks along -z, and so has +x on its left.
    leaning = std::abs(a.x - b.x) < 1 ? 0 : lean * glm::sign((a.x - b.x) * (b.z - a.z));
    ShiftBoard(leaning);
}

void BattleInfoPanelController::Update() {
    ShowTimeLeft();
    if (board && point)
        StepAside();
}

void BattleInfoPanelController::StepAside() const {
    const Vec2 room = RectTransform::Of(*board).Size() + spaceBetweenBoards;
    const auto page = Canvas::Of(*board);
    float shift = leaning;
    bool isCrowded = leaning != 0;
    for (const Node& panel : GetNode().Parent()->Children()) {
        const auto other = panel.ActiveSelf() ? panel.Get<BattleInfoPanelController>() : nullptr;
        if (!other || other == this)
            continue;
        const Vec2 way = page->ScreenToPage(Canvas::Of(*other->board)->PageOnScreen().min);
        const float apart = way.x + other->leaning - leaning;
        isCrowded |= std::abs(way.y) < 2 * room.y && std::abs(apart) < 2 * room.x;
        if (std::abs(way.y) >= room.y || std::abs(apart) >= room.x)
            continue;
        const float side = apart > 0 ? 1 : -1, outwards = (room.x - way.x * side) / 2;
        shift = side > 0 ? std::min(shift, -outwards) : std::max(shift, outwards);
    }
    ShiftBoard(shift);
    if (battleResultMessageObject && isCrowded)
        battleResultMessageObject->SetOffset({shift, -lift, 0});
}

void BattleInfoPanelController::ShiftBoard(float shift) const {
    board->SetOffset({shift, board->Offset().y, 0});
    point->SetOffset({-shift, point->Offset().y, 0});
}

void BattleInfoPanelController::ShowTimeLeft() {
    if (!deadline || !timeText)
        return;
    constexpr double rounding = 1e-4;
    const int seconds =
        std::max(Math::CeilToInt(*deadline - The<Clock>().Now(Clock::Kind::Game) - rounding), 0);
    if (std::exchange(secondsShown, seconds) == seconds)
        return;
    if (seconds >= 60)
        timeText->SetKey("Map.Minutes", int64_t((seconds + 59) / 60));
    else
        timeText->SetKey("Map.Seconds", int64_t(seconds));
}

void BattleInfoPanelController::ShowBattleResult(BattleOutcome result, bool isByDraw) {
    OnPanelClicked.Clear();
    if (!battleResultMessageObject || !battleResultText)
        return Log::Info("Battle result message components are not assigned.");
    deadline.reset();
    const auto& [key, color] = result == BattleOutcome::Victory  ? std::tie(winLocalizationKey, winColor)
                               : result == BattleOutcome::Defeat ? std::tie(failLocalizationKey, failColor)
                                                                 : std::tie(drawLocalizationKey, drawColor);
    battleResultText->AddValue(isByDraw && result != BattleOutcome::Draw ? takenLocalizationKey : key, true);
    if (const auto label = battleResultText->GetNode().Get<Graphic>())
        label->color = color;
    battleResultMessageObject->SetActive(true);
    if (anim && anim->HasClip(resultClip))
        anim->Play(resultClip);
    AfterResultClip(&BattleInfoPanelController::HidePanel);
}

void BattleInfoPanelController::HidePanel() {
    deadline.reset();
    AfterResultClip(&BattleInfoPanelController::DeactivateOrDestroy);
}

void BattleInfoPanelController::AfterResultClip(void (BattleInfoPanelController::*step)()) {
    if (anim && anim->HasClip(resultClip))
        Timer::In(*this, anim->ClipLength(resultClip), [this, step] { (this->*step)(); });
    else
        DeactivateOrDestroy();
}

void BattleInfoPanelController::DeactivateOrDestroy() {
    if (isClone)
        GetNode().Destroy();
    else
        GetNode().SetActive(false);
}

} // namespace Orvik::Hexmap

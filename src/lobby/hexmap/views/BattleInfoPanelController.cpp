/*
 * Runs the panel over a battle from its countdown to its end. ShowPanel sets a deadline in game
 * time and places the panel between two cells; Update then turns the deadline into text and moves
 * the board clear of the sibling panels. The panels exchange no messages: each works out the
 * layout of the whole group and takes its own place from it. ShowBattleResult drops the deadline
 * and starts a chain of timed steps, which ends with the node switched off or, for a clone,
 * destroyed.
 */
#include "lobby/hexmap/views/BattleInfoPanelController.h"

#include "engine/scene/Templates.h"
#include "engine/time/Timer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "foundation/log/Log.h"
#include "lobby/hexmap/views/BattleBoards.h"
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
    // An absolute moment, so frames that are not run cannot stretch the time: 30 seconds asked for
    // at 100 end at 130.
    deadline = The<Clock>().Now(Clock::Kind::Game) + time;
    if (transformA && transformB)
        StandBetween(transformA->Position(), transformB->Position());
    GetNode().SetActive(true);
    // Called directly, so that text and clip start afresh even where the panel was active before.
    OnEnable();
}

void BattleInfoPanelController::ShowArmies(int blue, int red) {
    if (!strength || !blueArmy || !redArmy || ShowsResult())
        return;
    // The 1 keeps an empty battle from dividing by zero: 30 against 10 fills 0.75, and 0 against 0
    // fills nothing.
    strength->fill = float(blue) / float(std::max(blue + red, 1));
    blueArmy->SetText(std::to_string(blue));
    redArmy->SetText(std::to_string(red));
}

// The sign is the same whichever cell comes first: a at x 2, z 0 and b at x -2, z 3 give 4 * 3,
// and swapped -4 * -3, both positive. Less than 1 apart in x, or level in z, the board does not
// lean.
void BattleInfoPanelController::StandBetween(Vec3 a, Vec3 b) {
    GetNode().SetPosition((a + b) / 2.f);
    if (!board || !point)
        return;
    // The camera looks along -z, and so has +x on its left.
    leaning = std::abs(a.x - b.x) < 1 ? 0 : lean * glm::sign((a.x - b.x) * (b.z - a.z));
    ShiftBoard({leaning, 0});
}

void BattleInfoPanelController::Update() {
    ShowTimeLeft();
    if (board && point)
        StepAside();
}

void BattleInfoPanelController::StepAside() const {
    const Vec2 room = RectTransform::Of(*board).Size() + spaceBetweenBoards;
    std::vector<BattleBoard> boards;
    size_t own = 0;
    for (const Node& panel : GetNode().Parent()->Children())
        if (const auto each = panel.ActiveSelf() ? panel.Get<BattleInfoPanelController>() : nullptr) {
            if (each == this)
                own = boards.size();
            const auto page = Canvas::Of(*each->board);
            // Pixels become interface units, in which room and leaning are measured: 540 at a
            // scale of 1.5 is 360.
            const Vec2 at = page->PageOnScreen().min / page->ScaleFactor();
            boards.push_back({at, at + Vec2(each->leaning, 0)});
        }
    Spread(boards, room);

    const auto& mine = boards[own];
    const Vec2 shift = mine.place - mine.point;
    ShiftBoard(shift);
    const bool isCrowded = leaning != 0 || std::ranges::any_of(boards, [&](const BattleBoard& other) {
                               return &other != &mine && Overlap(other.alone, mine.alone, 2.f * room);
                           });
    if (battleResultMessageObject && isCrowded)
        battleResultMessageObject->SetOffset({shift.x, shift.y - lift, 0});
}

// The point takes the opposite x, which cancels the board's sideways shift; its own y is kept.
void BattleInfoPanelController::ShiftBoard(Vec2 shift) const {
    board->SetOffset({shift, 0});
    point->SetOffset({-shift.x, point->Offset().y, 0});
}

void BattleInfoPanelController::ShowTimeLeft() {
    if (!deadline || !timeText)
        return;
    // Keeps a tiny excess from showing a second too many: 5.00005 seconds left show as 5, not 6.
    constexpr double rounding = 1e-4;
    const int seconds =
        std::max(Math::CeilToInt(*deadline - The<Clock>().Now(Clock::Kind::Game) - rounding), 0);
    if (std::exchange(secondsShown, seconds) == seconds)
        return;
    // Minutes round up: 60 seconds show 1 minute, 61 show 2, and 59 show as seconds.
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
    // A victory by draw tells of the taken cell but keeps the colour of victory.
    battleResultText->AddValue(isByDraw && result != BattleOutcome::Draw ? takenLocalizationKey : key, true);
    if (const auto label = battleResultText->GetNode().Get<Graphic>())
        label->color = color;
    battleResultMessageObject->SetActive(true);
    if (anim && anim->HasClip(resultClip))
        anim->Play(resultClip);
    // HidePanel waits for the clip's length once more, so a clip of 2 seconds keeps the panel for
    // 4. Without the clip AfterResultClip skips the step and ends the panel at once.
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

/*
 * Plays a battle through the pointer at a fixed pace: Play wakes for each action and lets Act
 * choose one tap or drag, which runs to its end before the next. A hint at people or at a card
 * goes first; otherwise he saves for a card, meets a threat or taps somebody who waits. Subclasses
 * supply the card bar and the lanes.
 */
#include "battle/mode/scripted/ScriptedPlayer.h"

#include "battle/IUnit.h"
#include "battle/mode/BattleModeBase.h"
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/mode/lessons/HintHands.h"
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "battle/sides/people/People.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "foundation/fsm/StateBase.h"

namespace {

constexpr float depthOfDrop = -2, heightOfTap = 0.35f;
constexpr double secondsOfDrag = 0.15;

Vec2 PixelOfPoint(Vec3 world) {
    return Camera::Main()->WorldToScreenPoint(world);
}

// A hint that is already closing counts as none, so he does not act on it.
Ref<TutorialTipSettings> ShownHint() {
    const auto hint = The<Scene>().Get<TutorialTipSettings>();
    return hint && !hint->closing ? hint : nullptr;
}

} // namespace

bool ScriptedPlayer::WasLeft(const StateBase& state) {
    return state.StatusState() != StateBase::Status::Entered;
}

Routine ScriptedPlayer::Play(Ref<BattleModeBase> battle) {
    mode = std::move(battle);
    noticed.clear();
    const auto over = [this] { return !mode || mode->IsEndFight(); };
    // The due time grows from the last due time, not from the end of the action, so a drag of 0.15
    // seconds does not slow the pace: at 1.2 seconds per action, they fall due at 1.2, 2.4 and
    // 3.6.
    for (double due = The<Clock>().Time() + habits.secondsPerAction;; due += habits.secondsPerAction) {
        co_await Until([&] { return over() || The<Clock>().Reached(Clock::Kind::Game, due); });
        if (over())
            co_return;
        co_await Act();
    }
}

Routine ScriptedPlayer::ConfirmWindows(Ref<StateBase> state) {
    while (!WasLeft(*state)) {
        // At most one button is clicked per round, the first that is found in this order.
        for (const char* button : {"OkOnly", "Ok", "Close"})
            if (const auto found = ScriptedFinger::Find(button)) {
                co_await ScriptedFinger::Click(found->pixel);
                break;
            }
        // Here the pause counts from after the click, unlike in Play.
        const double due = The<Clock>().Time() + habits.secondsPerAction;
        co_await Until([&] { return WasLeft(*state) || The<Clock>().Reached(Clock::Kind::Game, due); });
    }
}

Routine ScriptedPlayer::Act() {
    const auto hint = habits.followsHints ? ShownHint() : nullptr;
    // Any other hint is passed over, and he plays as if there were none.
    if (hint && (hint->GetNode().Get<HintAtPeople>() || hint->GetNode().Get<HintAtCard>()))
        return FollowHint(hint);
    return habits.playsOn ? PlayByHimself() : Routine();
}

// A card is sent only if the hint names its kind, it is ready and a lane is free. In all other
// cases, a hint at people among them, he taps somebody.
Routine ScriptedPlayer::FollowHint(Ref<TutorialTipSettings> hint) {
    const auto asked = hint->GetNode().Get<HintAtCard>();
    const auto lanes = FreeLanes();
    for (const auto& card : Cards())
        if (asked && card->KindData().tag == asked->kind && card->IsReady() && !lanes.empty())
            return Send(card, ThreatenedLane().value_or(chance.Pick(lanes)));
    return TapSomebody();
}

Routine ScriptedPlayer::PlayByHimself() {
    auto cards = Cards();
    const auto lanes = FreeLanes();
    if (cards.empty() || lanes.empty())
        return TapSomebody();
    // The choice stays over several turns until that card is ready, so a cheaper one does not
    // tempt him away.
    if (!savedFor)
        savedFor = chance.Pick(cards);

    const auto threatened = ThreatenedLane();
    // The exchange clears the choice, so the next turn picks anew. The argument of value_or is
    // evaluated even under a threat, which is why lanes must not be empty here.
    if (savedFor->IsReady())
        return Send(std::exchange(savedFor, nullptr), threatened.value_or(chance.Pick(lanes)));
    // While he saves, only a threat makes him spend another ready card, and the saved choice
    // stands.
    std::erase_if(cards, [](const auto& card) { return !card->IsReady(); });
    return threatened && !cards.empty() ? Send(chance.Pick(cards), *threatened) : TapSomebody();
}

Routine ScriptedPlayer::TapSomebody() {
    const auto waiting = People::Waiting(Side::First);
    if (waiting.empty())
        return {};
    return ScriptedFinger::Click(
        PixelOfPoint(waiting.front()->Transform()->Position() + Math::up * heightOfTap));
}

Routine ScriptedPlayer::Send(Ref<SlotUnitRender> card, float laneX) {
    return ScriptedFinger::Drag(ScriptedFinger::PixelOf(*card->Transform()),
                                PixelOfPoint({laneX, 0, depthOfDrop}), secondsOfDrag);
}

std::vector<Ref<SlotUnitRender>> ScriptedPlayer::Cards() const {
    const auto& slots = Bar()->Slots();
    return {slots.begin(), slots.end()};
}

// The first draw for an id is kept; later calls draw too, but try_emplace drops the result. With
// answers at 0.7, a draw of 0.5 means noticed and 0.8 ignored for good.
bool ScriptedPlayer::Notices(const IUnit& enemy) {
    return noticed.try_emplace(enemy.ID(), chance.Value() <= habits.answers).first->second;
}

// A unit that has fallen comes back from its pool with the same id.
void ScriptedPlayer::ForgetAllBut(const std::vector<Ref<IUnit>>& enemies) {
    // Whoever is missing from the list loses his entry, so Notices decides afresh when the id
    // turns up again.
    std::erase_if(noticed, [&](const auto& known) {
        return std::ranges::none_of(enemies, [&](const auto& enemy) { return enemy->ID() == known.first; });
    });
}

#include "debug/battle/ScriptedCommander.h"

#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/StateOrvikBattle.h"
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/mode/lessons/HintHands.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/sides/people/People.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"

namespace {

constexpr float laneWidth = 0.3f, depthOfDrop = -2;
constexpr float heightOfTap = 0.35f;
constexpr double secondsOfDrag = 0.15;

Vec2 PixelOfPoint(Vec3 world) {
    return Camera::Main()->WorldToScreenPoint(world);
}

bool InLane(const Ref<ITroop>& troop, float x) {
    return std::abs(troop->Transform()->Position().x - x) < laneWidth;
}

bool WasLeft(const StateBase& state) {
    return state.StatusState() != StateBase::Status::Entered;
}

Ref<TutorialTipSettings> ShownHint() {
    const auto hint = The<Scene>().Get<TutorialTipSettings>();
    return hint && !hint->closing ? hint : nullptr;
}

} // namespace

Routine ScriptedCommander::Play(Ref<BattleTroopsMode> battle) {
    mode = std::move(battle);
    noticed.clear();
    const auto over = [this] { return !mode || mode->IsEndFight(); };
    for (double due = The<Clock>().Time() + habits.secondsPerAction;; due += habits.secondsPerAction) {
        co_await Until([&] { return over() || The<Clock>().Reached(Clock::Kind::Game, due); });
        if (over())
            co_return;
        co_await Act();
    }
}

Routine ScriptedCommander::PlayRound(Ref<StateOrvikBattle> state) {
    co_await Until([&] { return state->IsFighting() || WasLeft(*state); });
    if (state->IsFighting())
        co_await Play(state->Battle());
    co_await ConfirmWindows(state);
}

Routine ScriptedCommander::ConfirmWindows(Ref<StateOrvikBattle> state) {
    while (!WasLeft(*state)) {
        for (const char* button : {"OkOnly", "Ok", "Close"})
            if (const auto found = ScriptedFinger::Find(button)) {
                co_await ScriptedFinger::Click(found->pixel);
                break;
            }
        const double due = The<Clock>().Time() + habits.secondsPerAction;
        co_await Until([&] { return WasLeft(*state) || The<Clock>().Reached(Clock::Kind::Game, due); });
    }
}

Routine ScriptedCommander::Act() {
    const auto hint = habits.followsHints ? ShownHint() : nullptr;
    if (hint && (hint->GetNode().Get<HintAtPeople>() || hint->GetNode().Get<HintAtCard>()))
        return FollowHint(hint);
    return habits.playsOn ? PlayByHimself() : Routine();
}

Routine ScriptedCommander::FollowHint(Ref<TutorialTipSettings> hint) {
    const auto asked = hint->GetNode().Get<HintAtCard>();
    const auto lanes = FreeLanes();
    for (const auto& card : Cards())
        if (asked && card->KindData().tag == asked->kind && card->IsAffordable() && !lanes.empty())
            return Send(card, ThreatenedLane().value_or(chance.Pick(lanes)));
    return TapSomebody();
}

Routine ScriptedCommander::PlayByHimself() {
    auto cards = Cards();
    const auto lanes = FreeLanes();
    if (cards.empty() || lanes.empty())
        return TapSomebody();
    if (!savedFor)
        savedFor = chance.Pick(cards);

    const auto threatened = ThreatenedLane();
    if (savedFor->IsAffordable())
        return Send(std::exchange(savedFor, nullptr), threatened.value_or(chance.Pick(lanes)));
    std::erase_if(cards, [](const auto& card) { return !card->IsAffordable(); });
    return threatened && !cards.empty() ? Send(chance.Pick(cards), *threatened) : TapSomebody();
}

Routine ScriptedCommander::TapSomebody() {
    const auto waiting = People::Waiting(Side::First);
    if (waiting.empty())
        return {};
    return ScriptedFinger::Click(
        PixelOfPoint(waiting.front()->Transform()->Position() + Math::up * heightOfTap));
}

Routine ScriptedCommander::Send(Ref<SlotUnitRender> card, float laneX) {
    return ScriptedFinger::Drag(ScriptedFinger::PixelOf(*card->Transform()),
                                PixelOfPoint({laneX, 0, depthOfDrop}), secondsOfDrag);
}

std::vector<Ref<SlotUnitRender>> ScriptedCommander::Cards() const {
    const auto& slots = mode->player1->Builder->Render()->Slots();
    return {slots.begin(), slots.end()};
}

std::vector<float> ScriptedCommander::FreeLanes() const {
    std::vector<float> lanes;
    for (const auto& place : mode->player1->View.PlacesSpawnZone1)
        if (place && !ViewBattlefield::IsOccupied({place->Position(), TroopsBuider::WalkAreaTroop() / 2.f}))
            lanes.push_back(place->Position().x);
    return lanes;
}

std::optional<float> ScriptedCommander::ThreatenedLane() {
    const auto enemies = mode->player2->Builder->Troops(), own = mode->player1->Builder->Troops();
    // A squad that has fallen comes back from its pool with the same id.
    std::erase_if(noticed, [&](const auto& known) {
        return std::ranges::none_of(enemies, [&](const auto& enemy) { return enemy->ID() == known.first; });
    });

    std::optional<float> threatened;
    float nearest = std::numeric_limits<float>::infinity();
    for (const float lane : FreeLanes())
        for (const auto& enemy : enemies) {
            const float depth = enemy->Transform()->Position().z;
            const auto meets = [&](const auto& mine) {
                return InLane(mine, lane) && mine->Transform()->Position().z < depth;
            };
            if (!InLane(enemy, lane) || depth > nearest || std::ranges::any_of(own, meets))
                continue;
            if (noticed.try_emplace(enemy->ID(), chance.Value() <= habits.answers).first->second) {
                threatened = lane;
                nearest = depth;
            }
        }
    return threatened;
}

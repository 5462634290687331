/*
 * Runs a state machine whose states are the clips of one set. A step enters the start clip if
 * there is no state yet, takes at most one open transition, moves the time on, poses the rig and
 * then reports the texts that were passed. Setting a parameter marks the transitions to be looked
 * at in the next step, so SetFloat itself never switches the state. Forget drops the state and the
 * parameter values, which are filled in again from their initial ones when next needed.
 */
#include "engine/animation/Animator.h"

COMPONENT(Animator, clips, speed, unscaled)

std::vector<float>& Animator::Values() const {
    if (values.empty())
        for (const auto& parameter : Clips().parameters)
            values.push_back(parameter.initial);
    return values;
}

void Animator::SetFloat(std::string_view name, float value) {
    if (const int index = Clips().FindParameter(name); index >= 0) {
        Values()[static_cast<size_t>(index)] = value;
        waysMayOpen = true;
    }
}

float Animator::GetFloat(std::string_view name) const {
    const int index = Clips().FindParameter(name);
    return index < 0 ? 0 : Values()[static_cast<size_t>(index)];
}

const Clip& Animator::Current() const {
    static const Clip none;
    const auto& set = Clips();
    return set.clips.empty() ? none : set.clips[static_cast<size_t>(state < 0 ? set.start : state)];
}

float Animator::StateSpeed() const {
    const auto& clip = Current();
    return clip.speedBy < 0 ? clip.speed : clip.speed * Values()[static_cast<size_t>(clip.speedBy)];
}

float Animator::StateProgress() const {
    const auto& clip = Current();
    if (clip.length <= 0)
        return 1;
    // The small addend makes up for rounding in the summed time. A clip of 2 s that runs backwards
    // and stands at 0.5 gives 1.5 / 2 = 0.75.
    return static_cast<float>(((clip.speed < 0 ? clip.length - time : time) + 1e-6) / clip.length);
}

bool Animator::Play(std::string_view name, float fade) {
    const int index = ClipNamed(name);
    if (index >= 0)
        Enter(index, fade);
    return index >= 0;
}

void Animator::Reset() {
    Forget();
    if (auto* rig = RigToPose())
        rig->Rest();
}

void Animator::Forget() {
    values.clear();
    state = -1;
    time = fadeLeft = 0;
}

void Animator::Enter(int next, float fade) {
    const auto* left = state < 0 ? nullptr : &Current();
    state = next;
    const auto& entered = Current();
    time = entered.speed < 0 ? entered.length : 0;
    fadeSeconds = fadeLeft = fade;
    fresh = waysMayOpen = true;
    settled = false;
    if (left)
        onStateExit.Raise(left->name);
    onStateEnter.Raise(entered.name);
}

void Animator::TakeOpenTransition() {
    const auto& set = Clips();
    auto& now = Values();
    const auto holds = [&](const auto& condition) {
        return condition.Holds(now[static_cast<size_t>(condition.parameter)]);
    };
    // Cleared before the search, since Enter sets it again to give the ways out of the new state
    // their turn.
    waysMayOpen = false;
    nextExit = std::numeric_limits<float>::infinity();
    for (const auto& way : set.waysOut[static_cast<size_t>(state)]) {
        if (!std::ranges::all_of(way.conditions, holds))
            continue;
        // The conditions hold but the clip has not come far enough. The earliest such exit is
        // kept, so that Step looks again at that point.
        if (way.exit && StateProgress() < *way.exit) {
            nextExit = std::min(nextExit, *way.exit);
            continue;
        }
        for (const auto& condition : way.conditions)
            if (const auto index = static_cast<size_t>(condition.parameter); set.parameters[index].isTrigger)
                now[index] = 0;
        return Enter(way.to, way.fade);
    }
}

void Animator::Step(double seconds) {
    if (state < 0 && !Clips().clips.empty())
        Enter(Clips().start, 0);
    if (state >= 0 && (waysMayOpen || StateProgress() >= nextExit))
        TakeOpenTransition();
    if (state < 0) // A handler has switched it off.
        return;

    const Clip& clip = Current();
    const bool atStart = std::exchange(fresh, false);
    const double before = time;
    seconds *= speed;
    // With timeBy the parameter is the position itself: 0.25 in a clip of 2 s shows 0.5 s, however
    // long the step was.
    time = clip.timeBy < 0 ? time + seconds * StateSpeed()
                           : Math::Clamp01(Values()[static_cast<size_t>(clip.timeBy)]) * clip.length;
    fadeLeft = std::max(fadeLeft - static_cast<float>(std::abs(seconds)), 0.f);

    std::vector<std::string_view> texts;
    clip.CollectEvents(before, time, clip.loop, atStart, texts);
    Pose(atStart);
    if (!texts.empty())
        Report(texts);
    onStateUpdate.Raise(clip.name);
}

void Animator::Pose(bool atStart) {
    const Clip& clip = Current();
    const bool ended = !clip.loop && time >= clip.length && fadeLeft <= 0;
    auto* rig = ended && settled ? nullptr : RigToPose();
    if (!rig)
        return;
    // Set only when there was a rig, so a last pose that RigToPose held back is still shown later.
    settled = ended;
    if (atStart)
        rig->Prepare();
    // With a fade of 0.4 s and 0.1 s left, the clip has a weight of 0.75.
    rig->Pose(clip, time, clip.loop, Rig::Others::Rest, fadeLeft > 0 ? 1 - fadeLeft / fadeSeconds : 1);
}

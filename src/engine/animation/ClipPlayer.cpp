/*
 * Keeps one ClipState for each clip of the set, at the same index, and moves on those that are
 * playing. The list is filled when a state is first asked for; until then Step, Stop without a
 * name and IsPlaying go over an empty list. Advance works in a fixed order: time, events, end of
 * the clip, pose, and the texts last.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/data/DataFolder.h"

COMPONENT(ClipPlayer, clips, defaultClip, autoplay, unscaled)

namespace {

void RewindState(ClipState& state) {
    state.time = 0;
    state.atStart = true;
}

void StopState(ClipState& state) {
    state.playing = false;
    RewindState(state);
}

} // namespace

void ClipPlayer::Check() const {
    ClipHost::Check();
    if (!defaultClip.empty() && The<ClipSets>().Get(clips).FindClip(defaultClip) < 0)
        throw DataError("there is no clip \"" + defaultClip + "\"");
}

void ClipPlayer::OnEnable() {
    ClipHost::OnEnable();
    if (autoplay && !IsPlaying())
        Play();
}

std::string_view ClipPlayer::DefaultClip() const {
    const auto& set = Clips();
    return !defaultClip.empty() || set.clips.empty() ? defaultClip
                                                     : set.clips[static_cast<size_t>(set.start)].name;
}

std::span<ClipState> ClipPlayer::States() {
    if (states.empty())
        for (const auto& clip : Clips().clips)
            states.push_back({&clip});
    return states;
}

ClipState& ClipPlayer::State(std::string_view name) {
    const int index = Clips().FindClip(name);
    if (index < 0)
        throw Absent(fmt::format("{} has no clip \"{}\"", Describe(), name));
    return States()[static_cast<size_t>(index)];
}

bool ClipPlayer::Play(std::string_view name, Stopping stopping) {
    if (ClipNamed(name) < 0)
        return false;
    // State also fills the list that the loop below goes over. The clip's own time is left alone,
    // so one that is playing carries on from where it is.
    auto& state = State(name);
    for (auto& other : states)
        if (&other != &state && other.playing &&
            (stopping == Stopping::All || other.clip->layer == state.clip->layer))
            StopState(other);
    state.playing = true;
    return true;
}

bool ClipPlayer::Restart(std::string_view name) {
    Rewind(name);
    return Play(name);
}

void ClipPlayer::Stop(std::string_view name) {
    if (HasClip(name))
        StopState(State(name));
}

void ClipPlayer::Stop() {
    std::ranges::for_each(states, StopState);
}

void ClipPlayer::Rewind(std::string_view name) {
    if (HasClip(name))
        RewindState(State(name));
}

void ClipPlayer::Sample(std::string_view name, float time) {
    // The time in the state is neither read nor changed, so a clip that is playing goes on from
    // its own moment at the next step.
    const auto& state = State(name);
    if (auto* rig = RigToPose()) {
        rig->Prepare();
        rig->Pose(*state.clip, time, state.loop, Rig::Others::Stay);
    }
}

bool ClipPlayer::IsPlaying(std::string_view name) const {
    return std::ranges::any_of(states,
                               [&](auto& state) { return state.playing && state.clip->name == name; });
}

bool ClipPlayer::IsPlaying() const {
    return std::ranges::any_of(states, &ClipState::playing);
}

void ClipPlayer::Step(double seconds) {
    for (auto& state : states)
        if (state.playing)
            Advance(state, seconds);
}

void ClipPlayer::Advance(ClipState& state, double seconds) {
    const Clip& clip = *state.clip;
    const bool atStart = std::exchange(state.atStart, false);
    if (atStart && state.speed < 0 && state.time <= 0)
        state.time = clip.length;
    const double before = state.time;
    // Kept in a local because StopState sets the time to 0 before the pose is made. The time of a
    // looping clip is not wrapped here and grows past the length.
    const double now = state.time += seconds * state.speed;

    std::vector<std::string_view> texts;
    clip.CollectEvents(before, now, state.loop, atStart, texts);
    // In a clip of 2 s, 2.03 forwards leaves 0.03 and ends it; backwards, -0.01 gives 0.01 and
    // ends it too.
    if (!state.loop && (state.speed < 0 ? -now : now - clip.length) >= -1e-6)
        StopState(state);
    if (auto* rig = RigToPose()) {
        if (atStart)
            rig->Prepare();
        // A clip that has just ended is shown exactly at its end, without the overshoot of the
        // last step.
        const double end = state.speed < 0 ? 0 : clip.length;
        rig->Pose(clip, state.playing ? now : end, state.loop, Rig::Others::Stay);
    }
    // A listener that plays this clip again finds it stopped and rewound already; stopping it
    // after the report would undo that.
    Report(texts);
}

/*
 * Poses the fields of a node tree from the tracks of a clip. Binding gives the tracks slots that
 * share one resting value per field with other rigs on the same nodes. `Prepare` refreshes the
 * slots and notes where a fade starts; `Pose` then takes in outside changes, samples, blends and
 * writes. A `Pose` with a weight below 1 needs a `Prepare` before it, since it blends from what
 * was noted there.
 */
#include "engine/animation/Rig.h"

#include "engine/scene/Node.h"

/// A field, and what it would hold if no clip moved it.
struct RestingField {
    AnimatedField field;
    Vec4 rest = field.Get();
    Vec4 shown = rest;

    /// What anybody but a clip has written meanwhile is the new rest, so a marker can bob while code moves
    /// it.
    void TakeOutsideChange() {
        const Vec4 now = field.Get();
        if (now == shown)
            return;
        // A rotation is taken whole, anything else part by part: rest (0, 0, 0), shown (0, 2, 0)
        // and now (5, 2, 0) give rest (5, 0, 0).
        rest = field.IsRotation() ? now : glm::mix(rest, now, glm::notEqual(now, shown));
        shown = now;
    }

    Vec4 Sample(const ClipTrack& track, float time) const {
        const int parts = field.Parts();
        // Parts without keys keep this start: 1 or 0 changes nothing in a relative track, and an
        // absolute one leaves them at rest.
        Vec4 value = track.relative ? Vec4(field.Multiplies() ? 1 : 0) : RestAsKeysWriteIt();
        for (int i = 0; i < parts; ++i)
            if (const auto& curve = track.parts[static_cast<size_t>(i)]; !curve.keys.empty())
                value[i] = curve.Evaluate(time);
        if (!field.IsRotation())
            return track.relative ? field.Shifted(rest, value) : value;
        const Vec4 turn = AnimatedField::Turn(value);
        return track.relative ? field.FromQuat(field.ToQuat(rest) * field.ToQuat(turn)) : turn;
    }

    Vec4 RestAsKeysWriteIt() const {
        if (!field.IsRotation())
            return rest;
        return rest.w == 1 ? Vec4(0) : Vec4(Math::EulerAngles(field.ToQuat(rest)), 0);
    }

    Vec4 Blend(Vec4 from, Vec4 to, float weight) const {
        if (field.IsRotation())
            return field.FromQuat(Math::Lerp(field.ToQuat(from), field.ToQuat(to), weight));
        return field.IsSwitch() ? to : glm::mix(from, to, weight);
    }

    void Show(Vec4 value) {
        if (value == shown)
            return;
        field.Set(value);
        // Read back in case the field stores something other than it was given;
        // `TakeOutsideChange` would take the difference for somebody else's write.
        shown = field.Get();
    }
};

namespace {

/// Keeps the rest of a node's fields in one place, so that two players never take each other's pose for it.
class RestPose : public Component {
public:
    /// Without a default constructor, so that clones get none.
    explicit RestPose(std::nullptr_t) {}

    static std::shared_ptr<RestingField> Of(const AnimatedField& field) {
        const NumberedApart apart;
        auto pose = field.Target().Get<RestPose>();
        if (!pose)
            pose = field.Target().Add<RestPose>(nullptr);
        for (const auto& resting : pose->fields)
            if (resting->field == field)
                return resting;
        return pose->fields.emplace_back(std::make_shared<RestingField>(RestingField{field}));
    }

private:
    std::vector<std::shared_ptr<RestingField>> fields;
};

/// A child that lags behind still reaches its last key within the clip.
float MomentOf(const Clip& clip, const ClipTrack& track, double time, int order, bool looping) {
    const double lag = clip.stagger * static_cast<float>(order);
    // With a length of 2, a track that ends at 1.5 and a lag of 0.8, only 0.5 is taken off, so the
    // end is reached at 2.
    if (!looping)
        return static_cast<float>(time - std::min<double>(lag, std::max(clip.length - track.end, 0.f)));
    time -= lag;
    return static_cast<float>(time >= 0 && time < clip.length ? time : glm::mod<double>(time, clip.length));
}

} // namespace

// Neighbouring ids land far apart in a loop: 1 gives about 0.618, 2 about 0.236. The set and the
// root are only referenced and must outlive the rig.
Rig::Rig(const ClipSet& set, Node& root)
    : set(set), root(root), scatter(static_cast<float>(glm::fract(root.Id() * 0.6180339887))) {
    for (size_t track = 0; track < set.fields.size(); ++track)
        Bind(track);
}

void Rig::Bind(size_t track) {
    for (int order = 0; const auto& field : set.fields[track].Resolve(root)) {
        const auto resting = RestPose::Of(field);
        // A known slot only gets its new order, so that what it notes of earlier poses survives.
        const auto found = std::ranges::find_if(
            slots, [&](const Slot& slot) { return slot.resting == resting && slot.track == track; });
        (found != slots.end() ? *found : slots.emplace_back(Slot{resting, track})).order = order++;
    }
}

void Rig::Prepare() {
    std::erase_if(slots, [](const Slot& slot) { return !slot.resting->field; });
    for (size_t track = 0; track < set.fields.size(); ++track)
        if (set.fields[track].MeansChildren())
            Bind(track);
    for (auto& slot : slots)
        slot.fadeFrom = slot.resting->field.Get();
}

void Rig::Pose(const Clip& clip, double time, bool looping, Others others, float weight) {
    // A length of 0 cannot loop, as the mod below would divide by it.
    looping &= clip.length > 0;
    if (looping)
        time = glm::mod<double>(time + (clip.scatter ? scatter * clip.length : 0), clip.length);

    // Switches come last: they run game code, which may do anything to this rig.
    std::vector<std::pair<std::shared_ptr<RestingField>, Vec4>> switches;
    for (auto& slot : slots) {
        auto& resting = *slot.resting;
        const auto& track = clip.tracks[slot.track];
        if (!resting.field || (!track && (!slot.moved || others == Others::Stay)))
            continue;
        resting.TakeOutsideChange();
        Vec4 value =
            track ? resting.Sample(*track, MomentOf(clip, *track, time, slot.order, looping)) : resting.rest;
        if (weight < 1)
            value = resting.Blend(slot.fadeFrom, value, weight);
        // Stays set through a fade back to rest, until a pose at full weight has written the rest
        // itself.
        slot.moved = track || weight < 1;
        if (!resting.field.IsSwitch())
            resting.Show(value);
        else if (value.x != resting.shown.x)
            switches.emplace_back(slot.resting, value);
    }
    // One switch may end the node of the next, so each field is asked again; the shared pointers
    // keep the entries alive even if the slots change.
    for (const auto& [resting, value] : switches)
        if (resting->field)
            resting->Show(value);
}

void Rig::Rest() {
    Clip still;
    still.tracks.resize(set.fields.size());
    Pose(still, 0, false, Others::Rest);
}

/*
 * Reads a clip file in two stages. ReadOver first gathers the text of the file and of those it
 * builds on in one SetText. SetBuilder then turns that text into a ClipSet, in which parameters,
 * clips and fields are known by index. Parameters come first, since clips name them, and
 * transitions last, since they name both. Faults are collected along the way and refused together
 * after the clips and again after the transitions, so one attempt can show several.
 */
#include "engine/animation/ClipSetReader.h"

#include "engine/core/OrderedMap.h"
#include "engine/core/Strings.h"
#include "engine/data/DataFolder.h"

namespace {

struct ClipText {
    // Optional, so that a length that is not given can be told from one of 0; without it the
    // tracks decide.
    std::optional<float> length;
    float speed = 1, stagger = 0, fade = 0;
    bool loop = false, scatter = false;
    int layer = 0;
    Easing ease;
    std::string speedBy, timeBy, on, then;
    OrderedMap<std::string, Json> tracks;
    std::vector<Json> events;

    FIELDS(length, loop, speed, ease, tracks, events, stagger, scatter, layer, on, then, fade, speedBy,
           timeBy)
};

struct TransitionText {
    std::string from, to, when;
    std::optional<float> exit, fade;

    FIELDS(from, to, when, exit, fade)
};

struct SetText {
    std::string from, start;
    bool cosmetic = false;
    std::vector<std::string> optional;
    OrderedMap<std::string, Json> parameters;
    // The order matters: it gives the clips their indices, and the first one is the start where
    // the file names none.
    OrderedMap<std::string, ClipText> clips;
    std::vector<TransitionText> transitions;

    FIELDS(from, cosmetic, optional, parameters, start, clips, transitions)
};

/// Lays the file over the one it is `from`: clip by clip, key by key, track by track.
void ReadOver(SetText& text, const std::string& name, int depth = 0) {
    // A file that builds on itself, directly or through others, would otherwise be read without
    // end.
    if (depth > 8)
        throw DataError("the clips \"" + name + "\" need themselves");
    const auto json = The<DataFolder>().ReadJson(ClipSetPath(name));
    if (const auto* base = json.Find("from"))
        ReadOver(text, base->AsText(), depth + 1);
    // The inherited transitions are put aside and added after the file's own. As the first open
    // one is taken, the file's own go before those it inherits.
    const auto inherited = std::exchange(text.transitions, {});
    FieldReader reader{Dialect::Data, ClipSetPath(name)};
    ReadField("", &text, fieldTypeOf<SetText>, json, reader);
    RefuseFaults(reader);
    text.transitions.insert(text.transitions.end(), inherited.begin(), inherited.end());
}

/// The trimmed pieces between commas.
std::vector<std::string> Listed(const std::string& text) {
    std::vector<std::string> pieces;
    // Empty pieces are dropped: "a, ,b" gives "a" and "b", and an empty text gives an empty list,
    // which AddTransition counts on.
    for (const auto& piece : Strings::Split(text, ','))
        if (const std::string trimmed(Strings::Trim(piece)); !trimmed.empty())
            pieces.push_back(trimmed);
    return pieces;
}

/// Turns what a file says into what players use: names become indices.
class SetBuilder {
public:
    explicit SetBuilder(const std::string& name) : reader{Dialect::Data, ClipSetPath(name)} {
        ReadOver(text, name);
        set = {.name = name, .cosmetic = text.cosmetic, .optional = text.optional};
    }

    ClipSet Build() {
        AddParameters();
        for (const auto& entry : text.clips)
            Try("clips." + entry.first, {}, [&] { AddClip(entry.first, entry.second); });
        // Stops here if a clip has failed. It would be absent from the set, and the start and the
        // transitions that name it would add misleading faults.
        RefuseFaults(reader);
        // Later clips may have added fields after an earlier one was built, so all track lists are
        // brought to the same size.
        for (auto& clip : set.clips)
            clip.tracks.resize(set.fields.size());
        Try("start", {}, [&] { set.start = text.start.empty() ? 0 : ClipNamed(text.start); });
        AddTransitions();
        RefuseFaults(reader);
        // The set is moved out, so a builder is good for one call.
        return std::move(set);
    }

private:
    // Notes a failed step as a fault with its place and goes on with the next one. The line is
    // left out where it is not known.
    void Try(const std::string& place, const Json& at, const std::function<void()>& step) {
        try {
            step();
        } catch (const std::runtime_error& error) {
            const auto line = at.line > 0 ? fmt::format(":{}", at.line) : "";
            reader.faults.push_back(fmt::format("data/{}{}: {}: {}", reader.file, line, place, error.what()));
        }
    }

    int ClipNamed(const std::string& name) const {
        const int index = set.FindClip(name);
        return index >= 0 ? index : throw DataError("there is no clip \"" + name + "\"");
    }

    int ParameterNamed(const std::string& name) const {
        const int index = set.FindParameter(name);
        return index >= 0 ? index : throw DataError("there is no parameter \"" + name + "\"");
    }

    void AddParameters() {
        for (const auto& entry : text.parameters)
            Try("parameters." + entry.first, entry.second, [&] {
                const auto& [name, value] = entry;
                const bool isTrigger = value.IsText() && value.AsText() == "trigger";
                // A switch becomes 1 or 0, as all parameters are kept as floats.
                const double initial = isTrigger ? 0 : value.IsBool() ? value.AsBool() : value.AsNumber();
                set.parameters.push_back({name, static_cast<float>(initial), isTrigger});
            });
        // A trigger named in `on` needs no declaration. One that is declared already keeps its
        // entry, so no name is added twice.
        for (const auto& [name, clip] : text.clips)
            for (const auto& trigger : Listed(clip.on))
                if (set.FindParameter(trigger) < 0)
                    set.parameters.push_back({trigger, 0, true});
    }

    void AddClip(const std::string& name, const ClipText& given) {
        // The length starts at 0 and grows with each track that ends later.
        Clip clip{name, 0, given.speed, given.loop, given.scatter, given.stagger, given.layer};
        clip.speedBy = given.speedBy.empty() ? -1 : ParameterNamed(given.speedBy);
        clip.timeBy = given.timeBy.empty() ? -1 : ParameterNamed(given.timeBy);
        for (const auto& track : given.tracks)
            Try("clips." + name + "." + track.first, track.second,
                [&] { AddTrack(clip, track.first, track.second, given.ease); });
        // Settled before the events are read, because they are checked against it and those
        // without a time are placed at it.
        clip.length = given.length.value_or(clip.length);
        if (clip.length < 0)
            throw DataError("expected a length of 0 or more");
        for (const auto& event : given.events)
            Try("clips." + name + ".events", event, [&] { AddEvent(clip, event); });
        // Stable, so that events at the same moment keep the order of the file.
        std::ranges::stable_sort(clip.events, {}, &ClipEvent::time);
        set.clips.push_back(std::move(clip));
    }

    static void AddEvent(Clip& clip, const Json& event) {
        // A bare text is an event at the end of the clip; otherwise the first item is its time.
        if (event.IsText())
            return clip.events.push_back({clip.length, event.AsText()});
        const auto& said = Curve::ValueOf(event).AsText();
        const auto time = static_cast<float>(event.Items()[0].AsNumber());
        if (time < 0 || time > clip.length)
            throw DataError(fmt::format("expected a moment within the clip's {} s", clip.length));
        clip.events.push_back({time, said});
    }

    size_t IndexOfField(const FieldPath& path) {
        // The part is not compared, so tracks on single parts of one field share an index and,
        // within a clip, one ClipTrack.
        for (size_t i = 0; i < set.fields.size(); ++i)
            if (set.fields[i].nodes == path.nodes && set.fields[i].key == path.key)
                return i;
        set.fields.push_back(path);
        return set.fields.size() - 1;
    }

    void AddTrack(Clip& clip, const std::string& name, const Json& keys, Easing ease) {
        // A track set to null is left out, which lets a file drop one that it inherits.
        if (keys.IsNull())
            return;
        const bool relative = name.starts_with('+');
        const auto path = FieldPath::Parse(name.substr(relative ? 1 : 0));
        const size_t index = IndexOfField(path);
        // IndexOfField may just have added a field, and the index would then lie past the end of
        // the list.
        clip.tracks.resize(set.fields.size());
        auto& track =
            clip.tracks[index] ? *clip.tracks[index] : clip.tracks[index].emplace(ClipTrack{{}, relative});
        if (track.relative != relative)
            throw DataError("expected all tracks on one field to be relative, or none");
        for (int part = 0; part < 4; ++part) {
            // A path that names one part fills that one alone; a negative part means all four.
            if (path.part >= 0 && part != path.part)
                continue;
            auto& curve = track.parts[static_cast<size_t>(part)] = ReadPart(keys, part, ease);
            track.end = std::max(track.end, curve.End());
            // A curve that never changes needs one key. Its end is taken before the cut, so that
            // keys of equal value still count towards the clip's length.
            if (std::ranges::all_of(curve.keys, [&](auto& key) { return key.value == curve.keys[0].value; }))
                curve.keys.resize(1);
        }
        clip.length = std::max(clip.length, track.end);
    }

    Curve ReadPart(const Json& keys, int part, Easing ease) {
        const auto partOf = [&](const Json& json) {
            AnimatedValue value;
            FieldCodec<AnimatedValue>::Read(value, json, reader);
            return value.parts[part];
        };
        // Something like 5 or [1, 0.5, 0] is one constant value, while [[0, 1], [2, 3]] is a list
        // of keys.
        if (keys.Size() == 0 || !keys.Items()[0].IsList())
            return Curve::Constant(partOf(keys));
        Curve curve;
        for (const auto& key : keys.Items()) {
            const auto& value = Curve::ValueOf(key);
            // There is nothing between false and true, so such a key steps, whatever easing the
            // clip asks for.
            curve.ReadKey(key, partOf(value), value.IsBool() ? Ease::Step : ease, reader);
        }
        return curve;
    }

    void AddTransitions() {
        // The order of the loops below is the order of choice: written transitions first, then
        // those from `on`, then those from `then`.
        set.waysOut.resize(set.clips.size());
        for (const auto& transition : text.transitions)
            Try("transitions", {}, [&] { AddTransition(transition); });
        for (const auto& entry : text.clips)
            for (const auto& trigger : Listed(entry.second.on))
                Try("clips." + entry.first, {}, [&] { AddTransition({"", entry.first, trigger}); });
        for (const auto& entry : text.clips)
            if (!entry.second.then.empty())
                Try("clips." + entry.first, {}, [&] { AddTransition({entry.first, entry.second.then}); });
    }

    void AddTransition(const TransitionText& given) {
        ClipTransition transition{ClipNamed(given.to), {}, given.exit};
        // ClipNamed has already thrown for an unknown target, so `at` finds the clip.
        transition.fade = given.fade.value_or(text.clips.at(given.to).fade);
        bool triggered = false;
        for (const auto& condition : Listed(given.when)) {
            const auto parameter = transition.conditions.emplace_back(ReadCondition(condition)).parameter;
            triggered |= set.parameters[static_cast<size_t>(parameter)].isTrigger;
        }
        // Without this, a transition with no condition would be open from the first moment of the
        // clip.
        if (transition.conditions.empty() && !transition.exit)
            transition.exit = 1.f;

        for (const auto& from : Listed(given.from))
            set.waysOut[static_cast<size_t>(ClipNamed(from))].push_back(transition);
        // A condition that lasts would begin its clip anew in every frame.
        for (int from = 0; given.from.empty() && from < std::ssize(set.clips); ++from)
            if (triggered || from != transition.to)
                set.waysOut[static_cast<size_t>(from)].push_back(transition);
    }

    /// "Walk", "!Walk" or "Health < 0.5".
    ClipTransition::Condition ReadCondition(const std::string& condition) const {
        using Test = ClipTransition::Condition::Test;
        // In the order of Test, as the position is cast to it. The spaces keep " < " from matching
        // within " <= ". "Health < 0.5" matches at index 2, which is Less, and splits into
        // "Health" and 0.5.
        constexpr std::array<std::string_view, 6> signs{" == ", " != ", " < ", " > ", " <= ", " >= "};
        for (size_t i = 0; i < signs.size(); ++i)
            if (const size_t at = condition.find(signs[i]); at != std::string::npos)
                return {ParameterNamed(condition.substr(0, at)), static_cast<Test>(i),
                        static_cast<float>(Json::Parse(condition.substr(at + signs[i].size())).AsNumber())};
        const bool negated = condition.starts_with('!');
        // The value stays 0: "Walk" holds when the parameter is not 0, "!Walk" when it is.
        return {ParameterNamed(condition.substr(negated ? 1 : 0)), negated ? Test::Equal : Test::Unequal};
    }

    FieldReader reader;
    SetText text;
    ClipSet set;
};

} // namespace

std::string ClipSetPath(const std::string& name) {
    return "clips/" + name + ".json";
}

ClipSet ReadClipSet(const std::string& name) {
    return SetBuilder(name).Build();
}

/*
 * Starts plays by name, keeps them in a list from oldest to newest, and moves them on each frame.
 * Play decides whether a sound may start, then picks the variant, pitch and volume and adds the
 * play to the list. Update advances every play in real time and drops those that are over. The
 * private Advance works out what surrounds a play: its gain, its listener, newer music and whether
 * the game rests.
 */
#include "engine/sound/Sounds.h"

#include "engine/core/Loop.h"
#include "engine/render/Camera.h"
#include "engine/scene/Node.h"
#include "engine/sound/PlayingSound.h"
#include "platform/time/Clock.h"

namespace {

constexpr std::string_view musicCategory = "Music";
/// Plays that begin closer together than this are heard as one, and would only add up to a bang.
constexpr double sameMoment = 0.04;

} // namespace

Sounds::Sounds() {
    The<SoundLibrary>(); // made first, so that it outlasts the plays of its items
    The<Loop>().On(Phase::Effects).Add(*this, [this] { Update(); });
    The<Loop>().onPause.Add(*this, [this](bool paused) { minimized = paused; });
}

Sounds::~Sounds() = default;

bool Sounds::Available() {
    return TheIfAny<Audio>() != nullptr;
}

Sound Sounds::Play(const std::string& name, SoundOptions options) {
    SoundItem* item = Available() && !name.empty() ? The<SoundLibrary>().Find(name) : nullptr;
    if (!item)
        return {};
    const auto others = PlaysOf(item);
    // A waiting play has a negative age, so age plus delay is the time between the two beginnings:
    // one that begins in 0.5 s and a new one due in 0.6 s are 0.1 s apart.
    const auto countWithin = [&](double seconds, float delay) {
        return std::ranges::count_if(
            others, [&](const PlayingSound* other) { return std::abs(other->Age() + delay) < seconds; });
    };
    // The variant's own delay is not counted, as none is chosen yet; a play that is refused
    // therefore uses up no random number. A gap of 0 refuses nothing, since the comparison is
    // strict.
    if (countWithin(item->gap, options.delay + item->delay) > 0)
        return {};
    if (std::ssize(others) >= item->maxVoices) {
        if (item->loop)
            return Sound(others.back());
        // The oldest fades out as its item says, so for that short time one more than maxVoices
        // can be heard.
        others.front()->Stop({});
    }

    SoundSubItem& subItem = NextSubItem(*item);
    options.delay += item->delay + subItem.delay;
    options.pitch *= item->pitch * (1 + dice.Range(-item->pitchSpread, item->pitchSpread));
    // Two beeps at the same moment: the second finds one other and plays at half volume; a third
    // would get a third.
    options.volume /= 1 + countWithin(sameMoment, options.delay);
    // The play has to be in the list before it is advanced, because new music finds out there that
    // it is the newest and not covered.
    playing.push_back(Make<PlayingSound>(The<Audio>(), *item, The<SoundLibrary>().ScoreOf(subItem), options));
    // A step of no time opens the voice at once if there is no delay, instead of a frame later.
    Advance(*playing.back(), 0);
    return Sound(playing.back());
}

bool Sounds::IsPlaying(const std::string& name) const {
    return std::ranges::any_of(
        playing, [&](const auto& sound) { return sound->IsPlaying() && sound->item.name == name; });
}

void Sounds::Stop(const std::string& name, std::optional<float> fadeSeconds) {
    if (playing.empty())
        return;
    // For an unknown name Find gives null, which matches no play.
    for (PlayingSound* sound : PlaysOf(The<SoundLibrary>().Find(name)))
        sound->Stop(fadeSeconds);
}

void Sounds::StopAll(std::optional<float> fadeSeconds) {
    for (const auto& sound : playing)
        sound->Stop(fadeSeconds);
}

float Sounds::CategoryVolume(const std::string& category) const {
    const auto found = categoryVolumes.find(category);
    return found == categoryVolumes.end() ? 1 : found->second;
}

void Sounds::SetCategoryVolume(const std::string& category, float volume) {
    categoryVolumes[category] = Math::Clamp01(volume);
}

void Sounds::Update() {
    for (const auto& sound : playing)
        Advance(*sound, static_cast<float>(The<Clock>().Step(Clock::Kind::Real)));
    // Plays are removed only after all have moved on, as Advance itself walks through the list to
    // look for newer music.
    std::erase_if(playing, [](const auto& sound) { return sound->IsOver(); });
}

void Sounds::Advance(PlayingSound& sound, float seconds) const {
    bool covered = false;
    if (sound.item.category == musicCategory) {
        for (const auto& other : playing)
            if (other->item.category == musicCategory && other->IsPlaying())
                covered = other.get() != &sound;
    }
    const float gain = minimized ? 0 : globalVolume * CategoryVolume(sound.item.category);
    sound.Advance(seconds, {gain, Listener(), covered, The<Loop>().IsResting()});
}

std::vector<PlayingSound*> Sounds::PlaysOf(const SoundItem* item) const {
    std::vector<PlayingSound*> plays;
    for (const auto& sound : playing)
        if (&sound->item == item && sound->IsPlaying())
            plays.push_back(sound.get());
    return plays;
}

SoundSubItem& Sounds::NextSubItem(SoundItem& item) {
    const int count = static_cast<int>(item.subItems.size());
    // Steps on from the last one and wraps around at the end of the list.
    item.lastSubItem = (item.lastSubItem + dice.Range(1, count)) % count;
    return item.subItems[item.lastSubItem];
}

const Node* Sounds::Listener() const {
    // Without a listener and a main camera the answer is null, and sounds then play without a
    // position.
    if (!listeners.empty())
        return listeners.back().Get();
    const auto camera = Camera::Main();
    return camera ? &camera->GetNode() : nullptr;
}

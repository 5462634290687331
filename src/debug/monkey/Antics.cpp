/*
 * Plays one random antic at a time through the scripted finger, the input queue, the loop and the
 * clock. `Any` draws the antic by weight, waits for it to finish and then pauses. Those that tap
 * or drag first ask one of the pixel pickers for a target, and the picker for controls counts its
 * choices in `presses`, which steers later choices towards controls that were seldom chosen. Rest
 * is ended from a loop phase and not from a routine.
 */
#include "debug/monkey/Antics.h"

#include "engine/Display.h"
#include "engine/core/Loop.h"
#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/ui/UiWalk.h"
#include "platform/Console.h"

namespace {

// Bounds the search in `PixelOfAThing`: tries that hit nothing, a control or a thing already found
// count as well.
constexpr int triesToFindAThing = 14;
/// The first is in reach everywhere and leads to a maze, and the second undoes all that has been reached.
const std::vector<std::string> rarelyPressed{"Settings", "Delete"};
constexpr float shareOfTapsOnAnything = 0.1f;

} // namespace

Antics::Antics() {
    // `EndRest` hangs on the loop itself, because a routine that waits for the rest to end would
    // be resting too.
    The<Loop>().On(Phase::Machine).Add(*this, [this] { EndRest(); });
}

Routine Antics::Any() {
    struct Antic {
        int share;
        Routine (Antics::*play)();
    };
    // The shares have to add up to 100, or a high lot would run past the end of the table and
    // `antic` would point at nothing.
    static constexpr Antic antics[] = {
        {45, &Antics::TapControl}, {10, &Antics::TapTwice},    {18, &Antics::TapThing},
        {12, &Antics::DragThing},  {6, &Antics::Swipe},        {4, &Antics::Type},
        {2, &Antics::LookAway},    {1, &Antics::MoveCalendar}, {2, &Antics::Idle}};

    int lot = chance.Range(0, 100);
    // Takes shares off the lot until it falls below zero. A lot of 50 leaves 5 after `TapControl`
    // and -5 after `TapTwice`, so `TapTwice` is played.
    const auto antic =
        std::ranges::find_if(antics, [&](const Antic& each) { return (lot -= each.share) < 0; });
    co_await (this->*antic->play)();
    // The short pauses end in the middle of a window's motion.
    co_await UnscaledSeconds(chance.Range(0.f, chance.Value() < 0.5f ? 0.2f : 1.2f));
}

Routine Antics::TapControl() {
    return ScriptedFinger::Click(PixelOfAControl());
}

// Both taps are aimed before the first has had its effect.
Routine Antics::TapTwice() {
    const Vec2 first = PixelOfAControl();
    for (const Vec2 pixel : {first, chance.Value() < 0.5f ? first : PixelOfAControl()}) {
        ScriptedFinger::Down(pixel);
        ScriptedFinger::Up(pixel);
    }
    // The finger's events were only queued, so this waits until the input has worked through them.
    co_await Until([] { return The<Input>().IsIdle(); });
}

Routine Antics::TapThing() {
    return ScriptedFinger::Click(PixelOfAThing());
}

Routine Antics::DragThing() {
    const Vec2 from = PixelOfAThing();
    // Half of the drags end near their start, within 0.4 of the display's width, and may even
    // leave the display; the rest end on any pixel.
    const Vec2 near = from + chance.InsideUnitCircle() * The<Display>().size.x * 0.4f;
    return ScriptedFinger::Drag(from, chance.Value() < 0.5f ? near : AnyPixel(), chance.Range(0.05f, 1.5f));
}

Routine Antics::Swipe() {
    const Vec2 from = AnyPixel(), to = AnyPixel();
    // One swipe in five is preceded by a turn of the wheel at the place where the drag begins.
    if (chance.Value() < 0.2f)
        The<Input>().Feed(
            {.kind = InputEvent::Kind::Wheel, .position = from, .wheel = chance.Range(-5.f, 5.f)});
    return ScriptedFinger::Drag(from, to, chance.Range(0.02f, 0.5f));
}

Routine Antics::Type() {
    static constexpr std::array texts{"Bob",       " ",       "Ярослав",
                                      "<b>\"%s\\", "../名前", "WWWWWWWWWWWWWWWWWWWWWWWWWWWWWW"};
    The<Input>().Feed({.kind = InputEvent::Kind::Text, .text = chance.Pick(texts)});
    static constexpr std::array keys{KeyCode::Return, KeyCode::Escape, KeyCode::Backspace, KeyCode::Home};
    // Half of the keys come from the short list of those that edit or leave a text, the others
    // from the whole range of codes above 0.
    const auto key =
        chance.Value() < 0.5f ? chance.Pick(keys) : KeyCode(chance.Range(1, int(KeyCode::Count)));
    for (const auto kind : {InputEvent::Kind::KeyDown, InputEvent::Kind::KeyUp}) {
        The<Input>().Feed({.kind = kind, .key = key});
        // A frame passes between down and up, so that the key is seen as held.
        co_await NextFrame();
    }
}

Routine Antics::LookAway() {
    const bool minimises = chance.Value() < 0.5f;
    // In half of the cases the finger is still down and has moved when the focus goes.
    if (chance.Value() < 0.5f) {
        ScriptedFinger::Down(PixelOfAThing());
        co_await NextFrame();
        ScriptedFinger::MoveTo(AnyPixel());
        co_await NextFrame();
    }
    Console::Info("The monkey {}.", minimises ? "minimises the window" : "takes the focus away");
    The<Loop>().onFocus.Raise(false);
    if (minimises)
        The<Loop>().Rest(true);
    // When minimised, this wait only goes on once `EndRest` has ended the rest, so the focus
    // returns after it.
    co_await UnscaledSeconds(chance.Range(0.f, chance.Value() < 0.8f ? 2.f : 15.f));
    The<Loop>().onFocus.Raise(true);
}

// His own routines rest as well.
void Antics::EndRest() {
    if (!The<Loop>().IsResting())
        return;
    // The exponent is drawn evenly, so short and long rests are equally likely: 0 gives 1 s, 2
    // gives 100 s and nearly 5 gives almost 28 hours. The calendar moves before the rest ends, so
    // the game wakes at the later time.
    The<Clock>().AdvanceCalendar(std::pow(10, chance.Range(0.f, 5.f)));
    The<Loop>().Rest(false);
}

Routine Antics::MoveCalendar() {
    static constexpr std::array leaps{60., 3600., 86'400., 40 * 86'400., -60., -3600., -3 * 86'400.};
    const double seconds = chance.Pick(leaps);
    Console::Info("The monkey moves the calendar by {} s.", seconds);
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromSeconds(seconds));
    co_return;
}

Routine Antics::Idle() {
    co_await UnscaledSeconds(chance.Range(1.f, 8.f));
}

Vec2 Antics::AnyPixel() {
    return Vec2{chance.Value(), chance.Value()} * The<Display>().size;
}

Vec2 Antics::PixelOfAControl() {
    const bool sparing = chance.Value() > shareOfTapsOnAnything;
    std::multimap<float, Ref<Control>> byLot;
    // The smallest lot is tried first. A control with 8 presses draws from 0 to 3 and a new one
    // from 0 to 1, so the new one usually wins, yet no control is ruled out.
    for (const auto& shown : WalkInterface())
        if (const auto control = shown.GetNode().Get<Control>(); control && control->CanBeUsed())
            if (!sparing || !Holds(rarelyPressed, shown.GetNode().name))
                byLot.emplace(chance.Value() * std::sqrt(1.f + presses[shown.GetNode().Path()]), control);
    // Goes down the lots until the finger finds a place on a control. Only that one is counted as
    // pressed; if none can be reached, any pixel will do.
    for (const auto& [lot, control] : byLot)
        if (const auto found = ScriptedFinger::Find(control)) {
            aim = control->GetNode().Path();
            ++presses[aim];
            Console::Info("The monkey aims at {}.", aim);
            return found->pixel;
        }
    return AnyPixel();
}

Vec2 Antics::PixelOfAThing() {
    // One pixel for each thing, so that the ground is no likelier than a hut.
    std::vector<Ref<Node>> things;
    std::vector<Vec2> pixels;
    for (int tries = 0; tries < triesToFindAThing; ++tries) {
        const Vec2 pixel = AnyPixel();
        // The pixel may show a mere part of a thing, so the nearest node that takes a press stands
        // for it. Controls are left to `PixelOfAControl`.
        const auto thing = NearestWith<PressTarget>(Picking::At(pixel).node);
        if (thing && !thing->Get<Control>() && !Holds(things, thing)) {
            things.push_back(thing);
            pixels.push_back(pixel);
        }
    }
    return pixels.empty() ? AnyPixel() : chance.Pick(pixels);
}

/*
 * Ties a tip to a turn: Speak waits until the tip is free and makes the turn, SpeakIn waits for
 * service, shows the tip and lasts until it is hidden.
 */
#include "screens/turns/Speak.h"

#include "engine/time/Next.h"

Routine Speak(Page page, Ref<TipBase> tip) {
    if (!tip)
        co_return;
    auto hidden = Next(tip->onHidden);
    // A second call for the same tip waits here without a turn of its own, and ends with the first
    // when the tip is hidden.
    co_await Until([&] { return hidden.Ready() || !tip->speaker; });
    if (hidden.Ready())
        co_return;
    const Turn turn(page, tip->WaitsForDeed() ? Turn::Manner::Patient : Turn::Manner::Plain);
    co_await SpeakIn(turn, tip);
}

Routine SpeakIn(Ref<const Turn> turn, Ref<TipBase> tip) {
    if (!tip)
        co_return;
    auto hidden = Next(tip->onHidden);
    tip->speaker = turn;
    co_await Until([&] { return turn->IsServed() || hidden.Ready(); });
    if (!hidden.Ready())
        tip->Show();
    while (!hidden.Ready()) {
        // Asked anew each frame, so a patient tip steps aside when its turn makes way and returns
        // when it is served again.
        tip->StandAside(turn->manner == Turn::Manner::Patient && !turn->IsServed());
        co_await NextFrame();
    }
}

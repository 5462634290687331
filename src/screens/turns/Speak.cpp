#include "screens/turns/Speak.h"

#include "engine/time/Next.h"

Routine Speak(Page page, Ref<TipBase> tip) {
    if (!tip)
        co_return;
    auto hidden = Next(tip->onHidden);
    co_await Until([&] { return hidden.Ready() || !tip->speaker; });
    if (hidden.Ready())
        co_return;
    const bool isPatient = tip->WaitsForDeed();
    const Turn turn(page, isPatient ? Turn::Manner::Patient : Turn::Manner::Plain);
    tip->speaker = turn;
    co_await Until([&] { return turn.IsServed() || hidden.Ready(); });
    if (!hidden.Ready())
        tip->Show();
    while (!hidden.Ready()) {
        tip->StandAside(isPatient && !turn.IsServed());
        co_await NextFrame();
    }
}

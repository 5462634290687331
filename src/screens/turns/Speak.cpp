#include "screens/turns/Speak.h"

#include "engine/time/Waits.h"

Routine Speak(Page page, Ref<TipBase> tip) {
    if (!tip)
        co_return;
    const bool isPatient = tip->WaitsForDeed();
    const Turn turn(page, isPatient ? Turn::Manner::Patient : Turn::Manner::Plain);
    co_await turn.Come();
    if (tip)
        tip->Show();
    while (tip && tip->IsShown()) {
        tip->StandAside(isPatient && !turn.IsServed());
        co_await NextFrame();
    }
}

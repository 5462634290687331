/*
 * Opens the box whose button is pressed, with parts drawn anew by the derived bench, and logs
 * "Finish" at its end.
 */
#include "debug/screens/RewardBoxBench.h"

#include "platform/Console.h"

void RewardBoxBench::OnOverlay(Overlay& overlay) {
    struct Kind {
        const char* caption;
        int type, repeat;
    };
    for (const auto& [caption, type, repeat] : {Kind{"Wood", 0, 0}, {"Metal", 1, 0}, {"Turret", 4, 15}})
        if (overlay.Button(caption))
            box->Open(type, DrawParts(type, repeat), [] { Console::Info("Finish"); });
}

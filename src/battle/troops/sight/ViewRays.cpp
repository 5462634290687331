/*
 * Each pass rebuilds the list of hits from nothing and raises the event for every hit it keeps. A
 * part that stays in view is therefore announced again a second later, and two rays on one part
 * give two entries.
 */
#include "battle/troops/sight/ViewRays.h"

#include "battle/troops/sight/ViewArea.h"

void ViewRays::Deactivate() {
    objects.clear();
    task.reset();
}

Routine ViewRays::Scan() {
    for (;;) {
        objects.clear();
        for (const auto& viewPoint : viewPoints) {
            const auto hit = viewPoint.Cast();
            if (const auto part = hit ? hit->GetNode().Get<PartObject>() : nullptr;
                HasTagAmong(part, parts)) {
                const Resulthit result{part, *hit};
                objects.push_back(result);
                onResultHit.Raise(result);
            }
        }
        co_await GameSeconds(1);
    }
}

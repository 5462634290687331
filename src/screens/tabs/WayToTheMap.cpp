/*
 * Glances at the screen four times a second and shows the hand once the player has gone long
 * enough without guidance away from the map.
 */
#include "screens/tabs/WayToTheMap.h"

#include "engine/time/Waits.h"
#include "player/GameData.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/turns/Reading.h"
#include "screens/turns/Turn.h"

COMPONENT(WayToTheMap, hand)

namespace {

constexpr double secondsBetweenGlances = 0.25;
constexpr double secondsToLookAround = 15;

bool IsAwayFromTheMap() {
    const auto tabs = The<GameData>().Objects.Get<DownMenuUI>();
    return tabs && tabs->HasLockedTab() && (IsAtRest(Page::Village) || IsAtRest(Page::Troops));
}

} // namespace

Routine WayToTheMap::Watch() {
    for (double silence = 0;; co_await GameSeconds(secondsBetweenGlances)) {
        // The windows that he opens there tell him nothing of that.
        const bool isBusy = IsWindowInView();
        // Leaving the page or seeing a tip starts the count anew, while an open window only halts
        // it and hides the hand.
        if (!IsAwayFromTheMap() || !TipsInView().empty())
            silence = 0;
        else if (!isBusy)
            silence += secondsBetweenGlances;
        // Sixty glances make exactly 15, which is not enough; the hand appears at the 61st in a
        // row.
        hand->SetActive(silence > secondsToLookAround && !isBusy);
    }
}

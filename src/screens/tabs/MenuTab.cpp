/*
 * Switches a tab's bubble on or off, and does nothing when the wanted state is already the current
 * one.
 */
#include "screens/tabs/MenuTab.h"

#include "foundation/sound/SoundPlayer.h"

REGISTER_COMPONENT(Marker);

void MenuTab::ShowMarker(bool show) {
    // The state is stored before the toggle is looked at, so `IsMarked` holds even without one.
    if (std::exchange(markerShown, show) == show)
        return;
    if (show)
        SoundPlayer::PlaySound("showbubblemarker");
    if (const auto marker = toggle ? toggle->GetNode().GetInChildren<Marker>(Among::All) : nullptr)
        marker->GetNode().SetActive(show);
}

#pragma once

#include "screens/tips/TipBase.h"
#include "screens/turns/Turn.h"

/// Shows the tip in its turn, and lasts until it is over; not at all without one. A tip that waits for a deed
/// stands aside for whatever comes meanwhile. One that is hidden before its turn never comes, and one that is
/// called for again keeps its place in the line.
///
///     co_await Speak(Page::Map, DialogueManager::Find("Tip.MoveArmy3"));
Routine Speak(Page page, Ref<TipBase> tip);
/// The same for one of several tips that share a turn. Whoever owns the turn owns this routine, too.
Routine SpeakIn(Ref<const Turn> turn, Ref<TipBase> tip);

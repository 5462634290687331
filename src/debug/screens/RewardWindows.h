#pragma once

#include "engine/time/Routine.h"
#include "player/fights/Verdict.h"
#include "screens/top/TopMenuUI.h"

/// Puts up the reward windows on a bench, for the registered user. Each routine lasts until its window is
/// gone, and then prints what it saw.
class RewardWindows : public Tracked {
public:
    explicit RewardWindows(Ref<TopMenuUI> bar) : bar(std::move(bar)) {}

    /// Pays 100 flags.
    Routine Draw();
    /// Pays 400 gold. With a verdict it has that spinner, whose video counts as watched at once.
    Routine Chest(std::optional<Verdict> offer = {});
    /// Shows eight parts of three kinds, and pays none. Box 0 is the wooden one.
    Routine Box(int typeBox = 1);
    Routine Privacy();

private:
    Ref<TopMenuUI> bar;
};

#pragma once

#include "engine/core/Event.h"
#include "engine/time/RoutineTask.h"

class BaseButtons;
class Game;
struct DalyDeals;

/// Pays what the buttons at the edge of a base page promise: gold for a video, free gold, the special offer.
class BaseRewards : public Tracked {
public:
    /// Every ten seconds, from three seconds after the start on: the time to bring the buttons up to date.
    Event<> onRefresh;
    /// The player has got gold, and the top bar should show it.
    Event<> onGold;

    BaseRewards(Ref<Game> game, BaseButtons& buttons);

    /// Asks for a rewarded video, unless one is there, on its way or playing.
    void LoadVideo() const;
    void ShowButtonAds();
    void ShowButtonFreeGold();

    /// Puts the running special offer on the offer button, or hides the button. The deals may be null.
    void SetupOffer(const DalyDeals* dalyDeals, std::function<void()> onOffer);
    /// Lets the offer button count down to that moment, and call `onOffer`.
    void ShowOffer(DateTime finish, std::function<void()> onOffer);
    /// Lets the offer button say for the rest of the day that the offer is back tomorrow.
    void PostponeOffer();
    void HideOffer();

private:
    Routine KeepRefreshing();
    void PlayVideo(int gold);

    Ref<Game> game;
    Ref<BaseButtons> buttons;
    Task refreshing, freeGold;
};

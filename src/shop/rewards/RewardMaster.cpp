/*
 * Runs the reward windows as routines, so a caller can wait until the player is done with one. The
 * gold window hands its coins to one shared event, which `FlyCoinsTo` connects to the top bar. The
 * gold routine goes on as soon as its window starts to close, the box routine only when its window
 * is gone.
 */
#include "shop/rewards/RewardMaster.h"

#include "engine/sound/Sounds.h"
#include "screens/rewards/RewardBoxRender.h"
#include "screens/top/TopMenuUI.h"
#include "shop/rewards/RewardRender.h"

namespace {

constexpr int secondsUntilAutoclose = 7;

struct SpawnedCoins {
    Event<ResourceRender2D&> onSpawned;
};

void HandOn(ResourceRender2D& coin) {
    const auto& collectors = RewardMaster::onSpawnedResource();
    // Without a collector nobody would take the coin away, so it is hidden.
    collectors.Any() ? collectors.Raise(coin) : coin.Hide();
}

} // namespace

Event<ResourceRender2D&>& RewardMaster::onSpawnedResource() {
    return The<SpawnedCoins>().onSpawned;
}

void RewardMaster::FlyCoinsTo(TopMenuUI& bar) {
    onSpawnedResource().Set(bar, [&bar](ResourceRender2D& coin) {
        bar.LiftOverWindows();
        bar.HoowerGold().AddResource(coin);
    });
}

Routine RewardMaster::ShowGold(Ref<Node> pattern, int amountGold, std::function<void()> onUpdateResource,
                               bool autoclose) {
    if (pattern) {
        const auto window = Screen::Leave(Make<RewardRender>(pattern));
        // The window can be destroyed from elsewhere during a wait, so this is asked again after
        // each one.
        const auto isGone = [&] { return !window || !window->Root(); };
        window->onSpawnedResource.Add(*window, HandOn);
        window->OpenGold(amountGold);
        window->AllowConfirm(false);
        The<Sounds>().Play("rewardGold");
        co_await GameSeconds(1);
        if (!isGone())
            window->AllowConfirm(true);
        const auto now = [] { return The<Clock>().Now(Clock::Kind::Game); };
        // One of the seven seconds has already passed: a window opened at 100 gets here at 101 and
        // is due at 107.
        const double due = now() + secondsUntilAutoclose - 1;
        co_await Until([&] { return isGone() || window->IsConfirmed() || (autoclose && now() >= due); });
        if (!isGone()) {
            if (window->IsConfirmed())
                The<Sounds>().Play("goldup");
            window->Close([window] { window->Destroy(); });
        }
    }
    // Reached also without a pattern or after the window has vanished, so the caller's update is
    // not lost.
    if (onUpdateResource)
        onUpdateResource();
}

Routine RewardMaster::ShowShipPart(Ref<Node> pattern, std::vector<PartShipData> parts, int typeBox) {
    if (!pattern)
        co_return;
    const auto box = Screen::Leave(Make<RewardBoxRender>(pattern));
    box->Open(typeBox, std::move(parts), [box] { box->Destroy(); });
    co_await Until([&] { return !box || !box->Root(); });
}

#include "shop/rewards/RewardMaster.h"

#include "engine/sound/Sounds.h"
#include "screens/rewards/RewardBoxRender.h"
#include "screens/top/TopMenuUI.h"
#include "shop/LooseScreens.h"
#include "shop/rewards/RewardRender.h"

namespace {

constexpr int secondsUntilAutoclose = 7;
constexpr int overGoldWindow = 100;

struct SpawnedCoins {
    Event<ResourceRender2D&> onSpawned;
};

void HandOn(ResourceRender2D& coin) {
    const auto& collectors = RewardMaster::onSpawnedResource();
    collectors.Any() ? collectors.Raise(coin) : coin.Hide();
}

} // namespace

Event<ResourceRender2D&>& RewardMaster::onSpawnedResource() {
    return The<SpawnedCoins>().onSpawned;
}

void RewardMaster::FlyCoinsTo(TopMenuUI& bar) {
    onSpawnedResource().Set(bar, [&bar](ResourceRender2D& coin) {
        bar.UpdateSibling(overGoldWindow);
        bar.HoowerGold().AddResource(coin);
    });
}

Routine RewardMaster::ShowGold(Ref<Node> pattern, int amountGold, std::function<void()> onUpdateResource,
                               bool autoclose) {
    auto window = pattern ? Make<RewardRender>(pattern) : nullptr;
    bool closing = false;
    const auto close = [&] {
        closing = true;
        if (window)
            window->Close([chest = window.get()] { chest->Destroy(); });
        if (onUpdateResource)
            onUpdateResource();
    };
    if (!window)
        co_return close();

    NoteLooseScreen(*window);
    window->onSpawnedResource.Add(*window, HandOn);
    window->OpenGold(amountGold);
    The<Sounds>().Play("rewardGold");
    co_await GameSeconds(1);
    if (!window->Root())
        co_return close();

    const Tracked listener;
    window->OkOnly().Add(listener, [&] {
        if (closing)
            return;
        The<Sounds>().Play("goldup");
        close();
    });
    for (int second = 1; second < secondsUntilAutoclose && !closing && window->Root(); ++second)
        co_await GameSeconds(1);
    co_await Until([&] { return closing || autoclose || !window->Root(); });
    if (!closing)
        close();
    KeepUntilDestroyed(std::move(window));
}

Routine RewardMaster::ShowShipPart(Ref<Node> pattern, std::vector<PartShipData> parts, int typeBox) {
    if (!pattern)
        co_return;
    const auto box = Make<RewardBoxRender>(pattern);
    NoteLooseScreen(*box);
    box->Open(typeBox, std::move(parts), [&box] { box->Destroy(); });
    co_await Until([&] { return !box->Root(); });
}

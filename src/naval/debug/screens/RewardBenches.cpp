/*
 * Shows rewards being handed over: parts from a box, gold with a video, the flags of a victory and
 * coins from a chest. Where resources fly, the object that spawns them reports each one, and a
 * listener passes it to the collector that draws it in. The gold and the victory run as routines,
 * whose pauses are waits in game time. In the gold's bench the video and the confirming buttons
 * share the pending amount and a flag that tells whether it was taken.
 */
#include "debug/screens/RewardBoxBench.h"
#include "engine/time/Waits.h"
#include "foundation/sound/SoundPlayer.h"
#include "naval/meta/fleet/RewardBox.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/frame/VictoryRender.h"
#include "platform/Console.h"
#include "shop/rewards/RewardRender.h"

namespace Tessaron {

/// The boxes, filled with parts for ships.
class TestRewardBox : public RewardBoxBench {
    std::vector<PartShipData> DrawParts(int type, int repeat) const override {
        // The box lives just for this expression; its parts are returned by value and outlast it.
        return RewardBox(type, rank, repeat).parts;
    }
};
REGISTER_COMPONENT(TestRewardBox);

/// A chest of gold whose coins fly to the top bar. Its video is three seconds of waiting, and doubles the
/// gold.
class TestRewardRender : public Component {
public:
    Required<Node> prefab, prefabTopMenu;
    int amountGold = 0;
    bool hasAds = false;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Offer()); }

private:
    Routine Offer() {
        // Made before the window, because the listener for spawned coins reaches into the top bar.
        topMenu = Make<TopMenuRender>(prefabTopMenu);
        co_await GameSeconds(1);
        render = Make<RewardRender>(prefab);
        render->onSpawnedResource.Add(
            *this, [this](ResourceRender2D& coin) { topMenu->HoowerGold().AddResource(coin); });
        render->Show();
        // Comes after Show, so that the window just shown is among those the bar is lifted over.
        topMenu->LiftOverWindows();
        SoundPlayer::PlaySound("rewardGold");

        // Set before the buttons are connected, so confirming without a video takes the plain
        // amount.
        pending = amountGold;
        if (hasAds)
            render->OpenGoldWithAds(amountGold, 1);
        else
            render->OpenGold(amountGold);
        render->Ads().Add(*this, [this] {
            // Drops the listener at the first press, so the gold is doubled once at most.
            render->Ads().Clear();
            Run(WatchVideo());
        });
        for (auto* confirm : {&render->Ok(), &render->OkOnly()})
            confirm->Add(*this, [this] {
                // The exchange returns the old value: the first press of either button finds false
                // and starts Take, and later presses find true and do nothing.
                if (!std::exchange(isTaken, true))
                    Run(Take());
            });
    }

    Routine WatchVideo() {
        co_await GameSeconds(3);
        // The gold may have been taken during the three seconds. Then the amount is already paid
        // and the window may be gone, so neither is touched.
        if (isTaken)
            co_return;
        pending *= 2;
        render->OpenGold(pending);
    }

    // Pays whatever is pending now, so 400 without the video or 800 after it. The window stays for
    // 1.3 seconds while the coins fly, and is destroyed only once its closing reports back.
    Routine Take() {
        constexpr double secondsForCoins = 1.3;
        topMenu->Show();
        topMenu->LiftOverWindows();
        SoundPlayer::PlaySound("goldup");
        topMenu->SetGold(pending, true);
        co_await GameSeconds(secondsForCoins);
        render->Close([this] { render.reset(); });
    }

    Owned<TopMenuRender> topMenu;
    Owned<RewardRender> render;
    int pending = 0;
    bool isTaken = false;
};
COMPONENT(TestRewardRender, prefab, prefabTopMenu, amountGold, hasAds)

/// The totals of a victory, whose flags fly to the top bar.
class TestVictory : public Component {
public:
    Required<Node> prefab, prefabTopMenu;
    int upPos = 0, pos = 0;
    std::string namePlayer;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Celebrate()); }

private:
    Routine Celebrate() {
        constexpr int addedScore = 1000, totalFlags = 5000;
        co_await GameSeconds(1);
        topMenu = Make<TopMenuRender>(prefabTopMenu);
        topMenu->LiftOverWindows();
        render = Make<VictoryRender>(prefab);
        // The listeners are added before Show and Open, so that nothing reported during the
        // opening is missed.
        render->onSpawnedResource.Add(*this, [this](ResourceRender2D& flag) {
            Console::Info("SetFlags");
            topMenu->HoowerFlag().AddResource(flag);
        });
        render->onOpened.Add(*this, [this] { topMenu->SetFlags(totalFlags, true); });
        render->Ok().Add(*this, [this] { render->Close(); });
        render->Show();
        render->Open(true, upPos, namePlayer, pos, addedScore);
        // Lifted again, because the window was shown after the first lift.
        topMenu->LiftOverWindows();
    }

    Owned<TopMenuRender> topMenu;
    Owned<VictoryRender> render;
};
COMPONENT(TestVictory, prefab, prefabTopMenu, upPos, pos, namePlayer)

/// Lets coins burst from a chest and fly to a counter.
class TestResourceHoower : public DebugPanel {
public:
    Required<Node> chestModel, magnitHoower;
    ChestCoins::ChestCoinsData data;
    ResourcesHoower::ResourcesHoowerData hoowerData;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        // The collector comes first, since the chest's listener hands coins to it.
        hoower = Make<ResourcesHoower>(magnitHoower, hoowerData);
        chest = Make<ChestCoins>(chestModel, data, "gold");
        chest->onSpawn.Add(*this, [this](ResourceRender2D& coin) { hoower->AddResource(coin); });
        hoower->onHoowered.Add(*this, [](ResourceRender2D& coin) { coin.Hide(); });
    }
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Spawn"))
            chest->Spawn();
    }

private:
    Owned<ChestCoins> chest;
    Owned<ResourcesHoower> hoower;
};
COMPONENT(TestResourceHoower, chestModel, magnitHoower, data, hoowerData)

} // namespace Tessaron

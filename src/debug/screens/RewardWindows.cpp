/*
 * Plays each reward window from opening to end: it opens the window, waits for the player's button
 * or the finish, books the reward where there is one, and prints the figures. The player and the
 * screens come from the global `GameData`, so a `User` has to be registered there and a store set
 * beforehand. `Draw` and `Chest` also lift the top bar over the window.
 */
#include "debug/screens/RewardWindows.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "player/GameData.h"
#include "player/parts/PartTypes.h"
#include "screens/draw/DrawRender.h"
#include "screens/draw/FlyFlagRender.h"
#include "screens/privacy/GPDRRender.h"
#include "screens/rewards/OrvikRewardRender.h"
#include "screens/rewards/RewardBoxRender.h"

namespace {

constexpr int flagsOfDraw = 100;
constexpr int goldInChest = 400;
constexpr double secondsForCoins = 1.5;

CommanderInfo& RewardedPlayer() {
    // Looked up at each call rather than kept, and dereferenced at once, so the user must exist by
    // then.
    return The<GameData>().Objects.Get<User>()->Profile();
}

template <class Window> Owned<Window> MakeRewardWindow(const std::string& screen) {
    return Make<Window>(The<GameData>().Store()->Screen(screen));
}

} // namespace

Routine RewardWindows::Draw() {
    const auto draw = Make<DrawState>(Make<PickupFlagsState>(flagsOfDraw, flagsOfDraw / 10));
    draw->offsetPosLeaderboad = 3;
    draw->CreateOrUpdateRender(CanvasUtility::Get("Canvas")->GetNode());
    bar->LiftOverWindows();

    // Taken before the pick, so the difference printed at the end is what this draw has paid.
    const int before = RewardedPlayer().Experience;
    co_await Next(draw->awardFlags->onPicking);
    // Counted right after the pick, before the wait for the render's end.
    const size_t pieces = The<GameData>().Objects.Gets<FlyFlagRender>().size();
    co_await Until([&] { return !draw->Render(); });
    fmt::print("draw: pieces {} flags {}\n", pieces, RewardedPlayer().Experience - before);
}

Routine RewardWindows::Chest(std::optional<Verdict> offer) {
    const auto chest = MakeRewardWindow<OrvikRewardRender>("RewardGold");
    // Sends the spawned coins to the gold counter of the bar. The lambda keeps its own reference
    // to the bar.
    chest->onSpawnedResource.Add(*bar, [to = bar](auto& coin) { to->HoowerGold().AddResource(coin); });
    bar->LiftOverWindows();

    int gold = goldInChest;
    if (offer)
        chest->OpenGoldWithAds(gold, *offer, [&](float factor) {
            gold = Math::Truncate(goldInChest * factor);
            chest->Ok().Raise();
        });
    else
        chest->OpenGold(gold);
    // The two ways of opening end with different buttons, so the wait has to match the one chosen
    // above.
    co_await Next(offer ? chest->Ok() : chest->OkOnly());
    RewardedPlayer().MoneyPoint += gold;

    // Leaves the coins time to fly before the window closes. The gold is already booked by then.
    co_await GameSeconds(secondsForCoins);
    chest->Close({});
    co_await chest->Closed();
    fmt::print("chest: gold {}\n", RewardedPlayer().MoneyPoint);
}

Routine RewardWindows::Box(int typeBox) {
    const auto box = MakeRewardWindow<RewardBoxRender>("RewardBox");
    bool finished = false;
    box->Open(typeBox, {{PartTypes::attack, 5}, {PartTypes::speed, 2}, {PartTypes::armorHorsesword, 1}},
              [&] { finished = true; });

    const auto counter = box->Root()->Get<RewardBoxRenderSettings>()->countPartInBox->Text();
    // Read before the first part is taken. If the counter falls from 8 to 0, the report says 8
    // parts.
    const int atFirst = std::stoi(counter->Text());
    int kinds = 0;
    // Each new kind is recognised by the screen name it logs; the comparison adds 1 for a match
    // and 0 otherwise.
    The<Log>().onShowScreen.Add(*box, [&](const std::string& screen) { kinds += screen == "newpart_show"; });
    co_await Until([&] { return finished; });
    // The counter belongs to the box, so it is read before `Destroy`.
    fmt::print("box: kinds {} parts {}\n", kinds, atFirst - std::stoi(counter->Text()));
    box->Destroy();
}

Routine RewardWindows::Privacy() {
    const auto notice = MakeRewardWindow<GPDRRender>("PrivacyNotice");
    co_await Next(notice->onDestroyed);
}

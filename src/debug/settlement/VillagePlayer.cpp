/*
 * Plays the settlement through real clicks and drags, finding its targets in the scene and on the
 * screen. During the tutorial it looks for a shown tip again and again and obeys it; afterwards it
 * goes through a round of errands. Nearly all work on the village ends in one tapping step, which
 * first drags the camera if the target is out of reach. A control that cannot be found is passed
 * over, so a round goes on without it.
 */
#include "debug/settlement/VillagePlayer.h"

#include "engine/Display.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/render/Camera.h"
#include "engine/ui/WorldSign.h"
#include "progression/cards/GachaButton.h"
#include "progression/production/WorkshopUpgrade.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "progression/production/WorldTap.h"
#include "screens/tips/NextMessage.h"
#include "screens/tips/TipBase.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/RecruitCollider.h"
#include "settlement/page/BasePage.h"
#include "settlement/page/SettlementTutorialManager.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "settlement/walls/SlotWallRender.h"
#include "settlement/walls/WallBuilders.h"

namespace {

constexpr double secondsToRead = 1.2;
/// Long enough for a recruit to cross the whole village.
constexpr double secondsForTipToEnd = 20;
constexpr double secondsToGlide = 1.2;
constexpr int looksBeforeLeaving = 3;

/// Clicks the control if it is in reach now.
Routine ClickIfInReach(std::optional<ScriptedFinger::Reachable> control) {
    if (control)
        co_await ScriptedFinger::Click(control->pixel);
}

// Returns when the tip disappears or the time is up, whichever comes first. Callers have to ask
// the tip again if they need to know which it was.
Routine WaitWhileShown(Ref<TipBase> tip, double atMostSeconds) {
    const double end = The<Clock>().Time() + atMostSeconds;
    co_await Until([&] { return !tip->IsShown() || The<Clock>().Time() >= end; });
}

} // namespace

// Gives the first shown tip below the canvas, or null if there is none.
Ref<TipBase> VillagePlayer::ShownTip() const {
    for (const auto& tip : page->Settlement().uiCanvas->GetAllInChildren<TipBase>())
        if (tip->IsShown())
            return tip;
    return {};
}

Routine VillagePlayer::FollowTips() {
    for (int quietLooks = 0; page->Tutorial().IsRunning() || ShownTip();) {
        co_await GameSeconds(secondsToRead);
        const auto tip = ShownTip();
        // One look without a tip may just be the gap between two tips. The count starts again with
        // each tip, so "Close" is first tried at the fourth quiet look in a row, about 4.8 s after
        // the last tip, and then at each further one.
        quietLooks = tip ? 0 : quietLooks + 1;
        if (tip)
            co_await Follow(tip);
        else if (quietLooks > looksBeforeLeaving) // A tip waits for as long as a window is open.
            co_await ClickIfInReach(ScriptedFinger::Find("Close"));
    }
}

Routine VillagePlayer::Follow(Ref<TipBase> tip) {
    co_await GameSeconds(secondsToRead);
    co_await Heed(tip);
    // Skipping is the last resort for a tip that is still there after its deed was tried. A tip
    // with pages is left alone, because the next look turns its next page.
    if (tip->IsShown() && tip->skip && !tip->GetNode().GetInChildren<NextMessage>())
        co_await ClickIfInReach(ScriptedFinger::Find(tip->skip));
}

Routine VillagePlayer::Heed(Ref<TipBase> tip) {
    // Turns one page per call and returns, so a tip of three pages takes three rounds of the
    // caller's loop.
    if (const auto pages = tip->GetNode().GetInChildren<NextMessage>())
        co_return co_await ClickIfInReach(ScriptedFinger::Find(pages->nextButton));
    if (const auto hand = tip->GetNode().FindBelow("Hand")) {
        co_await ScriptedFinger::Click(hand->Position());
        // The hand of one tip opens a building's panel, on which the deed is still to be done.
        co_await WaitWhileShown(tip, secondsToRead);
        co_await ClickIfInReach(ScriptedFinger::Find("Buy"));
        // The deed may set off something slow, such as a walk, so the tip gets up to 20 s to go
        // away by itself.
        co_await WaitWhileShown(tip, secondsForTipToEnd);
    }
}

// Workers and walls come before recruits, so that free citizens go to work first. The second at
// the end lets game time pass even if no errand found anything to do, without which an endless
// loop around this would never yield.
Routine VillagePlayer::DoErrands() {
    co_await Hire();
    co_await Build();
    co_await Roll();
    co_await StartBooster();
    co_await Recruit();
    co_await GameSeconds(1);
}

Routine VillagePlayer::Hire() {
    // The free citizens are counted again at each sign, since the tap before may have used up the
    // last one.
    for (const auto& sign : page->Settlement().GetNode().GetAllInChildren<RecruitCollider>())
        if (sign->IsCanRecruitWorkers() && WallBuilders::CountFree() > 0)
            co_await Tap(sign->GetNode(), WorldSign::PlaceOf(sign->workerCountText->GetNode()));
}

Routine VillagePlayer::Build() {
    const auto& slots = page->Walls().Slots();
    // Takes the first slot that can be built on, so at most one wall is begun in a round.
    const auto* free = FindIf(slots, [&](const auto& slot) { return page->Walls().CanBuild(*slot); });
    if (free)
        co_await PressOnPanel(**free, "Build");
}

// No coroutine itself: it picks the purchase at the call and hands back the routine that makes it,
// or an empty one if nothing is affordable.
Routine VillagePlayer::Invest(int reserve) {
    const auto& settlement = page->Settlement();
    // The reserve must remain after the purchase. With a reserve of 500, an upgrade for 200 needs
    // 700 gold.
    const auto canSpare = [&](int gold) { return settlement.CanPay(gold + reserve); };
    for (const auto& store :
         {Ref<Storehouse>(settlement.breadStorage), Ref<Storehouse>(settlement.woodStorage)})
        if (store->Stock() >= store->Capacity() && store->HasNextLevel() &&
            canSpare(store->GetCostUpgrade(store->Level())))
            return PressOnPanel(store->GetNode(), store->GetNode().Position() + Math::up * 0.3f, "Buy");
    for (const auto& slot : page->Walls().Slots())
        if (slot->IsUpgrading() && canSpare(slot->Upgradestate->costBoost))
            return PressOnPanel(*slot, "Boost");
    // Picks the house whose next level costs least. The list must not be empty, because the
    // minimum of an empty range is undefined.
    const auto house =
        std::ranges::min(settlement.houses, {}, [](const auto& each) { return each->CostUpgrade(); });
    if (!house->HasNextLevel() || !canSpare(house->CostUpgrade()))
        return {};
    const auto& look = house->Render();
    return PressOnPanel(look.panelTaps.front()->GetNode(),
                        WorldSign::PlaceOf(*look.upgradeMarker->FindBelow("Arrow", Among::All)), "Buy");
}

Routine VillagePlayer::Roll() {
    co_await ClickIfInReach(ScriptedFinger::Find(GachaButton::Instance()->button));
}

Routine VillagePlayer::StartBooster() {
    const auto camp = page->Settlement().cutblock->upgrade;
    if (!camp->AvailableBooster())
        co_return;
    // The sign that hires hangs over the back of the camp.
    co_await Tap(camp->GetNode(), camp->GetNode().TransformPoint({0, 0.3f, 0.5f}));
    co_await GameSeconds(secondsToRead);
    // The tap may have missed or opened something else, and then there is no panel to press on.
    if (!camp->ui)
        co_return;
    co_await ClickIfInReach(ScriptedFinger::Find(camp->ui->btnApplyBooster));
    co_await ClickIfInReach(ScriptedFinger::Find("Close"));
    co_await GameSeconds(secondsToRead);
}

bool VillagePlayer::WallWaitsForBuilders() const {
    return std::ranges::any_of(page->Walls().Slots(), [&](const auto& slot) {
        // Something is missing at the slot, but neither experience nor wood, so it is builders
        // that the wall waits for.
        const auto shortage = page->Walls().ShortageAt(*slot);
        return shortage && !shortage->experience && !shortage->wood;
    });
}

Routine VillagePlayer::Recruit() {
    const auto& settlement = page->Settlement();
    const auto castle = settlement.castle;
    // Recruiting uses up free citizens, so it is left out while a wall could use them, and while
    // the bread does not cover the cost.
    if (WallBuilders::CountFree() > 0 && !WallWaitsForBuilders() &&
        settlement.breadStorage->Stock() >= castle->RecruitCost())
        co_await Tap(castle->GetNode(), castle->GetNode().Position() + Math::up);
}

Routine VillagePlayer::PressOnPanel(const SlotWallRender& slot, std::string button) {
    return PressOnPanel(slot.Marker(), slot.Transform->Position() + Math::up * 0.3f, std::move(button));
}

Routine VillagePlayer::PressOnPanel(Ref<Node> thing, Vec3 spot, std::string button) {
    co_await Tap(thing, spot);
    co_await GameSeconds(secondsToRead);
    co_await ClickIfInReach(ScriptedFinger::Find(button));
    co_await GameSeconds(secondsToRead);
    co_await ClickIfInReach(ScriptedFinger::Find("Close"));
}

Routine VillagePlayer::Tap(Ref<Node> thing, Vec3 spot) {
    // Worked out anew at each use, because the drag below moves the camera and with it the place
    // on the screen.
    const auto pixel = [&] { return Vec2(Camera::Main()->WorldToScreenPoint(spot)); };
    const Vec2 screen = The<Display>().size;
    const auto inReach = [&] {
        // Something else may lie in front of the thing, so the nearest press target under the
        // pixel must be the thing itself. The comparison with the clamped pixel rejects places off
        // the screen.
        const auto hit = NearestWith<PressTarget>(Picking::At(pixel()).node);
        return hit == thing && glm::clamp(pixel(), Vec2(0), screen) == pixel();
    };
    if (!inReach()) {
        const Vec2 middle = screen / 2.f;
        // Dragging from the middle to the mirrored point shifts the view by the distance of the
        // spot from the middle. On a screen 1000 wide, a spot at 700 gives a drag from 500 to 300,
        // which brings it to the middle. A spot at 1200 would need -200, which is clamped to 50.
        co_await ScriptedFinger::Drag(middle, glm::clamp(screen - pixel(), screen * 0.05f, screen * 0.95f));
        co_await GameSeconds(secondsToGlide);
    }
    // There is one drag and no second try, so a thing still covered or too far away is not tapped.
    if (inReach())
        co_await ScriptedFinger::Click(pixel());
}

/*
 * Runs the selection of a wall place, from the tap to the panel that answers it. SelectWall closes
 * the former selection, moves the camera, and then shows the running build, the offer of the next
 * level, or the panel for a place that has none. While an offer is open, `offered` and `shortage`
 * hold what the panel shows, and UpdateOffer compares them with the player's present means.
 * HidePanels ends the offer by clearing `offered`, but `selectSlot` stays set after the selection
 * is closed.
 */
#include "settlement/walls/ColonyUpgrade.h"

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "player/WallKind.h"
#include "player/profile/CommanderInfo.h"
#include "screens/registry/GameRegister.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/walls/SlotWallRender.h"
#include "settlement/walls/WallBuildPanel.h"
#include "settlement/walls/WallBuilders.h"
#include "settlement/walls/WallSettings.h"

namespace {

constexpr Vec3 lookBehindWall{0, 0, 0.2f};
constexpr float secondsToLook = 1;

} // namespace

void ColonyUpgrade::OnTap(SlotWallRender& slot) {
    sounds.Play("wood");
    SelectWall(slot.PlaceNum, slot.KindPlace);
    // Has to come after SelectWall, because Select sets the flag back to false for selections made
    // without a tap.
    wasTapped = true;
}

void ColonyUpgrade::SelectWall(int placeNumKey, const std::string& kindPlace) {
    const auto slot = SlotOf(placeNumKey);
    if (!slot)
        return;
    The<GameRegister>().Post(TutorialActions::SelectWall);
    Select(slot);
    LookTo(*slot);

    // A running build takes this way out, so onSelectPlace is not raised for it.
    if (slot->IsUpgrading())
        return RunUpgrade(*slot->Upgradestate);
    if (const auto* level = NextLevel(placeNumKey, kindPlace)) {
        Offer(*level);
    } else {
        ShowScreenCanotBuild();
        LogScreenIn(0.5, "bazaup_no_upgrade");
    }
    onSelectPlace.Raise(placeNumKey, kindPlace);
}

void ColonyUpgrade::Select(const Ref<SlotWallRender>& slot) {
    CloseSelection();
    selectSlot = slot;
    wasTapped = false;
    slot->ShowSelect();
}

void ColonyUpgrade::Offer(const WallUpgradeInfoData& level) {
    // Keeps a pointer and no copy, so the level tables must stay in place while the offer is open.
    offered = &level;
    shortage = ShortageFor(level);
    selectSlot->ShowPreview(level.id);
    Panel().ShowOffer(level, *shortage);
    if (OffersBuild()) {
        sounds.Play(render->soundNameSelectWall);
        LogScreenIn(0.5, "bazaup_select_building");
    }
}

bool ColonyUpgrade::CanBoost() const {
    return selectSlot && selectSlot->IsUpgrading() &&
           selectSlot->Upgradestate->costBoost < playerInfo->MoneyPoint;
}

void ColonyUpgrade::UpdateOffer() {
    UpdateMarkers();
    if (!offered)
        return;
    // Draws the offer again just when a shortage appears or goes, for example when wood rises from
    // 299 to 300 for a level that needs 300. `shortage` is replaced only together with a redraw,
    // so it matches what the panel last showed.
    const auto now = ShortageFor(*offered);
    // A locked level shows nothing of what it costs.
    if (now != *shortage && !(now.experience && shortage->experience))
        Panel().ShowOffer(*offered, *(shortage = now));
}

void ColonyUpgrade::UnselectWall() {
    // Must be asked before CloseSelection, which hides the panels and would make the answer false,
    // leaving the camera at the wall.
    if (ShowsPanel())
        view->LookBack();
    CloseSelection();
}

void ColonyUpgrade::CloseSelection() {
    HidePanels();
    if (!selectSlot)
        return;
    // A place under construction keeps its preview when the selection moves on.
    if (!selectSlot->IsUpgrading())
        selectSlot->HidePreview();
    selectSlot->ShowActive();
}

void ColonyUpgrade::MakeWay() {
    if (ShowsPanel())
        UnselectWall();
}

void ColonyUpgrade::Reset() {
    UnselectWall();
    // UnselectWall hides this screen along with the others, so it is switched on afterwards.
    screenSelect->SetActive(true);
    if (selectSlot)
        selectSlot->StopCountdown();
}

void ColonyUpgrade::LookTo(const SlotWallRender& slot) const {
    view->LookAt(slot.Transform->Position() + lookBehindWall, secondsToLook);
}

const WallUpgradeInfoData* ColonyUpgrade::NextLevel(int place, const std::string& kindPlace) const {
    const auto* standing = FindBy(buildingPlaces, &BuildingPlace::numePlace, place);
    // An empty place starts with the first level of its kind, a standing wall goes on from its own
    // level. Null means that there is nothing left to build.
    return standing ? Levels().After(standing->nameKey) : Levels().First(kindPlace);
}

int ColonyUpgrade::Wood() const {
    return woodStorage->Stock();
}

WallShortage ColonyUpgrade::ShortageFor(const WallUpgradeInfoData& level) const {
    return {level, playerInfo->Experience, Wood(), WallBuilders::CountFree()};
}

std::optional<WallShortage> ColonyUpgrade::ShortageAt(const SlotWallRender& slot) const {
    const auto* level = NextLevel(slot.PlaceNum, slot.KindPlace);
    // Empty both for a place without a next level and for one that is already being built, so
    // CanBuild is false for either.
    return level && !slot.IsUpgrading() ? std::optional(ShortageFor(*level)) : std::nullopt;
}

bool ColonyUpgrade::CanBuild(const SlotWallRender& slot) const {
    const auto shortage = ShortageAt(slot);
    return shortage && !shortage->Any();
}

WallBuildPanel& ColonyUpgrade::Panel() {
    // Made on first use and then kept, so the handlers are added once. Code that only asks about
    // the panel or hides it checks `screenBuild` itself and doesn't create it.
    if (!screenBuild) {
        screenBuild = Make<WallBuildPanel>(render->screenUpgradeInfo);
        screenBuild->onBuild.Add(*this, [this] { OnBuildPressed(); });
        screenBuild->onBoost.Add(*this, [this] { OnBoostPressed(); });
        screenBuild->onClose.Add(*this, [this] { OnClosePressed(); });
        screenBuild->onRefused.Add(*this, [this] { sounds.Play(render->soundNameNoResource); });
    }
    return *screenBuild;
}

void ColonyUpgrade::OnClosePressed() {
    if (selectSlot->IsUpgrading())
        sounds.Play(render->soundNameClose);
    UnselectWall();
}

void ColonyUpgrade::ShowScreenCanotBuild() {
    if (!screenCannotBuild) {
        screenCannotBuild = PutOnCanvas(render->screenCannotBuild);
        const auto parts = screenCannotBuild->Get<BestWallSettings>();
        parts->preview->sprite = WallKind::All().back().portrait;
        parts->close->onClick.Add(*this, [this] { UnselectWall(); });
    }
    screenCannotBuild->SetActive(true);
    screenCannotBuild->SetAsFirstSibling();
}

void ColonyUpgrade::HideScreenCanotBuild() {
    if (screenCannotBuild)
        screenCannotBuild->SetActive(false);
}

bool ColonyUpgrade::ShowsPanel() const {
    return (screenBuild && screenBuild->IsShown()) || screenSelect->ActiveSelf() ||
           (screenCannotBuild && screenCannotBuild->ActiveSelf());
}

void ColonyUpgrade::HidePanels() {
    offered = nullptr;
    screenSelect->SetActive(false);
    HideScreenCanotBuild();
    if (screenBuild)
        screenBuild->Hide();
}

/*
 * Puts the naval base page together and switches it on and off. The constructor sets up the
 * camera, makes a marker for each place on the island and then the panels and buttons, whose
 * events lead to the selection and build methods. `Activate` brings plots and tap shapes in line
 * with what stands on the base, and `Deactivate` resets the page before hiding it.
 */
#include "naval/meta/base/BazaUpgrade.h"

#include "app/Game.h"
#include "engine/input/EventTrigger.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Templates.h"
#include "engine/ui/RectTransform.h"
#include "foundation/log/Log.h"
#include "foundation/ui/forms/Form.h"
#include "player/profile/CommanderInfo.h"

namespace Tessaron {

COMPONENT(BazaUpgradeRenderSettings, modelBaza, rootScreen, modeSlotBuilding, plot, screenCannotBuild,
          screenUpgradeInfo, screenBuildComplete, notYet, adsButton, freeGoldButton, shopButton, offerButton,
          dust, cheer)

BazaUpgrade::BazaUpgrade(const Ref<Node>& page, Owned<Baza> base, BazaUpgradeData levels,
                         std::shared_ptr<CommanderInfo> player, bool ads)
    : root(page), render(page->Get<BazaUpgradeRenderSettings>()), baza(std::move(base)),
      data(std::move(levels)), playerInfo(std::move(player)),
      view(Make<CameraDrelmachController>(Make<CameraGodView>(data.settingsCamera))),
      dust(render->dust->CreateEffect()), cheer(render->cheer->CreateEffect()) {
    auto& camera = *view->Cam().GetCamera();
    camera.world = root;
    camera.light = root->Get<Light>();
    camera.ambience = root->Get<Ambience>();
    view->onDragDelta.Add(*this, [this] { CloseSelection(); });
    // Needs the view, since every marker is added to the camera's listeners.
    MakeSlots();

    // Comes before the panels and every `PutOnPage`, which all hang their nodes below it.
    rootScreen = Form::Create(render->rootScreen, "Canvas");
    screenBuild = Make<UpgradeInfoPanel>(render->screenUpgradeInfo, rootScreen);
    screenBuild->onBuild.Add(*this, [this] { StartOffered(); });
    const auto close = [this] {
        CloseSelection();
        onPanelClosed.Raise();
    };
    screenBuild->onClose.Add(*this, close);
    screenBuild->onBoost.Add(*this, [this] {
        // A copy, so that the state outlives the countdown if a listener ends the build. The
        // button may only be pressed while a build runs, as `countdown` is null otherwise.
        const UpgradeState build = countdown->State();
        CanBoost() ? onBoost.Raise(build) : ShowNoResource();
    });
    screenComplete = Make<CompleteBuildPanel>(render->screenBuildComplete, rootScreen);
    screenCannotBuild = PutOnPage(render->screenCannotBuild);
    screenCannotBuild->SetActive(false);
    notYet = PutOnPage(render->notYet)->Get<TipPointer>();
    if (const auto cross = screenCannotBuild->GetInChildren<Button>())
        cross->onClick.Add(*this, close);

    constexpr int winsBeforeVideos = 2;
    const BaseButtons::Nodes nodes{.ads = ads ? PutOnPage(render->adsButton) : nullptr,
                                   .freeGold = ads ? nullptr : PutOnPage(render->freeGoldButton),
                                   .shop = PutOnPage(render->shopButton),
                                   .offer = PutOnPage(render->offerButton)};
    buttons = Make<BaseButtons>(nodes, playerInfo);
    // The wins are looked at once, while the page is made: with 1 the button is hidden, with 2 it
    // shows. A win that comes later counts for the next page.
    if (nodes.ads)
        nodes.ads->SetActive(playerInfo->Stats.FightsWin >= winsBeforeVideos);
}

// Finds the places by the names of the island's nodes, hidden ones included. A place for a
// building needs only a piece of its name to match, one for a cannon the whole name.
void BazaUpgrade::MakeSlots() {
    // What ships shoot at would take the taps that are meant for the markers.
    for (const auto& collider : render->modelBaza->GetAllInChildren<Collider>(Among::All))
        collider->SetEnabled(false);
    for (const auto& place : render->modelBaza->Descendants(Among::All)) {
        const bool isForBuilding = Strings::Contains(place->name, data.nameBuildingRoot);
        if (!isForBuilding && place->name != data.nameCannonRoot)
            continue;
        // The reference is to the slot itself and not to its entry in the list, so the click
        // handler below can keep it while the list grows.
        auto& slot = *allSlots.emplace_back(
            Make<SlotBuildingRender>(Instantiate(render->modeSlotBuilding, root), place));
        slot.onClick.Add(*this, [this, &slot] { SelectBuilding(slot.PlaceNum, slot.KindPlace); });
        view->AddListeners({slot.Marker()->Get<EventTrigger>()});
        // Laid under the island and not under the place, so it is no part of the shape that takes
        // the taps in `UpdatePlaces`.
        if (isForBuilding)
            plots[slot.PlaceNum] =
                Instantiate(render->plot, slot.Marker()->Position(), Math::noTurn, render->modelBaza);
    }
}

void BazaUpgrade::UpdatePlaces() const {
    // Only places for buildings have a plot, so cannons need no check here.
    for (const auto& [place, plot] : plots)
        plot->SetActive(!FindBy(baza->BuildingPlaces, &BuildingPlace::numePlace, place));

    // A box would either miss the roof or hide the place behind it.
    for (const auto& slot : allSlots) {
        auto& shape = *slot->Marker()->Get<MeshCollider>();
        // A new mesh each time: adding to the old one would leave the roof of a replaced house to
        // catch taps.
        shape.mesh = std::make_shared<Mesh>();
        for (const auto& standing : slot->Transform->GetAllInChildren<MeshRenderer>())
            standing->AppendTo(*shape.mesh, Mat4(1));
        // Called last, when the mesh holds all that stands on the place.
        shape.Reshaped();
    }
}

void BazaUpgrade::ShowSlots(bool shown) const {
    for (const auto& slot : allSlots)
        shown ? slot->Show() : slot->Hide();
}

Ref<SlotBuildingRender> BazaUpgrade::SlotOf(int place) const {
    const auto* slot = FindBy(allSlots, &SlotBuildingRender::PlaceNum, place);
    return slot ? Ref<SlotBuildingRender>(*slot) : nullptr;
}

// Some buttons in the settings are optional, and a missing pattern gives null, which callers have
// to expect.
Ref<Node> BazaUpgrade::PutOnPage(const Ref<Node>& pattern) const {
    return pattern ? Instantiate(pattern, rootScreen) : nullptr;
}

// A screen that is null or has no `RectTransform` is reported to the log, and the page stays as it
// was.
void BazaUpgrade::SetupScreen(const Ref<Node>& screen) const {
    if (screen && screen->Get<RectTransform>())
        screen->SetParent(rootScreen);
    else
        Game::SendLog("Error", screen ? "rect is null" : "screen is null", "").Run();
}

// Only the pointer is kept until the time is up, so `name` has to live that long, as a string
// literal does.
void BazaUpgrade::LogScreenIn(double seconds, const char* name) const {
    Timer::In(*this, seconds, [name] { Log::ShowScreen(name); });
}

void BazaUpgrade::Activate() {
    baza->Render()->SetActive(true);
    // Worked out afresh at every activation, so buildings that changed while the page was hidden
    // are taken into account.
    UpdatePlaces();
    ShowSlots(true);
}

void BazaUpgrade::Deactivate() {
    // Ends the selection and the countdown while the base is still there to be seen.
    Reset();
    ShowSlots(false);
    baza->Render()->SetActive(false);
}

} // namespace Tessaron

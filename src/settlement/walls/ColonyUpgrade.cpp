/*
 * Sets up the wall places of the base page and switches the page as a whole. The constructor makes
 * a slot for each wall place of the base model and then puts the standing walls on them. Activate
 * and Deactivate turn the camera, the audio listener, the canvas and the slots on and off
 * together. Markers, buttons and edge fades are derived anew from the selected slot, the open
 * panel and the camera. Saved builders come back through SetState, which needs the builds to be
 * running already.
 */
#include "settlement/walls/ColonyUpgrade.h"

#include "app/Game.h"
#include "app/scene/AudioListenerSyncPosition.h"
#include "battle/mode/colony/OrvikColonyData.h"
#include "battle/sides/buildings/PlaceForBuilding.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiGroup.h"
#include "foundation/log/Log.h"
#include "player/profile/CommanderInfo.h"
#include "progression/cards/GachaButton.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "screens/widgets/VisibilityGate.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/people/CitizenWaveSpawner.h"
#include "settlement/rewards/BaseButtons.h"
#include "settlement/state/SettlementManagerState.h"
#include "settlement/walls/SlotWallRender.h"
#include "settlement/walls/WallBuildPanel.h"
#include "settlement/walls/WallBuilders.h"
#include "settlement/walls/WallSettings.h"

namespace {
// Alpha moves by this much in a second, so a full fade between 0 and 1 takes 0.2 seconds.
constexpr float edgeFadesPerSecond = 5;
}

ColonyUpgrade::ColonyUpgrade(const Ref<Node>& page, const OrvikColonySpawnData& spawnData,
                             ColonyUpgradeData levels, const OrvikColonyData& colonyData,
                             std::shared_ptr<CommanderInfo> player, bool ads)
    : root(page), render(page->Get<ColonyUpgradeRenderSettings>()), data(std::move(levels)),
      wallsData(colonyData.wallsData), playerInfo(std::move(player)), id(GameInfo::GetUniqueID()),
      buildingPlaces(spawnData.buildingPlaces), view(page->GetInChildren<CameraBaseSwipe>(Among::All)),
      woodStorage(page->GetInChildren<WoodStorage>(Among::All)) {
    view->onDragDelta.Add(*this, [this] { UnselectWall(); });
    rootScreen = PutOnCanvas(render->rootScreen);
    screenSelect = PutOnCanvas(render->screenSelectPlace);
    screenSelect->SetActive(false);

    // The slots have to exist before the walls go up, because PutUpWall silently skips a place
    // that has no slot.
    MakeSlots();
    for (const auto& wall : spawnData.wallPlaces) {
        // Walls join the buildings in one list, where AddWall later finds a place by its number
        // and changes its entry.
        buildingPlaces.push_back(wall);
        PutUpWall(wall.numePlace, wall.nameKey);
    }

    buttons = Make<BaseButtons>(
        BaseButtons::Nodes{.ads = ads ? Instantiate(render->adsButton, render->offers) : nullptr,
                           .offer = Instantiate(render->offerButton, render->offers)},
        playerInfo);
    buttons->HideButtonAdvertisement();
}

OrvikColonySpawnData ColonyUpgrade::SpawnDataOf(const BazaInfo& baza) {
    auto spawnData = OrvikColonySpawnData::Of(baza);
    spawnData.baseSide = Side::First;
    spawnData.buildingMode = true;
    return spawnData;
}

void ColonyUpgrade::MakeSlots() {
    for (const auto& place : render->modelBaza->Descendants(Among::All)) {
        if (!Strings::Contains(place->name, data.nameWallRoot))
            continue;
        // The name picks out the wall models, and the number of the place picks its own among
        // them.
        const Ref<Node> model = root->Search(Among::All, [&](const Node& node) {
            return Strings::Contains(node.name, data.nameWallObject) &&
                   PlaceForBuilding::Marks(node, place->Get<PlaceForBuilding>()->numKey);
        });
        const auto marker = Instantiate(render->modeSlotBuilding, root);
        marker->SetActive(true);
        // The reference is to the slot itself and not to its entry in the list, so what the click
        // handler captures stays valid while later rounds add more slots.
        auto& slot = *allSlots.emplace_back(Make<SlotWallRender>(marker, place, model));
        slot.onClick.Add(*this, [this, &slot] { OnTap(slot); });
    }
}

Ref<Node> ColonyUpgrade::PutOnCanvas(const Ref<Node>& pattern) const {
    return pattern ? Instantiate(pattern, render->canvas) : nullptr;
}

Ref<SlotWallRender> ColonyUpgrade::SlotOf(int place) const {
    const auto* slot = FindBy(allSlots, &SlotWallRender::PlaceNum, place);
    return slot ? Ref<SlotWallRender>(*slot) : nullptr;
}

// Only the pointer is captured, so `name` must still be valid when the timer fires. A string
// literal meets that.
void ColonyUpgrade::LogScreenIn(double seconds, const char* name) const {
    Timer::In(*this, seconds, [name] { Log::ShowScreen(name); });
}

int ColonyUpgrade::CountWall() const {
    return std::ranges::count_if(allSlots, [](const auto& slot) { return static_cast<bool>(slot->Wall()); });
}

bool ColonyUpgrade::IsUpgrading() const {
    return std::ranges::any_of(allSlots, &SlotWallRender::IsUpgrading);
}

void ColonyUpgrade::Activate() {
    view->Camera()->SetEnabled(true);
    view->GetNode().Get<AudioListenerSyncPosition>()->SetEnabled(true);
    render->canvas->SetActive(true);
    for (const auto& slot : allSlots)
        slot->Show();
}

void ColonyUpgrade::UpdateMarkers() const {
    for (const auto& slot : allSlots) {
        // Closing a panel leaves its place selected, so the selection alone does not tell whether
        // a panel is open. Without the second test the place last tapped would stay unmarked after
        // its panel is closed.
        const bool hasPanel = selectSlot == &*slot && ShowsPanel();
        slot->SetMarkers(CanBuild(*slot) && !hasPanel);
    }
}

void ColonyUpgrade::Deactivate() {
    view->Camera()->SetEnabled(false);
    view->GetNode().Get<AudioListenerSyncPosition>()->SetEnabled(false);
    render->canvas->SetActive(false);
    for (const auto& slot : allSlots)
        slot->Hide();
}

void ColonyUpgrade::UpdateGachaButtons() {
    VisibleGachaButtons(!ShowsPanel());
}

void ColonyUpgrade::VisibleGachaButtons(bool visible) {
    // The cache starts empty, and an empty optional equals neither true nor false, so the first
    // call gets through whatever it asks for. After that only a change does: false, false, true
    // tells the buttons twice.
    if (std::exchange(cacheStateGachaButton, visible) == visible)
        return;
    GachaButton::ShowButton(visible, BlockerType::Wall);
    CitizenWaveSpawner::ShowButton(visible, BlockerType::Wall);
}

void ColonyUpgrade::ClearTheView() const {
    const bool clear = view->IsLooking();
    const auto show = [](const Ref<Node>& edge, bool visible) {
        const auto group = edge->GetOrAdd<UiGroup>();
        group->alpha = Math::MoveTowards(group->alpha, visible, edgeFadesPerSecond * The<Clock>().Delta());
        // Pointer input switches at once, while the alpha is still on its way, so a fading control
        // can no longer be pressed.
        group->takesPointer = visible;
    };
    show(render->offers, !clear);
    // The heroes stay in view during a selection even if the camera looks at a building, or the
    // player could not make the choice.
    show(render->heroes->GetNode(), !clear || render->heroes->CurrentMode() == HeroTeamPanel::Mode::Select);
}

void ColonyUpgrade::SetState(const WallsUpgradeState& state) {
    // RunUpgrade sends no builders, so those of a restored build are put to work here. Places
    // where nothing is being built are passed over, and so is a number without a slot.
    for (const auto& place : state.wallsWorkers)
        if (const auto slot = SlotOf(place.numPlace); slot && slot->IsUpgrading())
            WallBuilders::Restore(place.numPlace, place.recruitedWorkers);
}

void ColonyUpgrade::SetupScreen(const Ref<Node>& screen) const {
    const auto rect = screen ? screen->Get<RectTransform>() : nullptr;
    if (!rect) {
        Game::SendLog("Error", screen ? "rect is null" : "screen is null", "").Run();
        return;
    }
    screen->SetParent(rootScreen);
    // Drops the sideways offset but keeps the height: a screen at (1080, 40) ends at (0, 40).
    rect->SetAnchoredPosition({0, rect->AnchoredPosition().y});
}

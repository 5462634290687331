/*
 * Puts a level up from its template, passes its saves on to HexMapSave and plays the change to the
 * next level. ChangeLevel starts one routine, which turns the land blue, covers it with clouds,
 * removes the old level, lets the caller build the new one and uncovers it. Banners are found by
 * the tags of their markers, and a marker that is missing is skipped without an error. The routine
 * holds the callbacks until it ends, and no second change can start before that.
 */
#include "lobby/hexmap/HexMapLoader.h"

#include "app/sites/PlacementComponent.h"
#include "engine/render/scenery/Layouts.h"
#include "engine/render/scenery/Scenery.h"
#include "engine/scene/TemplateName.h"
#include "engine/scene/Templates.h"
#include "engine/text/Wording.h"
#include "engine/time/Waits.h"
#include "engine/ui/controls/Button.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "lobby/hexmap/HexMapSave.h"
#include "platform/Console.h"
#include "player/GameData.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsFromCellToCell = 0.12, secondsOfCompleteBanner = 3, secondsOfNextBanner = 2;

Ref<Node> MarkedNode(std::string_view tag) {
    const auto marker = The<GameData>().Objects.Get<PlacementComponent>(
        [&](const PlacementComponent& each) { return each.tag == tag; });
    return marker ? &marker->GetNode() : nullptr;
}

// Switches the marker's first child and not the marker, which stays active and can be found again.
void ShowBanner(std::string_view tag, bool shown) {
    if (const auto marker = MarkedNode(tag); marker && marker->ChildCount() > 0)
        marker->Child(0)->SetActive(shown);
}

void ShowLevelNumber(std::string_view tag, int level) {
    if (const auto marker = MarkedNode(tag))
        if (const auto label = marker->Get<Wording>())
            label->SetKey("Map.LevelNumber", level);
}

/// A banner with a button stays until that is pressed.
Routine WatchBanner(std::string tag, double seconds) {
    const auto marker = MarkedNode(tag);
    if (const auto ok = marker ? marker->GetInChildren<Button>() : nullptr)
        co_await Next(ok->onClick);
    else
        co_await GameSeconds(seconds);
}

/// What the level will show. Whoever holds it spares the frame that brings the level half of its time.
std::vector<std::shared_ptr<const BakedLayout>> SceneryOf(const std::string& level) {
    // A level without a template gives an empty list.
    std::vector<std::shared_ptr<const BakedLayout>> baked;
    if (const auto pattern = The<Templates>().Find(level))
        for (const auto& scenery : pattern->GetAllInChildren<Scenery>(Among::All))
            if (!scenery->layout.empty())
                baked.push_back(The<Layouts>().Get(scenery->layout));
    return baked;
}

} // namespace

COMPONENT(HexMapLoader, hexMapBaseName, cloudMoveSpeed, cloudObject, offsetCloud, camera)

void HexMapLoader::Start() {
    Log::Info("Start HexMapLoader");
    The<GameData>().Objects.Registry(*this);
}

// The old level goes first, even when the new name turns out to be unknown. A template must
// contain a HexMapManager, and the camera must be set.
bool HexMapLoader::LoadHexMapTemplate(int levelNumber, const std::string& v) {
    UnloadCurrentMap();
    const auto name = fmt::format("{}{}{}", hexMapBaseName, levelNumber, v);
    const auto pattern = The<Templates>().Find(name);
    if (!pattern) {
        Console::Warning("There is no map \"{}\".", name);
        return false;
    }
    camera->GetNode().SetActive(true);
    currentHexMapInstance = Instantiate(pattern, GetNode());
    mapManager = currentHexMapInstance->GetInChildren<HexMapManager>();
    mapManager->Camera = camera;
    Log::Info("Loaded the map " + name);
    return true;
}

// Counts up to the first gap: with levels 1, 2, 3 and 5 the answer is 3.
int HexMapLoader::LastLevel() {
    int level = 0;
    while (TemplateFiles::Has(fmt::format("hexmap_{}{}", level + 1, newestLevels)))
        ++level;
    return level;
}

void HexMapLoader::UnloadCurrentMap() {
    // Change unloads the level before its setup callback, which may come here again through
    // LoadHexMapTemplate; the second call then finds nothing to destroy.
    if (currentHexMapInstance)
        currentHexMapInstance->Destroy();
}

void HexMapLoader::SaveMap(const std::shared_ptr<HexMapState>& mapState, const std::string& level,
                           const std::string& id, const std::string& version) const {
    if (mapState)
        HexMapSave(level, id, version).Write(*mapState);
}

std::shared_ptr<HexMapState> HexMapLoader::LoadMap(const std::string& level, const std::string& id,
                                                   const std::string& version) const {
    // The number of cells on the map is the most a save may have. Without a level there is no such
    // limit.
    return HexMapSave(level, id, version)
        .Read(mapManager ? mapManager->mapRender->FindCellViews().size() : SIZE_MAX);
}

void HexMapLoader::DeleteMapSave(const std::string& level, const std::string& id,
                                 const std::string& version) const {
    HexMapSave(level, id, version).DeleteCloudCopy();
}

// A call during a running change is dropped together with its callbacks; neither of them is
// called.
void HexMapLoader::ChangeLevel(int nextLevel, std::function<bool()> onSetupNewLevel,
                               std::function<void(bool)> onChangeLevelFinished) {
    if (LoadingNewMap())
        return;
    change = StartTask(Change(nextLevel, std::move(onSetupNewLevel), std::move(onChangeLevelFinished)));
}

// The number on a banner registers at its `Start`, which runs before the routines of the frame after it was
// shown.
Routine HexMapLoader::Change(int nextLevel, std::function<bool()> setUp, std::function<void(bool)> finished) {
    co_await ShowConquest();
    ShowBanner("HexMap.LevelComplete", true);
    co_await NextFrame();
    // The level that was just won is the one before the next.
    ShowLevelNumber("HexMap.LevelCompleteNumber", nextLevel - 1);
    const Vec3 resting = cloudObject->Offset(), covering = resting + offsetCloud;
    co_await MoveClouds(resting, covering);
    co_await GameSeconds(secondsOfCompleteBanner);

    ShowBanner("HexMap.LevelComplete", false);
    // Past the last level another banner says that the campaign is over.
    const auto banner = nextLevel <= LastLevel() ? "HexMap.LevelNext" : "HexMap.AllLevelsComplete";
    ShowBanner(banner, true);
    co_await NextFrame();
    ShowLevelNumber("HexMap.LevelNextNumber", nextLevel);
    // Loaded while the clouds cover the map and held until the routine ends, so the layouts are
    // still in memory when setUp builds the level.
    const auto scenery = SceneryOf(fmt::format("{}{}{}", hexMapBaseName, nextLevel, newestLevels));
    UnloadCurrentMap();
    co_await WatchBanner(banner, secondsOfNextBanner);

    ShowBanner(banner, false);
    // Called only after the clouds have closed and the old level is gone, so the player sees
    // neither the gap nor the building.
    const bool built = setUp();
    if (built) {
        co_await MoveClouds(covering, resting);
    } else {
        // Without a new level there is nothing to uncover: the clouds jump back and the camera
        // goes off.
        cloudObject->SetOffset(resting);
        camera->GetNode().SetActive(false);
    }
    // The change still counts as running here, so a ChangeLevel called from inside this callback
    // is ignored.
    finished(built);
}

// Changes only what is seen; the owners in the map state stay as they are. With 0.12 seconds per
// cell, ten red cells take about 1.2 seconds.
Routine HexMapLoader::ShowConquest() {
    if (!mapManager || !mapManager->currentHexMapState)
        co_return;
    mapManager->player->SetActiveAI(false);
    auto cells = mapManager->Cells();
    const auto* town = FindIf(cells, [](const auto& cell) { return cell->Defaults().IsRedTown(); });
    // The position has to be read before the next line, since erasing moves the entries that
    // `town` points into. Without a red town the distances count from the origin.
    const Vec3 start = town ? (*town)->Position() : Math::zero;
    std::erase_if(cells, [](const auto& cell) { return !cell->Is(HexOwner::Red); });
    // Stable, so cells at the same distance turn in the order of the map.
    std::ranges::stable_sort(cells, {},
                             [&](const auto& cell) { return glm::distance(cell->Position(), start); });
    SoundPlayer::PlaySound("victory");
    for (const auto& cell : cells) {
        co_await GameSeconds(secondsFromCellToCell);
        // The level may be unloaded during the wait, which ends the show.
        if (!cell)
            co_return;
        cell->ShowOwner(HexOwner::Blue);
        if (cell->armyRender)
            cell->armyRender->GetNode().SetActive(false);
    }
}

Routine HexMapLoader::MoveClouds(Vec3 from, Vec3 to) {
    for (float way = 0; way < 1;) {
        co_await NextFrame();
        // Added after the wait, so each step uses the time of the frame it is drawn in. At speed 2
        // and 0.05 seconds per frame the way grows by 0.1, which makes about ten frames.
        way += The<Clock>().Delta() * cloudMoveSpeed;
        cloudObject->SetOffset(Math::Lerp(from, to, way));
    }
}

} // namespace Orvik::Hexmap

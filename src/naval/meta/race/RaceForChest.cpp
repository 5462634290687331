/*
 * Runs the race on screen: loads its scene, gives the racers their ships, moves these as the list
 * of racers changes, and leads from a finished race into the next. `currentsRacerData` is the
 * state to work from; the ships only follow it, and a ship's arrival at the finish comes back as
 * `onFinishRace`. The simulation loop feeds that list until someone has finished.
 * `CreateRacerState` comes first, since it makes the ships and, on its first call, the camera.
 */
#include "naval/meta/race/RaceForChest.h"

#include "engine/core/Find.h"
#include "engine/render/Light.h"
#include "engine/scene/Scene.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/TweenAnimation.h"
#include "platform/time/Clock.h"
#include "screens/turns/Turn.h"

namespace Tessaron {

COMPONENT(RaceForIslandSettings, camera, racerEnemy, racerPlayer, moveData, wayRenderData,
          wayRenderForEnemyData, prefabRaceLeaderboad, prefabRewardChestRace, ways)

namespace {

constexpr Vec3 offsetCamera{0, 0, -30};
constexpr double secondsBetweenSims = 5, secondsOfRestAfterFinish = 30;
constexpr double secondsOfSwingToChest = 3, secondsOfSwingToStart = 6;

Ref<Node> LoadRaceWorld(const std::string& sceneName) {
    The<Scene>().LoadAdditive(sceneName);
    Ref<Node> youngest;
    // The loop goes on after a hit, so the last root of that name wins. An earlier race may still
    // have its scene open while the next one is built.
    for (Node& root : The<Scene>().Roots())
        if (root.name == sceneName)
            youngest = root;
    if (!youngest)
        throw Absent("the scene " + sceneName + " has no root of that name");
    return youngest;
}

} // namespace

// `world` has to stay declared before `settings`, because members are initialised in the order of
// their declaration and the settings are instantiated into it.
RaceForChest::RaceForChest(const Ref<Node>& prefab, const std::string& sceneName)
    : world(LoadRaceWorld(sceneName)), settings(Instantiate(prefab, world)->Get<RaceForIslandSettings>()),
      chance(The<Random>().Fork(The<Clock>().UtcNow().ticks)) {
    settings->GetNode().SetActive(true);
    onFinishRace.Add(*this, [this](const Racer::Data& winner) {
        HoldFinish();
        for (const auto& racer : racers)
            if (racer->Data().numberWay == winner.numberWay)
                racer->Salute();
    });
}

void RaceForChest::CreateRacerState(Racers currents) {
    currentsRacerData = std::move(currents);
    isFinishSeen = false;
    racers.clear();
    if (const auto* player = FindIf(currentsRacerData, &Racer::Data::player))
        AddRacer(*player, 0);
    int lane = 0;
    // The player holds lane 0, wherever the list has him. With five ways the rivals take lanes 1
    // to 4, and a fifth rival gets no ship.
    for (const auto& racer : currentsRacerData)
        if (!racer.player && ++lane < std::ssize(settings->ways))
            AddRacer(racer, lane);

    if (!camera) {
        // From over the ship itself, the camera would look past it and, late in the race, past the chest too.
        const Vec3 from = racers.empty() ? CameraHome() : racers.front()->Position() + offsetCamera;
        camera = Make<CameraRig>(settings->camera, from, settings->moveData, world);
        SetShown(isShown);
    }
    camera->GlideTo(CameraHome());
}

void RaceForChest::AddRacer(Racer::Data racer, int lane) {
    // `racer` is a copy, so the lane is given to the ship alone and the list keeps its own
    // `numberWay`.
    racer.numberWay = lane;
    auto& ship = *racers.emplace_back(Make<LaneRacer>(
        racer.player ? settings->racerPlayer : settings->racerEnemy, racer, *settings->ways.at(lane),
        racer.player ? settings->wayRenderData : settings->wayRenderForEnemyData, settings->moveData));
    ship.onFinish.Add(*this, [this, &ship] { onFinishRace.Raise(Racer::Data(ship.Data())); });
}

Vec3 RaceForChest::CameraHome() const {
    return settings->ways.at(0)->items.at(0)->Position() + offsetCamera;
}

void RaceForChest::UpdateRacerState(Racers currents) {
    currentsRacerData = std::move(currents);
    if (!PlayerShipOf(racers))
        return;
    for (const auto& ship : racers) {
        const auto& shown = ship->Data();
        // Ships and entries are matched by the player flag or by id, not by index or lane, so the
        // list may come in another order.
        const auto* next = FindIf(currentsRacerData, [&](const Racer::Data& racer) {
            return racer.player == shown.player && (racer.player || racer.id == shown.id);
        });
        if (next && ship->SailTo(next->position) && !shown.player)
            The<Sounds>().Play("race_victory_battle", {.delay = 1});
    }
}

void RaceForChest::RenamePlayer(const std::string& name) {
    if (auto* player = FindIf(currentsRacerData, &Racer::Data::player))
        player->name = name;
    if (const auto ship = PlayerShipOf(racers))
        ship->SetName(name);
}

void RaceForChest::StartUpdateSim() {
    updateSim = StartTask(UpdateSim());
}

Routine RaceForChest::UpdateSim() {
    for (;;) {
        // With a finisher in the list nothing is simulated or saved any more; the ships are only
        // sent on to their positions. The next round then comes after 30 + 5 = 35 seconds instead
        // of 5.
        if (FindIf(currentsRacerData, &Racer::Data::HasFinished)) {
            UpdateRacerState(currentsRacerData);
            co_await GameSeconds(secondsOfRestAfterFinish);
        } else {
            UpdateRacerState(Sim(The<Clock>().UtcNow()));
            SaveRaceData();
        }
        co_await GameSeconds(secondsBetweenSims);
    }
}

void RaceForChest::Recreate(Racers currents, int countWins, std::function<void()> onFinished) {
    if (recreate)
        recreate->Stop();
    recreate = Launch(RecreateProcess(std::move(currents), countWins));
    if (onFinished)
        recreate->onFinished.Add(*this, [onFinished = std::move(onFinished)](bool) { onFinished(); });
}

Routine RaceForChest::RecreateProcess(Racers currents, int countWins) {
    co_await SwingToChest();
    // Taken before `CreateRacerState` replaces the list below, because both windows still tell of
    // the old race.
    const Racers order = SortRacer();
    if (const auto* player = FindIf(order, &Racer::Data::player); player && player->HasFinished())
        co_await ShowChest(player->name);
    co_await ShowOrder(order);

    // `Set` replaces the constructor's handler too, so holding the ships at the finish has to be
    // put back here.
    onFinishRace.Set(*this, [this](const Racer::Data&) { HoldFinish(); });
    CreateRacerState(std::move(currents));
    // Stored before the start is acted out: a fight may begin meanwhile.
    InitNewRace();
    co_await RacerStart(countWins);
}

// Whoever comes back to a race that is over finds the camera at the chest already.
Routine RaceForChest::SwingToChest() {
    // Without a finish seen there is no turn and no wait: the trigger is set and the result
    // follows at once.
    const auto turn = isFinishSeen ? Make<Turn>(Page::Race) : nullptr;
    if (turn)
        co_await turn->Come();
    if (camera)
        camera->Root()->GetInChildren<Animator>()->SetTrigger("Rotate1");
    if (turn)
        co_await GameSeconds(secondsOfSwingToChest);
}

Routine RaceForChest::ShowChest(std::string winner) {
    const Turn turn(Page::Race);
    co_await turn.Come();
    rendererRewardRace = Make<RewardGoldChestRenderer>(settings->prefabRewardChestRace);
    rendererRewardRace->SetName(winner);
    rendererRewardRace->Open();
    The<Sounds>().Play("singleCoinDrop", {.delay = 1});
    co_await Next(rendererRewardRace->onBtnClose);
    // Saved before the handlers run, so the stored record already has the chest as told when they
    // act on it.
    data.stage = RaceStage::Told;
    SaveRaceData();
    onChestTaken.Raise();
}

Routine RaceForChest::ShowOrder(Racers order) {
    const Turn turn(Page::Race);
    co_await turn.Come();
    std::vector<std::string> names;
    for (const auto& racer : order)
        names.push_back(racer.name);
    const auto* player = FindIf(order, &Racer::Data::player);
    rendererLeaderboard = Make<RaceLeaderboadRenderer>(settings->prefabRaceLeaderboad);
    rendererLeaderboard->Update(names, player ? player->name : "");
    rendererLeaderboard->Open();
    co_await Next(rendererLeaderboard->onBtnClose);
    The<Sounds>().Play("race_start");
}

Routine RaceForChest::RacerStart(int countWins) {
    const auto caption = world->FindBelow("CaptionRace(Special)");
    const auto jump = caption ? caption->Get<TweenAnimation>() : nullptr;
    // The caption is one ahead of the wins: `countWins` 3 shows 4.
    if (const auto label = caption ? caption->Get<WorldLabel>() : nullptr)
        label->SetKey("Race.Caption", countWins + 1);
    if (jump)
        jump->Restart();
    camera->Root()->GetInChildren<Animator>()->SetTrigger("Rotate2");
    co_await GameSeconds(secondsOfSwingToStart);
    if (jump)
        jump->Rewind();
}

void RaceForChest::HoldFinish() {
    // Read by `SwingToChest`, and reset when the ships of the next race are made.
    isFinishSeen = true;
    Stop();
}

void RaceForChest::Stop() {
    for (const auto& racer : racers)
        racer->Stop();
}

void RaceForChest::SetShown(bool shown) {
    // Remembered because the camera may not exist yet; `CreateRacerState` applies it when it makes
    // one.
    isShown = shown;
    if (const auto fog = world->Get<Ambience>())
        fog->SetEnabled(shown);
    if (camera)
        camera->Root()->SetActive(shown);
}

} // namespace Tessaron

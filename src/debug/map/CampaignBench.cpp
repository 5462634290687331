#include "debug/map/CampaignBench.h"

#include "debug/map/MapPlayer.h"
#include "engine/core/Loop.h"
#include "engine/input/Watchdog.h"
#include "engine/time/Waits.h"
#include "platform/storage/Files.h"
#include "platform/storage/Settings.h"
#include "platform/window/Window.h"

namespace Orvik::Hexmap {

namespace {

const std::string benchUser = "campaign", saveVersion = "1", progressKey = "CampaignBench";
/// The scripted player is as slow as a person, so that the general gets his turns.
constexpr double secondsBetweenMoves = 1.5, secondsOfWatchingABattle = 3;

} // namespace

COMPONENT(CampaignBench, loader, recruitsPerWin, winsBeforeTheGeneral, playsItselfUnseen)

void CampaignBench::Start() {
    progress = FromSmallJson<Progress>(The<Settings>().GetText(progressKey)).value_or(Progress());
    won = !SetUpLevel();
    The<Loop>().onQuit.Add(*this, [this] { Save(); });
    if (playsItselfUnseen && !The<Window>().IsVisible())
        Run(PlayItself());
}

void CampaignBench::OnOverlay(Overlay& overlay) {
    if (!won)
        return;
    overlay.Label("The campaign is won.");
    if (overlay.Button("Play again"))
        StartOver();
}

bool CampaignBench::SetUpLevel() {
    if (!loader->LoadHexMapTemplate(progress.level, "_v2"))
        return false;
    const auto saved = loader->LoadMap(std::to_string(progress.level), benchUser, saveVersion);
    Map().InitializeMap(saved, benchUser, 0, progress.troops);
    if (!saved && progress.carriedArmy > 0)
        Map().UpdateSettlement(progress.carriedArmy, benchUser);
    if (progress.level > 1)
        Map().btnLeaderboad->SetState(LeaderboadBtnState::State::Unlocked, 1);
    Map().player->SetActiveAI(progress.wins >= winsBeforeTheGeneral);
    bonusesAtStart = int(Map().bonusManager->Bonuses().size());
    Listen();
    Save();
    return true;
}

void CampaignBench::Listen() {
    auto& map = Map();
    map.onToBattle.Add(*this, [this](const auto& battle) { Win(battle); });
    map.OnHexBattleCompleted.Add(*this, [this](const auto& battle) {
        Map().ApplyBattleResult(battle, Map().GetRandomResult(battle));
        Save();
    });
    map.onBattleApply.Add(*this, [this](const auto&) { ++progress.battlesInLevel; });
    map.onBattleCreated.Add(*this, [this](const auto&) { Save(); });
    map.onChangeMap.Add(*this, [this] { Save(); });
    map.onBonusTake.Add(*this, [this](HexBonusType bonus) {
        if (bonus != HexBonusType::CHEST)
            progress.troops.push_back(bonus);
        Save();
    });
    map.OnRedSettlement.Add(*this, [this](const auto&) { FinishLevel(); });
}

void CampaignBench::Win(const HexMapManager::Battle& battle) {
    Map().ApplyBattleResult(battle, BattleOutcome::Victory);
    Map().UpdateSettlement(Map().currentHexMapState->HomeOf(benchUser)->Soldiers() + recruitsPerWin,
                           benchUser);
    Map().player->SetActiveAI(++progress.wins >= winsBeforeTheGeneral);
    Save();
}

void CampaignBench::FinishLevel() {
    progress.carriedArmy = Map().currentHexMapState->SoldiersOf(HexOwner::Blue);
    fmt::print("level {}: {} battles, {} of {} bonuses, army {}\n", progress.level, progress.battlesInLevel,
               bonusesAtStart - int(Map().bonusManager->Bonuses().size()), bonusesAtStart,
               progress.carriedArmy);
    ++progress.level;
    loader->ChangeLevel(
        progress.level,
        [this] {
            progress.battlesInLevel = 0;
            return SetUpLevel();
        },
        [this](bool built) {
            won = !built;
            Save();
        });
}

// During a change the number is the next level's already, and the map still the old one. A game that is
// closed then starts again with the taken town, and changes the level once more.
void CampaignBench::Save() {
    if (loader->LoadingNewMap())
        return;
    The<Settings>().SetText(progressKey, ToSmallJson(progress));
    if (loader->mapManager)
        loader->SaveMap(Map().currentHexMapState, std::to_string(progress.level), benchUser, saveVersion);
}

void CampaignBench::StartOver() {
    for (const auto& name : The<Files>().List("map_"))
        if (name.ends_with("_" + benchUser + ".info"))
            The<Files>().Delete(name);
    progress = {};
    won = !SetUpLevel();
}

Routine CampaignBench::PlayItself() {
    Watchdog watchdog;
    std::string lastStanding;
    while (!won) {
        co_await GameSeconds(secondsBetweenMoves);
        if (won || loader->LoadingNewMap())
            continue;
        const auto state = Map().currentHexMapState;
        const auto standing = fmt::format("level {}, {} wins, {} bonuses left", progress.level, progress.wins,
                                          Map().bonusManager->Bonuses().size());
        if (std::exchange(lastStanding, standing) != standing)
            watchdog.Feed(standing);

        if (!state->ongoingBattles.empty()) {
            const auto battle = state->ongoingBattles.front();
            co_await GameSeconds(secondsOfWatchingABattle);
            co_await MapPlayer::TapPanel(battle);
        } else if (const auto move = MapPlayer::NextMove(Map())) {
            co_await MapPlayer::Make(*move);
        }
    }
    fmt::print("campaign: won\n");
    The<Loop>().Quit();
}

} // namespace Orvik::Hexmap

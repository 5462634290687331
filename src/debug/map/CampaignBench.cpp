/*
 * Runs the campaign's maps against a FakeServerAPI, with battles decided at once in place of being
 * fought. Start hooks BeginLevel to the campaign, and BeginLevel hooks Win, TakeBonus and
 * FinishLevel to the events of each map it is given. FinishLevel asks for the next level, which
 * closes the circle until the campaign reports its end and sets won. PlayItself only makes moves
 * and taps, so an unseen run takes the same path through these handlers as a person's.
 */
#include "debug/map/CampaignBench.h"

#include "app/user/User.h"
#include "debug/OrQuit.h"
#include "debug/map/MapPlayer.h"
#include "engine/core/Loop.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/input/Watchdog.h"
#include "platform/storage/Files.h"
#include "platform/window/Window.h"
#include "player/local/FakeServerAPI.h"

namespace Orvik::Hexmap {

namespace {

const std::string benchUser = "campaign";
/// The scripted player is as slow as a person, so that the general gets his turns.
constexpr double secondsBetweenMoves = 1.5, secondsOfWatchingABattle = 3;

} // namespace

COMPONENT(CampaignBench, loader, firstLevel, recruitsPerWin, playsItselfUnseen)

void CampaignBench::Start() {
    server = Make<FakeServerAPI>();
    player = Make<User>();
    std::ignore = server->LoadPlayerProfile2(benchUser);
    player->Info.Force(server->LoadUserInfo(benchUser));
    // Only ever raises the level: a profile at level 4 stays there with firstLevel 1.
    Me().CurrentLevelHexmap = std::max(Me().CurrentLevelHexmap, firstLevel);
    campaign = Make<Campaign>(*loader, player, server);
    // Both listeners are in place before SetupHexMap, so that a level it brings up is not missed.
    campaign->onLevel.Add(*this, [this](HexMapManager& map) { BeginLevel(map); });
    campaign->onOver.Add(*this, [this] { won = true; });
    won = !campaign->SetupHexMap();
    if (playsItselfUnseen && !The<Window>().IsVisible())
        Run(OrQuit(PlayItself()));
}

void CampaignBench::OnOverlay(Overlay& overlay) {
    if (!won)
        return;
    overlay.Label("The campaign is won.");
    if (overlay.Button("Play again"))
        StartOver();
}

CommanderInfo& CampaignBench::Me() const {
    return player->Profile();
}

void CampaignBench::BeginLevel(HexMapManager& map) {
    if (Me().CurrentLevelHexmap > 1)
        map.btnLeaderboad->SetState(LeaderboadBtnState::State::Unlocked, 1);
    // Starting values for FinishLevel, which prints differences: with 5 bonuses now and 2 left at
    // the end, it says "3 of 5".
    bonusesAtStart = int(map.bonusManager->Bonuses().size());
    battlesBefore = Me().Stats.HexMapBattle;
    map.onToBattle.Add(*this, [this](const auto& battle) { Win(battle); });
    map.onBonusTake.Add(*this, [this](HexBonusType bonus) { TakeBonus(bonus); });
    map.OnRedSettlement.Add(*this, [this](const auto&) { FinishLevel(); });
}

void CampaignBench::Win(const Campaign::Battle& battle) {
    campaign->Map()->ApplyBattleResult(battle, BattleOutcome::Victory);
    campaign->TakeIn(recruitsPerWin);
    campaign->CallGeneral();
}

void CampaignBench::TakeBonus(HexBonusType bonus) {
    // A bonus that stands for no troop adds none, but the campaign is saved all the same.
    if (const auto* kind = TroopOf(bonus))
        server->AddTroop(benchUser, kind->id, {});
    campaign->Save();
}

void CampaignBench::FinishLevel() {
    // Read before ChangeLevel, while Map() is still the level that was finished.
    const int left = int(campaign->Map()->bonusManager->Bonuses().size());
    fmt::print("level {}: {} battles, {} of {} bonuses, army {}\n", Me().CurrentLevelHexmap,
               Me().Stats.HexMapBattle - battlesBefore, bonusesAtStart - left, bonusesAtStart,
               Me().TotalArmySize);
    campaign->ChangeLevel();
}

void CampaignBench::StartOver() {
    // Takes only the saved maps of the bench's own user, and does so before the new setup, which
    // could otherwise find them.
    for (const auto& name : The<Files>().List("map_"))
        if (name.ends_with("_" + benchUser + ".info"))
            The<Files>().Delete(name);
    server->DeleteAccount(benchUser, "").Run();
    // The listeners from Start still hang on the same campaign, so nothing is hooked up again.
    won = !campaign->SetupHexMap();
}

Routine CampaignBench::PlayItself() {
    Watchdog watchdog;
    std::string lastStanding;
    while (!won) {
        co_await GameSeconds(secondsBetweenMoves);
        if (!won && ScriptedFinger::CanPress("Ok"))
            co_await ScriptedFinger::Press("Ok");
        // Checked after the press, which may itself have ended the level; the map is not touched
        // during a change.
        if (won || campaign->IsChangingLevel())
            continue;
        const auto& map = *campaign->Map();
        const auto standing = fmt::format("level {}, {} wins, {} bonuses left", Me().CurrentLevelHexmap,
                                          Me().Stats.HexMapWinBattle, map.bonusManager->Bonuses().size());
        // Fed only when the standing changes, so moves that lead nowhere do not keep the watchdog
        // quiet.
        if (std::exchange(lastStanding, standing) != standing)
            watchdog.Feed(standing);

        // An open battle goes before any new move.
        if (const auto battles = map.battles->All(); !battles.empty()) {
            const auto battle = battles.front();
            co_await GameSeconds(secondsOfWatchingABattle);
            co_await MapPlayer::TapPanel(battle);
        } else if (const auto move = MapPlayer::NextMove(map)) {
            co_await MapPlayer::Make(*move);
        }
    }
    fmt::print("campaign: won\n");
    The<Loop>().Quit();
}

} // namespace Orvik::Hexmap

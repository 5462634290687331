/*
 * Runs fights against a copy of the player's own profile and books their results. `StartFight`
 * clones the held profile, has `Muster` arm both sides and fixes experience, gold and parts in the
 * shared `fight`. `FinishFight` pays from that same object and throws `Absent` if there is none.
 * The streak in `history` moves only with results, while `StatsFight` separately takes over the
 * figures of a battle. Whatever changes the profile here ends in `Save`, which writes at the end
 * of the frame.
 */
#include "player/local/FakeServerAPI.h"

#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "player/WallKind.h"
#include "player/local/OpponentWalls.h"
#include "player/parts/OrvikRewardBox.h"
#include "player/parts/PartTypes.h"

namespace {

constexpr int beginnerBelowExperience = 3000;
constexpr int extraPartsOfFirstWin = 4;
constexpr int largestGoldAsked = 2000;
constexpr int goldWhenTooMuchIsAsked = 400;
// Compared with the wins before the present one is counted, so the third win is the first to enter
// the streak. Losses enter it from the first one on.
constexpr int winsBeforeStreaks = 2;
constexpr size_t enemiesRemembered = 4;

const DataTable<OrderedMap<std::string, int>> expData("tables/structure-experience.json");

void Remember(std::vector<std::string>& enemies, const std::string& id) {
    // Dropping the oldest before adding keeps the list at four. An opponent met twice is listed
    // twice.
    if (enemies.size() >= enemiesRemembered)
        enemies.erase(enemies.begin());
    enemies.push_back(id);
}

} // namespace

int FakeServerAPI::ExperienceFor(const BazaInfo& base) const {
    int sum = 0;
    // Walls carry their pay in `WallKind`, the rest in the table. A structure known to neither
    // adds nothing.
    for (const auto& structure : base.Structures)
        if (const auto* wall = WallKind::Find(structure.id))
            sum += wall->paysExperience;
        else if (const int* exp = expData->Find(structure.id))
            sum += *exp;
    return sum;
}

FakeServerAPI::Parts FakeServerAPI::EarnedBox(int type, int repeat) const {
    return OrvikRewardBox(type, OrvikRewardBox::GetRank(Me().Stats.FightsWin), repeat).parts;
}

void FakeServerAPI::DrawParts(FightInfo& started) const {
    started.RewardPartsWin = EarnedBox(OrvikRewardBox::Win, 0);
    started.RewardPartsFail = EarnedBox(OrvikRewardBox::Loss, 0);
    // The bonus is due only while the player has no experience, so `SetPlayer1` must have run
    // before.
    if (started.Player1->Experience != 0)
        return;
    // The four parts go on top of a drawn entry, turning 3 into 7, or form an entry of their own.
    if (auto* attack = FindBy(started.RewardPartsWin, &PartShipData::ID, PartTypes::attack))
        attack->Count += extraPartsOfFirstWin;
    else
        started.RewardPartsWin.push_back({PartTypes::attack, extraPartsOfFirstWin});
}

void FakeServerAPI::Muster(CommanderInfo& player, CommanderInfo& opponent) const {
    // Both sides field the player's whole fleet, and the player's earlier choice of ships is
    // overwritten.
    opponent.AttackShips = player.AttackShips = player.Fleet.units.Ids();
    if (player.Experience < beginnerBelowExperience)
        OpponentWalls::ModifyStructureListBegin(opponent.Baza.Structures, "wall1");
    else
        ModifyStructureList(opponent.Baza.Structures);
}

Ref<RoutineTask> FakeServerAPI::StartFight(Text player1, Text player2, int rewardAmount,
                                           Reply<Fight> callback) {
    auto& me = Me(player1);
    // Done before the profile is copied, so that both fleets and the lists made from them carry
    // the same lower-case ids.
    for (auto& unit : me.Fleet.units.Units)
        unit.id = Strings::ToLower(unit.id);

    // With the player's id, the opponent's win would be booked as the player's.
    const auto opponent = std::make_shared<CommanderInfo>(me);
    opponent->ID = player2.empty() || player2 == me.ID ? "rival" : player2;
    opponent->Name = ScoreOf(opponent->ID).NameUser;
    // Has to come before `ExperienceFor`, which also counts the walls that the opponent is given
    // here.
    Muster(me, *opponent);

    fight = std::make_shared<FightInfo>();
    // Player 1 is the held profile itself, not a copy, so later changes to the player show in the
    // fight.
    fight->SetPlayer1(userInfo);
    fight->SetPlayer2(opponent);
    fight->TimeStart = The<Clock>().UtcNow();
    fight->RewardExp = ExperienceFor(opponent->Baza);
    // Too large a request is not cut to the limit: 2000 is granted in full, but 2001 gives 400.
    fight->RewardPoint = rewardAmount <= largestGoldAsked ? rewardAmount : goldWhenTooMuchIsAsked;
    DrawParts(*fight);

    ++me.Stats.FightsStart;
    Save();
    return callback.From(GET(fight));
}

void FakeServerAPI::ModifyStructureList(Structures& structures) const {
    OpponentWalls::ModifyStructureList(structures, userInfo ? userInfo->Experience : 0);
}

Request<std::string> FakeServerAPI::FinishFight(int, Text, bool) {
    return GET("FinishFight");
}

Request<std::string> FakeServerAPI::FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                                ModeBattle mode, bool repeat) {
    return FinishFight(idFight, idWinner, capitulation, draw, mode, nullptr, nullptr, repeat);
}

Request<std::string> FakeServerAPI::FinishFight(int, Text idWinner, bool capitulation, bool draw, ModeBattle,
                                                const Statistics*, const Statistics*, bool) {
    if (!fight)
        throw Absent("no fight has been started");
    auto& me = Me();
    // Experience and gold are paid for every result, even a capitulation. Only the parts depend on
    // how the fight ended.
    me.Experience += fight->RewardExp;
    me.AddGold(fight->RewardPoint);

    if (idWinner == me.ID) {
        // Has to read `FightsWin` before `UpdateStatistic` below raises it, or streaks would begin
        // one win earlier.
        if (me.Stats.FightsWin >= winsBeforeStreaks)
            UpCountWin(fight->Player2ID);
        me.AddParts(draw ? fight->RewardPartsFail : fight->RewardPartsWin);
        // A draw with the player as winner pays the parts of a loss and counts as a draw, yet
        // still advances `GlobalMapPos` and the winning streak.
        UpdateStatistic(me, {.GlobalMapPos = 1, .FightsDraw = draw, .FightsFinish = 1, .FightsWin = !draw});
    } else {
        // Any other winner id makes this a loss, whatever `draw` says.
        DownCountWin(fight->Player2ID);
        if (!capitulation)
            me.AddParts(fight->RewardPartsFail);
        UpdateStatistic(me, {.FightsFinish = 1, .FightsFail = 1});
    }
    Save();
    return GET("OK");
}

IServerAPI::Statistics& FakeServerAPI::UpdateStatistic(CommanderInfo& player, const Statistics& statistics) {
    using S = Statistics;
    // Only the counters listed here are added. One that is missing from the list is ignored even
    // if the caller has set it.
    for (const auto counter :
         {&S::GlobalMapPos, &S::FightsStart, &S::FightsDraw, &S::FightsFinish, &S::FightsWin, &S::FightsFail,
          &S::BazaUpgradesStart, &S::BazaUpgradesFinish, &S::BazaUpgradesUseBoost, &S::ViewRewardAds})
        player.Stats.*counter += statistics.*counter;
    return player.Stats;
}

void FakeServerAPI::UpCountWin(Text enemyID) {
    // The first entry sets `lastComplexy` to 2 outright, and each later win adds one.
    if (history)
        ++history->lastComplexy;
    else
        history = HistroyFight{.lastComplexy = 2};
    ++history->wins;
    history->fails = 0;
    Remember(history->enemy, enemyID);
}

void FakeServerAPI::DownCountWin(Text enemyID) {
    // A streak that opens with a loss starts at 1. Later losses take one off with no lower limit,
    // so four of them after a first win lead from 2 to -2.
    if (history)
        --history->lastComplexy;
    else
        history = HistroyFight{.lastComplexy = 1};
    ++history->fails;
    history->wins = 0;
    Remember(history->enemy, enemyID);
}

Request<std::string> FakeServerAPI::StatsFight(Text, const Statistics* stats) {
    if (!stats)
        return GET("");
    using S = Statistics;
    auto& own = Me().Stats;
    // These figures are replaced, not summed, and the fight counters in `stats` are left out
    // because `FinishFight` keeps those.
    for (const auto counter : {&S::WallsED, &S::TroopsED, &S::TroopsPL, &S::BuildingED, &S::CannonsED})
        own.*counter = stats->*counter;
    if (own.ShipFavorite.empty())
        own.ShipFavorite = stats->ShipFavorite;
    // Once the list has entries its length stays fixed: {1, 2} followed by {4, 5, 6} becomes {4,
    // 5}.
    for (size_t i = 0; i < std::min(own.ShipFavorite.size(), stats->ShipFavorite.size()); ++i)
        own.ShipFavorite[i] = stats->ShipFavorite[i];
    Save();
    return GET("");
}

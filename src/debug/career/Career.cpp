/*
 * Drives the local server through the calls of a long game and checks that its saved state
 * survives a restart. Play is the one entry: it starts the server, then loops over fights, errands
 * and jumps of the clock. Steps whose answer is needed are awaited, while the errands are started
 * and left to run. The methods share server and profile, so StartServer has to finish before the
 * others are called.
 */
#include "debug/career/Career.h"

#include "app/config/RemoteConfig.h"
#include "engine/core/Random.h"
#include "platform/Console.h"
#include "player/fights/Verdict.h"
#include "player/parts/TroopParametersUtils.h"

namespace {

// Both servers, before and after the restart, are asked for this same player, so the second load
// can find what the first one saved.
const std::string userID = "career";
constexpr int goldPerFight = 400;

// Repeated entries act as weights: 4 of the 8 are wins, and 3 of the 8 count as lost in Fight.
constexpr std::array verdicts{Verdict::WIN,  Verdict::WIN,  Verdict::WIN,  Verdict::WIN,
                              Verdict::FAIL, Verdict::FAIL, Verdict::DRAW, Verdict::CAPITULATION};

/// The profile as far as a restart must keep it. Loading adds empty stacks and looks after the deals.
std::string Lasting(const CommanderInfo& profile) {
    CommanderInfo copy(profile);
    std::erase_if(copy.PartsShip, [](const PartShipData& stack) { return stack.Count == 0; });
    copy.DalyDeals = {};
    return ToJson(copy);
}

} // namespace

// The second number must not be zero, as the remainder is taken by it.
Routine Career::Play(int fights, int fightsBetweenErrands) {
    co_await StartServer();
    for (int fought = 1; fought <= fights; ++fought) {
        co_await Fight();
        if (fought % fightsBetweenErrands == 0) {
            GoShopping();
            BuildWall();
            UpgradeTroops();
        }
        auto& clock = The<Clock>();
        // Moves the clock instead of waiting, so 100 fights span between 5 and 100 hours of game
        // time at no real cost.
        clock.SetUtc(clock.UtcNow() + TimeSpan::FromMinutes(The<Random>().Range(3.0f, 60.0f)));
        // With 100 fights this is after the 50th. With a single fight the half is 0, and no
        // restart takes place.
        if (fought == fights / 2)
            co_await Restart();
    }
}

Routine Career::StartServer() {
    server = Make<FakeServerAPI>();
    co_await TaskEnd(
        server->LoadPlayerProfile2(userID, "Tester", "", RemoteConfig::Int("StartMoney_int"), false)
            .OnOk(*this, [this](const auto& loaded) { profile = loaded; })
            .Run());
}

Routine Career::Restart() {
    // Kept as text, because profile is replaced when the new server has loaded.
    const auto before = Lasting(*profile);
    // The old server is gone before StartServer makes the next, so the two are never alive
    // together.
    server.reset();
    co_await NextFrame();
    co_await StartServer();
    if (Lasting(*profile) != before)
        Console::Error("The restart changed the profile, which was {}", before);
}

Routine Career::Fight() {
    FlagStats rival;
    co_await TaskEnd(
        server->FindEnemey(userID, "").OnOk(*this, [&](const auto& found) { rival = found; }).Run());
    server->StatusUpgrades(userID, {});
    IServerAPI::Fight fight;
    co_await TaskEnd(server->StartFight(userID, rival.IDUser, goldPerFight,
                                        {*this, [&](const auto& begun) { fight = begun; }}));

    // A draw counts as not lost: it keeps the rewards and passes the player's own ID as the
    // winner, with the draw flag beside it.
    const auto verdict = The<Random>().Pick(verdicts);
    const bool lost = verdict == Verdict::FAIL || verdict == Verdict::CAPITULATION;
    if (lost)
        fight->RewardExp = fight->RewardPoint = 0;
    co_await TaskEnd(server
                         ->FinishFight(fight->ID, lost ? fight->Player2ID : userID,
                                       verdict == Verdict::CAPITULATION, verdict == Verdict::DRAW,
                                       ModeBattle::Classic, false)
                         .Run());
}

void Career::GoShopping() {
    server->LoadPlayerProfile2(userID).Run();
    server->RewardForAds(userID, "boxparts20_lvl1", 0).Run();
    server->RewardQuestChest(userID).Run();
    server->SavePurchasing(userID, The<Random>().Pick(FakeServerAPI::Products()).ID, "").Run();
}

void Career::BuildWall() {
    auto& random = The<Random>();
    const int place = random.Range(1, 5);
    server->BuyUpgradeForBaza(userID, fmt::format("wall{}", random.Range(1, 4)), place, {});
    // Boosts as long as no more boosts were used than upgrades finished: with 2 and 2 it does,
    // with 3 and 2 it does not.
    if (profile->Stats.BazaUpgradesUseBoost <= profile->Stats.BazaUpgradesFinish)
        server->BoostUpgrade(userID, place, {});
}

void Career::UpgradeTroops() {
    server->AddShip(userID, {});
    auto& unit = The<Random>().Pick(profile->Fleet.units.Units);
    for (auto& stack : profile->PartsShip) {
        // SetupPart2 is repeated until it places nothing more. If it returns 3, 2 and 0, then
        // placed is 5, and the server hears of the stack once.
        int placed = 0;
        while (const int count = TroopParametersUtils::Instance().SetupPart2(&stack, unit))
            placed += count;
        if (placed > 0)
            server->UsePartShip2(userID, unit.id, stack.ID).Run();
        server->InstallPartShip(userID, unit.id, stack.ID, RemoteConfig::Int("PartShipDiffCost_int")).Run();
    }
}

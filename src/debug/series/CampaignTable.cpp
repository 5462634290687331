/*
 * Gathers the printed lines of many campaigns and turns them into a text table. Read() files each
 * line under its player: the seed as played, a win, or the figures of one land. Text() then makes
 * a row for each land and a closing line for each player, while IsWon() only compares the seeds
 * played with those won.
 */
#include "debug/series/CampaignTable.h"

#include <algorithm>
#include <cstdio>
#include <sstream>

namespace {

/// From here on an army should suffer once.
constexpr int firstHardLand = 3;

} // namespace

std::optional<CampaignTable::Land> CampaignTable::Land::Parse(const std::string& line) {
    Land land;
    const int read = std::sscanf(
        line.c_str(), "level %d: %d battles, %*d won, %d minutes, army %d > %d > %d, recruits %d",
        &land.level, &land.battles, &land.minutes, &land.army, &land.lowest, &land.end, &land.recruits);
    // The battles won are skipped by %*d and do not count, which leaves seven values. Whatever
    // follows the recruits is ignored, but a line that breaks off before them is no land.
    return read == 7 ? std::optional(land) : std::nullopt;
}

void CampaignTable::Read(const std::string& line) {
    std::istringstream words(line);
    std::string player, said;
    int seed;
    if (!(words >> player >> seed))
        return;
    std::getline(words >> std::ws, said);
    auto& run = campaigns[player];
    // The seed is noted before the rest is looked at, so a campaign that printed nothing more
    // still counts as played and not won.
    run.seeds.insert(seed);
    if (said == "campaign: won")
        run.won.insert(seed);
    const auto land = Land::Parse(said);
    if (!land)
        return;
    run.lands[land->level].push_back(*land);
    // The comparison is strict: an army of 100 that sinks to 50 is not hurt, one that sinks to 49
    // is. As hurt is a set, a campaign counts once however many lands hurt it.
    if (land->level >= firstHardLand && land->FellUnder(2))
        run.hurt.insert(seed);
}

std::string CampaignTable::RowOf(const std::string& player, int level, const std::vector<Land>& runs) {
    const auto sum = [&](auto of) {
        double all = 0;
        for (const auto& run : runs)
            all += std::invoke(of, run);
        return all;
    };
    // There is no division by zero, since Read() creates a land's list only to put a run into it.
    const auto mean = [&](auto of) { return sum(of) / double(runs.size()); };
    const auto most = [&](auto of) { return std::invoke(of, *std::ranges::max_element(runs, {}, of)); };
    const auto median = [&](auto of) {
        std::vector<int> values;
        for (const auto& run : runs)
            values.push_back(std::invoke(of, run));
        std::ranges::sort(values);
        // With an even count this takes the lower of the two middle values: of 4 runs, the one at
        // index 1.
        return values[(values.size() - 1) / 2];
    };
    const auto shareUnder = [&](int part) {
        return 100 * mean([part](const Land& land) { return land.FellUnder(part); });
    };
    const auto army =
        fmt::format("{} > {} > {}", median(&Land::army), median(&Land::lowest), median(&Land::end));
    return fmt::format("{:<16}{:5}{:9.1f}{:5}{:9.0f}{:5}  {:<17}{:8.0f}{:11.0f}{:5.0f}\n", player, level,
                       mean(&Land::battles), most(&Land::battles), mean(&Land::minutes), most(&Land::minutes),
                       army, mean(&Land::recruits), shareUnder(2), shareUnder(3));
}

std::string CampaignTable::Text() const {
    std::string text = "player           land  battles most  minutes most  army             recruits  under "
                       "1/2, 1/3 of it, %\n";
    for (const std::string player : players) {
        const auto found = campaigns.find(player);
        if (found == campaigns.end())
            continue;
        const auto& run = found->second;
        for (const auto& [level, lands] : run.lands)
            text += RowOf(player, level, lands);
        text += fmt::format("{:<16} won {} of {} campaigns, in {} once under half of an army after land 2\n",
                            player, run.won.size(), run.seeds.size(), run.hurt.size());
    }
    return text;
}

bool CampaignTable::IsWon() const {
    // A player outside the table's list gets no row but counts here all the same. Without any
    // campaigns the answer is true.
    return std::ranges::all_of(campaigns,
                               [](const auto& entry) { return entry.second.won == entry.second.seeds; });
}

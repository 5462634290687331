/*
 * Builds a board from a table of rivals and the player, and lets the leading rivals gain points as
 * time passes. `LoadBoard` reads the table line by line and skips what does not parse.
 * `UpdateTop20Scores` works on a loaded board: it turns the time since the last refresh into whole
 * periods, draws a gain for each rival and puts him back in the band of his new score. The
 * settings hold those scores and the time of the refresh, from which the next one goes on.
 */
#include "player/leaderboard/Rivals.h"

#include "engine/core/Random.h"
#include "engine/core/Strings.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"

#include <set>

namespace Rivals {
namespace {

constexpr auto tablePath = "tables/scores.csv";

constexpr int boardID = 1;
constexpr int limitUsers = 1501;
constexpr int day = 17600;
constexpr int stepScore = 2500;
constexpr int mainBands = 100;

constexpr int topCount = 20;
constexpr auto refreshPeriod = TimeSpan::FromHours(12);
constexpr int pointsPerPeriod = 5000;

std::vector<std::string> LinesAfterHeader(const std::string& text) {
    // A Windows line end becomes two line breaks, and the blank line between them is erased. Blank
    // lines go before the header does, so that one at the top is not taken for it.
    auto lines = Strings::Split(Strings::Replace(text, "\r", "\n"), '\n');
    std::erase(lines, "");
    if (!lines.empty())
        lines.erase(lines.begin());
    return lines;
}

std::string WithoutOuterQuotes(const std::string& field) {
    // A field of nothing but quotes has no first character to keep and becomes empty.
    const size_t first = field.find_first_not_of('"');
    return first == field.npos ? "" : field.substr(first, field.find_last_not_of('"') - first + 1);
}

Board::Entry ParseLine(std::string_view line) {
    auto fields = SplitCSVLine(line);
    // Fields after the fourth are ignored.
    if (fields.size() < 4)
        return nullptr;
    std::ranges::transform(fields, fields.begin(), WithoutOuterQuotes);
    const auto time = DateTime::Parse(fields[1], "yyyy-MM-dd HH:mm:ss");
    const auto score = Strings::ParseInt(fields[2]);
    if (!time || !score)
        return nullptr;
    return std::make_shared<FlagScore>(FlagScore{{fields[0], *time, *score, fields[3]}});
}

// The game passes over a damaged line, but we want to ship none.
const DataKind table(tablePath, [](const std::string& path) {
    for (const auto& line : LinesAfterHeader(The<DataFolder>().ReadText(path)))
        if (!ParseLine(line))
            throw DataError(fmt::format("data/{}: expected id, time, score and name, found {}", path, line));
});

Board::Entries LoadEntries(const FlagStats& player) {
    if (!The<DataFolder>().Has(tablePath)) {
        Console::Error("CSV file not found in Resources!");
        return {};
    }
    try {
        Board::Entries entries;
        std::set<int> scores;
        // The first rival with a score keeps it, and later ones with the same score are left out.
        for (const auto& line : LinesAfterHeader(The<DataFolder>().ReadText(tablePath)))
            if (const auto rival = ParseLine(line); rival && scores.insert(rival->Score).second)
                entries.push_back(rival);
        // Added without that check, so the player may share a score with a rival.
        entries.push_back(std::make_shared<FlagScore>(FlagScore{player}));
        return entries;
    } catch (const DataError& error) {
        Console::Error("Error loading leaderboard: {}", error.what());
        return {};
    }
}

/// The first refresh on a device counts as one period, and so does one that lies ahead of the clock.
int64_t PeriodsSince(const std::string& storedTicks) {
    const int64_t now = The<Clock>().UtcNow().ticks;
    const int64_t last = Strings::ParseLong(storedTicks).value_or(0);
    // Division drops the part of a period: 11 hours give 0, 30 hours give 2.
    return last <= 0 || last > now ? 1 : (now - last) / refreshPeriod.ticks;
}

int Capped(int64_t points) {
    return static_cast<int>(std::min<int64_t>(points, INT32_MAX));
}

} // namespace

Board LoadBoard(const FlagStats& player) {
    return {boardID, limitUsers, day, stepScore, mainBands, LoadEntries(player)};
}

std::vector<std::string> SplitCSVLine(std::string_view line) {
    // Starts with one field, so a line without commas gives one and a comma at the end adds an
    // empty one.
    std::vector<std::string> fields(1);
    bool inQuotes = false;
    for (size_t i = 0; i < line.size(); ++i) {
        // Quotes that group are dropped, so `a,"b,c"` gives `a` and `b,c`. One after a backslash
        // stays as text, with its backslash.
        if (line[i] == '"' && (i == 0 || line[i - 1] != '\\'))
            inQuotes = !inQuotes;
        else if (line[i] == ',' && !inQuotes)
            fields.emplace_back();
        else
            fields.back() += line[i];
    }
    return fields;
}

void UpdateTop20Scores(Board& board, const std::string& playerID) {
    if (board.FindIndex(0) >= topCount)
        return Log::Info("User is not in the top 20.");

    auto& settings = The<Settings>();
    const auto prefix = fmt::format("Leaderboard_{}_", board.ID);
    const auto timeKey = prefix + "LastScoreUpdate";
    const int64_t periods = PeriodsSince(settings.GetText(timeKey));
    if (periods < 1)
        return Log::Info("Top 20 scores were updated less than 12 hours ago.");

    // `GetRange` returns a list of its own, so entries can leave and rejoin the board during the
    // loop. It throws if asked for more than there are, hence the smaller count.
    for (const auto& rival : board.GetRange(0, std::min(topCount, board.TotalScores()))) {
        if (rival->IDUser == playerID)
            continue;
        const auto key = prefix + rival->IDUser + "_Score";
        // After 30 hours the upper bound is 2 * 5000 = 10,000 points.
        const int64_t gain = The<Random>().Range(0, Capped(periods * pointsPerPeriod));
        // The sum is made in 64 bits, so a high score stops at `INT32_MAX` instead of overflowing.
        rival->Score = Capped(settings.GetInt(key, rival->Score) + gain);
        // A leap over many bands would leave the old entry behind.
        board.RemoveUser(rival->IDUser);
        board.AddOrUpdateUserScore(rival, 10);
        settings.SetInt(key, rival->Score);
    }
    // `FindIndex` and `GetRange` take the bands as they lie, so these must be sorted again after
    // the changes.
    board.RecalculatePosition();
    // Stores the present, not the end of the last whole period: of 30 hours, the remaining 6 are
    // not carried over.
    settings.SetText(timeKey, std::to_string(The<Clock>().UtcNow().ticks));
    Log::Info("Top 20 scores updated successfully.");
}

} // namespace Rivals

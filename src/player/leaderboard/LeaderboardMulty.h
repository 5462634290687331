#pragma once

#include "player/leaderboard/Leaderboard.h"

#include <map>

/// A large board, cut into bands of scores so that a position is a sum of sizes and one short search.
template <ILeaderboardUser T> class LeaderboardMulty {
public:
    using Band = Leaderboard<T>;
    using Entry = typename Band::Entry;
    using Entries = typename Band::Entries;

    int ID;
    /// By the score that each band stays below.
    std::map<int, Band> Leaderboads;

    /// `sizeMainCogort` bands of `stepScore` points each, and one ten times as large for all above.
    LeaderboardMulty(int id, int limitUsers, int day, int stepScore, int sizeMainCogort,
                     const Entries& list = {})
        : ID(id), stepScore(stepScore), stepScoreFirstL(topBound - stepScore * sizeMainCogort) {
        for (int band = 1; band <= sizeMainCogort; ++band)
            AddLeaderboard(band * stepScore, Band(id, limitUsers, day));
        AddLeaderboard(topBound, Band(id, 10 * limitUsers, day));
        for (const auto& entry : list)
            GetLeaderboad(entry->Score).Scores.push_back(entry);
        RecalculatePosition();
    }

    void AddLeaderboard(int maxScore, Band leaderboad) {
        if (!Leaderboads.emplace(maxScore, std::move(leaderboad)).second)
            throw std::invalid_argument("There is a band below " + std::to_string(maxScore) + " already");
    }

    Band& GetLeaderboad(int64_t score) {
        const auto band =
            Leaderboads.upper_bound(static_cast<int>(std::clamp<int64_t>(score, INT32_MIN, INT32_MAX)));
        return band == Leaderboads.end() ? Leaderboads.rbegin()->second : band->second;
    }

    /// Looks for the user's older entry only in the five bands below.
    void AddOrUpdateUserScore(const Entry user, int unique) {
        auto& band = GetLeaderboad(user->Score);
        band.AddOrUpdateUserScore(user, unique);
        for (int64_t steps = 1; steps <= 5; ++steps) {
            auto& lower = GetLeaderboad(user->Score - steps * stepScore - 1);
            if (&lower == &band || lower.RemoveUser(user->IDUser))
                return;
        }
    }

    /// From every band.
    void RemoveUser(const std::string idUser) {
        for (auto& [bound, band] : Leaderboads)
            band.RemoveUser(idUser);
    }

    void RecalculatePosition() {
        for (auto& [bound, band] : Leaderboads)
            band.RecalculatePosition();
    }

    int TotalScores() const {
        int total = 0;
        for (const auto& [bound, band] : Leaderboads)
            total += static_cast<int>(band.Scores.size());
        return total;
    }

    /// In the band of that score only.
    Entry Find(std::string_view idUser, int score) { return GetLeaderboad(score).Find(idUser); }
    Entry Find(std::string_view idUser) const {
        for (const auto& [bound, band] : Leaderboads)
            if (auto entry = band.Find(idUser))
                return entry;
        return nullptr;
    }

    /// The place that a score takes, from 1. Ties share the better place; a score below all of its band
    /// shares the band's last, and one on a band's lower edge ranks below the whole band.
    int FindIndex(int score) const {
        int above = 0;
        int width = stepScoreFirstL;
        for (auto next = Leaderboads.rbegin(); next != Leaderboads.rend(); ++next) {
            const auto& scores = next->second.Scores;
            if (next->first - std::exchange(width, stepScore) < score) {
                const auto level =
                    std::ranges::find_if(scores, [&](const Entry& entry) { return entry->Score <= score; });
                above += static_cast<int>(level - scores.begin()) + (level != scores.end());
                break;
            }
            above += static_cast<int>(scores.size());
        }
        return std::max(above, 1);
    }

    /// Best band first, from index 0. Throws `std::out_of_range` for a range that the board does not fill.
    Entries GetRange(int startIndex, int count) const {
        if (startIndex < 0 || count < 0 || count > TotalScores() - startIndex)
            throw std::out_of_range("The range lies outside the leaderboard");
        Entries range;
        for (auto next = Leaderboads.rbegin(); next != Leaderboads.rend(); ++next)
            for (const auto& entry : next->second.Scores)
                if (startIndex-- <= 0 && std::ssize(range) < count)
                    range.push_back(entry);
        return range;
    }

private:
    static constexpr int topBound = 1'000'000'000;

    int stepScore;
    int stepScoreFirstL;
};

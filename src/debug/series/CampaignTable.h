#pragma once

#include <array>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

/// Sums up the lines of many whole campaigns, by player and land.
class CampaignTable {
public:
    /// The endings of the scenes "whole_campaign...", in the order of the table.
    static constexpr std::array players{"usual",         "heedless", "slow",
                                        "slow_heedless", "clumsy",   "clumsy_heedless"};

    /// A line that a campaign has printed, behind its player and its seed. One that has printed nothing has a
    /// line of these two alone.
    void Read(const std::string& line);

    std::string Text() const;
    /// Whether each campaign was won.
    bool IsWon() const;

private:
    /// What `WholeCampaign` prints of a land.
    struct Land {
        int level = 0, battles = 0, minutes = 0;
        int army = 0, lowest = 0, end = 0; ///< Soldiers: at first, at worst and at last.
        int recruits = 0;

        static std::optional<Land> Parse(const std::string& line);
        /// Whether the army has ever fallen under that part of what it was.
        bool FellUnder(int part) const { return lowest * part < army; }
    };
    struct Campaigns {
        std::map<int, std::vector<Land>> lands;
        std::set<int> seeds, won, hurt;
    };

    static std::string RowOf(const std::string& player, int level, const std::vector<Land>& runs);

    std::map<std::string, Campaigns> campaigns;
};

#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

/// What the program was asked to do.
struct Arguments {
    static const char* const usage;

    std::optional<std::string> scene;
    bool headless = false;
    std::optional<double> seconds;
    std::optional<uint64_t> seed;
    std::vector<std::string> presses;
    std::optional<std::string> shot;
    int width = 1080;
    int height = 1920;
    bool sizeGiven = false;
    std::optional<std::string> dataFolder;
    bool check = false;
    bool help = false;

    /// Throws `std::invalid_argument` with what is wrong.
    static Arguments Parse(std::span<const std::string> words);
};

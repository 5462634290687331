#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

/// A picture in memory: red, green, blue and alpha, a byte each, top row first.
struct Pixels {
    int width = 0, height = 0;
    std::vector<uint8_t> bytes;

    Pixels() = default;
    Pixels(int width, int height) : width(width), height(height), bytes(size_t(width) * height * 4) {}

    uint8_t* At(int x, int y) { return &bytes[(size_t(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &bytes[(size_t(y) * width + x) * 4]; }
    void FlipRows();
    /// Throws `std::runtime_error` when the file cannot be written.
    void WritePng(const std::filesystem::path& file) const;
};

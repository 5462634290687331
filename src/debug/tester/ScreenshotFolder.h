#pragma once

#include <filesystem>
#include <string>

/// The numbered screenshots of one run, in a folder of the run's name. Where nothing can be drawn, it touches
/// no file.
class ScreenshotFolder {
public:
    /// Throws `std::invalid_argument` unless the name is a plain file name.
    ScreenshotFolder(const std::filesystem::path& parent, std::string name);

    const std::filesystem::path& Path() const { return path; }
    /// Makes the folder, and deletes the screenshots of an earlier run of this name and nothing else.
    void Prepare() const;
    void Take(const std::string& event);

private:
    std::string name;
    std::filesystem::path path;
    int scenarioMakeScrCount = 0;
};

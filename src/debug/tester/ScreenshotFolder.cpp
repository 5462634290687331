/*
 * Writes the screenshots of one run as numbered files. The constructor only checks the name and
 * builds the path; Prepare must run before the first Take, since it makes the folder.
 */
#include "debug/tester/ScreenshotFolder.h"

#include "engine/render/Renderer.h"
#include "platform/storage/Files.h"

// The path uses the member name, as givenName has been moved from, so name must stay declared
// before path. An absolute parent replaces the working directory.
ScreenshotFolder::ScreenshotFolder(const std::filesystem::path& parent, std::string givenName)
    : name(std::move(givenName)), path(std::filesystem::current_path() / parent / name) {
    const auto isPlain = [](unsigned char letter) {
        return std::isalnum(letter) || letter == '_' || letter == '-';
    };
    if (name.empty() || !std::ranges::all_of(name, isPlain))
        throw std::invalid_argument(
            fmt::format("\"{}\" is no plain name for a folder of screenshots.", name));
}

void ScreenshotFolder::Prepare() const {
    if (!The<Graphics>().Draws())
        return;
    std::filesystem::create_directories(path);
    for (const auto& entry : std::filesystem::directory_iterator(path))
        if (const auto file = entry.path().filename().string();
            file.starts_with(name + "_") && file.ends_with(".png"))
            std::filesystem::remove(entry.path());
}

void ScreenshotFolder::Take(const std::string& event) {
    // Counts before writing, so the first file is number 1, as in "run_1_lobby_opened.png".
    ++scenarioMakeScrCount;
    if (The<Graphics>().Draws())
        The<Renderer>().Shot().WritePng(
            path / fmt::format("{}_{}_{}.png", name, scenarioMakeScrCount, Files::EscapeName(event)));
}

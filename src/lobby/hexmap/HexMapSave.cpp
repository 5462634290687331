/*
 * Keeps a level's state as JSON in a local file and, while the player is signed in, as a copy in
 * the cloud. `Write` fills both, and `Read` prefers the file. Trouble with either is logged and
 * does not reach the caller as an error: a save that cannot be read counts as none.
 */
#include "lobby/hexmap/HexMapSave.h"

#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "platform/device/CloudSaves.h"
#include "platform/storage/Files.h"
#include "platform/time/Clock.h"

namespace Orvik::Hexmap {

namespace {

using CloudResult = CloudSaves::Result;

std::shared_ptr<HexMapState> ParseSave(std::string_view text, size_t mostCells) {
    auto state = HexMapState::FromJson(text);
    // Thrown as a `JsonError`, so that a save too big for the level is handled like broken text.
    // One with fewer cells passes.
    if (state->hexCells.size() > mostCells)
        throw JsonError(fmt::format("it has {} cells, the level {}", state->hexCells.size(), mostCells));
    return state;
}

} // namespace

std::string HexMapSave::FileName() const {
    // The version is part of both names, so a save of another version is not found. The id is
    // escaped for the file system here, and goes into the cloud's name as it is.
    return fmt::format("/map_{}_v{}_{}.info", level, version, Files::EscapeName(id));
}

std::string HexMapSave::CloudName() const {
    return fmt::format("HexMap_{}_v{}_{}", level, version, id);
}

void HexMapSave::Write(const HexMapState& state) const {
    auto text = state.ToJson();
    const auto complain = [](const std::string& reason) { Console::Error("Failed to save map: {}", reason); };
    try {
        The<Files>().Write(FileName(), text, complain);
        Log::Info("Map saved to " + FileName());
    } catch (const FileError& error) {
        // A failed file does not end the call: the cloud still gets its copy.
        complain(error.what());
    }

    auto& cloud = The<CloudSaves>();
    if (!cloud.IsSignedIn())
        return;
    const auto description = "Map backup at " + The<Clock>().LocalNow().Format("yyyy-MM-dd HH:mm:ss");
    // The text is given away here, so the file has to be written first.
    cloud.Save(CloudName(), {std::move(text), description}, [](CloudResult result) {
        if (result == CloudResult::OpenFailed)
            Console::Error("Fail open the saved map game");
        else
            Log::Info(result == CloudResult::Ok ? "The map data saved in cloud" : "Fail save map in cloud");
    });
}

std::shared_ptr<HexMapState> HexMapSave::Read(size_t mostCells) const {
    const auto fromCloud = ReadCloudCopy(mostCells);
    // The file wins whenever it can be read; the two are not compared by age. The cloud copy
    // serves when the file is absent or broken.
    if (const auto fromFile = ReadFile(mostCells))
        return fromFile;
    Log::Info(fmt::format("No map found for level={} version={}", level, version));
    return fromCloud;
}

std::shared_ptr<HexMapState> HexMapSave::ReadFile(size_t mostCells) const {
    auto& files = The<Files>();
    try {
        const auto text = files.Read(FileName());
        // No file is the ordinary case of a new level, so it is not reported as an error.
        if (!text)
            return nullptr;
        auto state = ParseSave(*text, mostCells);
        Log::Info("Map loaded from " + FileName());
        return state;
    } catch (const std::runtime_error& error) {
        Console::Error("Failed to load map from file: {}", error.what());
        // A file that cannot be read or parsed is put aside, and `Read` goes on with the cloud
        // copy.
        files.KeepAside(FileName());
        return nullptr;
    }
}

std::shared_ptr<HexMapState> HexMapSave::ReadCloudCopy(size_t mostCells) const {
    auto& cloud = The<CloudSaves>();
    if (!cloud.IsSignedIn())
        return nullptr;
    // Shared, because a late answer is written here when this call is long over.
    const auto answer = std::make_shared<std::string>();
    cloud.Load(CloudName(), [answer](CloudResult result, const std::string& data) {
        if (result == CloudResult::Ok)
            *answer = data;
        else
            Log::Info(result == CloudResult::OpenFailed ? "Failed to open cloud map save"
                                                        : "Failed to read map from cloud");
    });
    try {
        // The text is empty if the cloud has failed, has nothing, or has not answered by now. Each
        // counts as no copy, so a late answer does not change the level.
        return answer->empty() ? nullptr : ParseSave(*answer, mostCells);
    } catch (const JsonError& error) {
        Console::Error("Failed to parse cloud map data: {}", error.what());
        return nullptr;
    }
}

void HexMapSave::DeleteCloudCopy() const {
    // The local file stays, and `Read` will still find it.
    The<CloudSaves>().Discard(CloudName());
}

} // namespace Orvik::Hexmap

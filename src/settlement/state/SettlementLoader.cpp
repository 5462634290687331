/*
 * Stores a settlement as JSON under a file name and a cloud name built from level, version and id.
 * Saving writes the file, then offers the same text to the cloud; loading asks the cloud, reads
 * the file and weighs the two by Growth. The cloud answers through a callback, which may come
 * after the call that asked, so cloudName, cloud, cloudCopy and growthInCloud hold what is known
 * of one name at a time. writtenFile tells a file that was deleted from one that was not written
 * yet.
 */
#include "settlement/state/SettlementLoader.h"

#include "engine/core/Globals.h"
#include "engine/core/Ref.h"
#include "platform/Console.h"
#include "platform/device/CloudSaves.h"
#include "platform/storage/Files.h"
#include "platform/time/Clock.h"
#include "settlement/state/SettlementManagerState.h"

namespace {

using CloudResult = CloudSaves::Result;

std::string SettlementFile(const std::string& level, const std::string& version, const std::string& id) {
    return fmt::format("settlement_{}_v{}_{}.info", level, version, Files::EscapeName(id));
}

std::string SettlementInCloud(const std::string& level, const std::string& version, const std::string& id) {
    return fmt::format("Settlement_{}_v{}_{}", level, version, id);
}

/// Throws `JsonError` for a text that is no settlement.
std::shared_ptr<SettlementManagerState> ParseSettlement(std::string_view text, FieldReader& reader) {
    const auto json = Json::Parse(text);
    if (!json.IsObject())
        throw JsonError("expected an object");
    auto state = std::make_shared<SettlementManagerState>();
    FieldCodec<SettlementManagerState>::Read(*state, json, reader);
    // A settlement without houses counts as broken: ReadFile keeps such a file aside, and
    // KeepCloudCopy does not take such a text.
    if (state->houses.empty())
        throw JsonError("it has no houses");
    return state;
}

std::shared_ptr<SettlementManagerState> ParseSettlement(std::string_view text) {
    FieldReader reader;
    return ParseSettlement(text, reader);
}

} // namespace

void SettlementLoader::SaveSettlement(const SettlementManagerState& state, Text level, Text version,
                                      Text id) {
    const auto file = SettlementFile(level, version, id);
    // This file was written or loaded before, so its absence means that it was deleted. The return
    // skips the cloud as well, which would otherwise bring the save back.
    if (file == writtenFile && !The<Files>().Exists(file))
        return;
    writtenFile = file;
    const auto text = ToJson(state);
    The<Files>().Write(file, text, [self = Ref(this)](Text reason) {
        Console::Error("Failed to save settlement: {}", reason);
        // The missing file must not pass for a deleted one.
        if (self)
            self->writtenFile.clear();
    });
    SaveSettlementToCloud(text, state.Growth(), SettlementInCloud(level, version, id));
}

std::shared_ptr<SettlementManagerState> SettlementLoader::LoadSettlement(Text level, Text version, Text id) {
    LoadSettlementFromCloud(SettlementInCloud(level, version, id));
    const auto file = SettlementFile(level, version, id);
    if (auto state = ReadFile(file)) {
        // At equal growth the file wins. A file with growth 5 gives way to a cloud copy with 8 and
        // is kept aside.
        if (state->Growth() >= growthInCloud) {
            Console::Info("Settlement loaded from {}", file);
            writtenFile = file;
            return state;
        }
        The<Files>().KeepAside(file);
    }
    // No file is expected from here on, so the next save must not take its absence for a deletion.
    writtenFile.clear();
    if (!cloudCopy.empty())
        return ParseSettlement(cloudCopy);
    Console::Info("No settlement found for level={} version={}", level, version);
    return {};
}

std::shared_ptr<SettlementManagerState> SettlementLoader::ReadFile(Text file) const {
    auto& files = The<Files>();
    try {
        const auto text = files.Read(file);
        if (!text)
            return {};
        FieldReader reader;
        auto state = ParseSettlement(*text, reader);
        // The text as it was found goes aside before the readable rest is written under the same
        // name.
        if (reader.foundBrokenName) {
            // What can still be read is worth more than a new village.
            files.KeepAside(file);
            files.Write(file, ToJson(*state));
        }
        return state;
    } catch (const std::exception& error) {
        Console::Error("Failed to load settlement from file: {}", error.what());
        The<Files>().KeepAside(file);
    }
    return {};
}

void SettlementLoader::DeleteSettlementSave(Text level, Text version, Text id) {
    The<CloudSaves>().Discard(SettlementInCloud(level, version, id));
}

void SettlementLoader::SaveSettlementToCloud(Text saveData, int growth, Text name) {
    // This may only send the question. The save then reaches the file alone, and a later one can
    // go to the cloud once the answer is there.
    LoadSettlementFromCloud(name);
    if (!The<CloudSaves>().IsSignedIn() || cloud != Cloud::Answered || growth < growthInCloud)
        return;
    const auto description = "Settlement backup at " + The<Clock>().LocalNow().Format("yyyy-MM-dd HH:mm:ss");
    The<CloudSaves>().Save(name, {saveData, description}, [](CloudResult result) {
        if (result == CloudResult::Ok)
            Console::Info("Settlement data saved in cloud");
        else if (result == CloudResult::OpenFailed)
            Console::Error("Failed to open cloud settlement save");
        else
            Console::Error("Failed to save settlement in cloud");
    });
}

/// Asks once for each name, and again after a failure.
void SettlementLoader::LoadSettlementFromCloud(Text name) {
    // Another name drops the old copy, or the growth of one settlement would be weighed against
    // that of another.
    if (name != std::exchange(cloudName, name)) {
        cloud = Cloud::Unasked;
        cloudCopy.clear();
        growthInCloud = 0;
    }
    if (cloud != Cloud::Unasked || !The<CloudSaves>().IsSignedIn())
        return;
    cloud = Cloud::Asked;
    The<CloudSaves>().Load(name, [self = Ref(this), name](CloudResult result, Text data) {
        // An answer for a name that has been left since would overwrite what is known of the
        // current one.
        if (!self || self->cloudName != name)
            return;
        self->cloud = result == CloudResult::Ok ? Cloud::Answered : Cloud::Unasked;
        if (result == CloudResult::Ok)
            self->KeepCloudCopy(data);
        else if (result == CloudResult::OpenFailed)
            Console::Error("Failed to open cloud settlement save");
        else
            Console::Error("Failed to read settlement from cloud");
    });
}

/// A text that is no settlement counts as an empty cloud.
void SettlementLoader::KeepCloudCopy(Text text) {
    try {
        // Parsing comes first, so a text that throws leaves cloudCopy empty. LoadSettlement can
        // therefore parse the copy again without a catch of its own.
        growthInCloud = text.empty() ? 0 : ParseSettlement(text)->Growth();
        cloudCopy = text;
    } catch (const JsonError& error) {
        Console::Error("Failed to parse cloud settlement data: {}", error.what());
    }
}

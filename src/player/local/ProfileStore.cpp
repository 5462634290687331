/*
 * Keeps the player's profile in an encrypted file, in a copy in the settings and, when signed in,
 * in the cloud. `Save` writes the same JSON to all three. `Load` reads only what is on the device,
 * trying the encrypted file, then the plain one, then the copy, and sets damaged data aside on the
 * way. The cloud is asked separately through `LoadGame`, which hands its text to a callback.
 * `DeleteEverything` clears all of these along with the saved world.
 */
#include "player/local/ProfileStore.h"

#include "engine/fields/HandMade.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "platform/crypto/TextCipher.h"
#include "platform/device/CloudSaves.h"
#include "platform/storage/Files.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"

namespace ProfileStore {
namespace {

using Result = CloudSaves::Result;

constexpr std::string_view safeFile = "user_safe.info";
/// An older form that is still read.
constexpr std::string_view plainFile = "user_nosafe.info";
/// What a damaged copy from the settings is kept aside as.
constexpr std::string_view copyFile = "user_copy.info";
/// Names the setting that holds the copy. After lost settings the player signs in under a new id, while the
/// profile keeps its old one.
constexpr auto lastSavedKey = "LastSavedProfileID";
constexpr auto cloudName = "SaveGame";
constexpr int minutesPerFight = 3;

const std::string& Key() {
    return The<Services>().Get("saveKey");
}

CommanderInfo Parse(const std::string& json) {
    auto profile = ParseOrEmpty<std::shared_ptr<CommanderInfo>>(json);
    // JSON that parses but names no player is treated like damaged text. The id is also needed
    // later, as the key of the copy in the settings.
    if (!profile || profile->ID.empty())
        throw JsonError("it holds no player");
    return std::move(*profile);
}

std::optional<CommanderInfo> LoadFile(std::string_view name) {
    auto& files = The<Files>();
    try {
        const auto text = files.Read(name);
        // A missing file is no error, and `Load` simply goes on to the next source.
        if (!text)
            return {};
        auto profile = Parse(name == safeFile ? TextCipher::Decrypt(*text, Key()) : *text);
        Log::Info("Load data successfully!");
        return profile;
    } catch (const std::runtime_error& error) {
        Console::Error("Failed to load {}: {}", name, error.what());
        // Preserves the damaged file, which the next `Save` would otherwise overwrite.
        files.KeepAside(name);
        return {};
    }
}

std::optional<CommanderInfo> LoadFromSettings(const std::string& userID) {
    const auto json = The<Settings>().GetText(userID);
    try {
        if (!json.empty())
            return Parse(json);
    } catch (const JsonError& error) {
        Console::Error("Failed to load the copy in the settings: {}", error.what());
        // `KeepAside` works on files, so the text is written to one first. Only then is the
        // setting deleted, which also keeps the damaged copy from being read again.
        The<Files>().Write(copyFile, json);
        The<Files>().KeepAside(copyFile);
        The<Settings>().Delete(userID);
    }
    return {};
}

// Left there, they would stand in for the missing files at the next load.
void DeleteWorldInCloud() {
    auto& cloud = The<CloudSaves>();
    if (!cloud.IsSignedIn())
        return;
    // The callback may run after this function has returned. It can still use `start`, which
    // points to a string literal.
    for (const auto* start : {"Settlement_", "HexMap_"})
        cloud.DeleteAll(start, [start](Result result) {
            if (result != Result::Ok)
                Console::Error("Failed to delete the saved games {}*.", start);
        });
}

} // namespace

std::optional<CommanderInfo> Load(const std::string& userID) {
    auto profile = LoadFile(safeFile);
    // The plain file is read only if the encrypted one is missing or damaged.
    if (!profile)
        profile = LoadFile(plainFile);
    // The copy is read even when a file was sound, because the next save would overwrite a damaged one.
    const std::string owner = profile ? profile->ID : The<Settings>().GetText(lastSavedKey, userID);
    auto copy = LoadFromSettings(owner);
    if (profile)
        return profile;
    // Reached only without a sound file. If the last saved profile has no usable copy either, one
    // under the id of the present sign-in is tried.
    return copy ? copy : LoadFromSettings(userID);
}

void Save(const CommanderInfo& profile) {
    auto plain = ToJson(profile);
    The<Files>().Write(safeFile, TextCipher::Encrypt(plain, Key()));
    // The key is the profile's own id, not that of the sign-in, so `lastSavedKey` has to be
    // written with it for `Load` to find the copy again.
    The<Settings>().SetText(profile.ID, plain);
    The<Settings>().SetText(lastSavedKey, profile.ID);
    // Comes last because it moves `plain` away. The played time is an estimate from finished
    // fights: 20 of them count as 60 minutes.
    SaveGoogleCloud(std::move(plain),
                    TimeSpan::FromMinutes(1.0 * profile.Stats.FightsFinish * minutesPerFight));
}

void DeleteEverything() {
    DeleteSave();
    DeleteWorldInCloud();
    auto& files = The<Files>();
    // By the beginning of their names, so that copies which were kept aside go too.
    for (const auto start : {safeFile, plainFile, copyFile, {"settlement_"}, {"map_"}, {"fb.data"}}) {
        // Matching by beginning also catches longer names, such as each file that starts with
        // "settlement_".
        for (const auto& name : files.List(start)) {
            files.Delete(name);
            Log::Info("Deleted " + name);
        }
    }
    files.DeleteAll(std::string(Settings::fileName) + ".damaged");
    // Removes the profile copies and `lastSavedKey` too. If they stayed, `Load` would bring the
    // deleted player back from the settings.
    The<Settings>().DeleteAll();
    Log::Info("Deleted all settings");
}

void SaveGoogleCloud(std::string saveData, TimeSpan totalPlayedTime) {
    auto& cloud = The<CloudSaves>();
    // Without a sign-in the cloud is skipped silently, and the file and the settings hold the only
    // saves.
    if (!cloud.IsSignedIn())
        return;
    const auto description = "Saved on " + The<Clock>().LocalNow().Format("yyyy-MM-dd HH:mm:ssZ");
    cloud.Save(cloudName, {std::move(saveData), description, totalPlayedTime}, [](Result result) {
        if (result == Result::Ok)
            Log::Info("Cloud save OK");
        else
            Console::Error("{}", result == Result::OpenFailed ? "Failed to open save" : "Cloud save failed");
    });
}

// The callback is not certain to run: it stays silent without a sign-in, after a failed load, or
// when `owner` is gone by the time the answer comes. The text is passed on unparsed, so checking
// it is up to the receiver.
void LoadGame(const Tracked& owner, std::function<void(const std::string&)> onLoadedJsonData) {
    auto& cloud = The<CloudSaves>();
    if (!cloud.IsSignedIn())
        return;
    // Only a watch on the owner is captured, so a pending request does not rely on the owner still
    // existing.
    cloud.Load(cloudName, [asker = Watch(&owner), onLoadedJsonData](Result result, const std::string& data) {
        if (result != Result::Ok)
            Console::Error("{}", result == Result::OpenFailed ? "Failed to open save"
                                                              : "Failed to read cloud save");
        else if (asker.Target())
            onLoadedJsonData(data);
    });
}

void DeleteSave() {
    auto& cloud = The<CloudSaves>();
    if (!cloud.IsSignedIn())
        return;
    // The result is only logged, so `DeleteEverything` carries on with the local files whatever
    // the cloud answers.
    cloud.Delete(cloudName, [](Result result) {
        if (result == Result::Ok)
            Log::Info(fmt::format("Saved game {} successfully deleted.", cloudName));
        else
            Console::Error("Failed to open saved game {} for deletion.", cloudName);
    });
}

} // namespace ProfileStore

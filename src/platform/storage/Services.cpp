/*
 * Holds named texts that start from the shipped entries and can be replaced by a JSON object in
 * the player's folder. The shipped names are the full set: neither `Override` nor `Set` adds one,
 * and a file that cannot be used leaves the shipped values standing.
 */
#include "platform/storage/Services.h"

#include "platform/Console.h"
#include "platform/Json.h"
#include "platform/storage/Files.h"

Services::Services(Entries shipped, const Files& playerFolder) : entries(std::move(shipped)) {
    try {
        if (const auto text = playerFolder.Read(fileName))
            Override(Json::Parse(*text));
    } catch (const std::runtime_error&) {
        // The reason is left out: a parser quotes what it stumbled over, and that may be a password.
        Console::Error("{} in the data folder is not a JSON object, and is ignored", fileName);
    }
}

void Services::Override(const Json& own) {
    if (!own.IsObject())
        throw JsonError("expected an object");
    for (const auto& name : own.Keys()) {
        // A bad entry is skipped with a warning that names it but not its value, and the others
        // still count.
        if (entries.contains(name) && own[name].IsText())
            entries[name] = own[name].AsText();
        else
            Console::Warning("{} in the data folder: \"{}\" is unknown or not a text", fileName, name);
    }
}

const std::string& Services::Get(std::string_view name) const {
    const auto found = entries.find(name);
    if (found == entries.end())
        throw std::out_of_range(fmt::format("{} has no entry \"{}\"", fileName, name));
    return found->second;
}

void Services::Set(std::string_view name, std::string value) {
    // Called for its exception: an unknown name throws here, so the search below surely finds an
    // entry.
    Get(name);
    entries.find(name)->second = std::move(value);
}

/*
 * Keeps the list of advertisement earnings in a file between runs, as JSON on its first line.
 */
#include "app/analytics/FacebookEventsTracker.h"

#include "engine/core/Globals.h"
#include "platform/Console.h"
#include "platform/storage/Files.h"

void FacebookEventsTracker::LoadFbEventsBuffer() {
    fbPurchaseEvents.clear();
    try {
        // When nothing is stored, the default parses to an empty list, so the function returns
        // early and no file is set aside. Text without a line break is parsed whole.
        const std::string text = The<Files>().Read(fileName).value_or("[]");
        if (auto stored = FromJson<std::vector<FBPurchaseEvent>>(text.substr(0, text.find('\n')))) {
            fbPurchaseEvents = std::move(*stored);
            return;
        }
    } catch (const FileError& error) {
        Console::Warning("{}: {}", fileName, error.what());
    }
    // Reached when the text does not parse or reading throws. The list stays empty then, and the
    // file is put aside before a later save can write over it.
    The<Files>().KeepAside(fileName);
}

void FacebookEventsTracker::SaveFbEventsBuffer() const {
    The<Files>().Write(fileName, ToJson(fbPurchaseEvents) + "\n", [](const std::string& reason) {
        Console::Warning("Exception on try save facebook events buffer - {}", reason);
    });
}

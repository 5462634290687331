/*
 * Refuses each request inside the call itself, so callers must be ready for an answer before the
 * call returns. Discarding is built on the virtual methods and so works for any derived cloud.
 */
#include "platform/device/CloudSaves.h"

#include "platform/Console.h"

void CloudSaves::Save(const std::string&, CloudSave, OnDone onDone) {
    onDone(Result::OpenFailed);
}

void CloudSaves::Load(const std::string&, OnLoaded onLoaded) {
    onLoaded(Result::OpenFailed, {});
}

void CloudSaves::Delete(const std::string&, OnDone onDone) {
    onDone(Result::OpenFailed);
}

void CloudSaves::Discard(const std::string& name) {
    if (!IsSignedIn())
        return;
    // The answer may come frames later, so the name is copied and `this` is not captured.
    Delete(name, [name](Result result) {
        if (result == Result::Ok)
            Console::Info("{} deleted from cloud.", name);
        else
            Console::Error("Failed to open {} for deletion.", name);
    });
}

void CloudSaves::DeleteAll(const std::string&, OnDone onDone) {
    onDone(Result::OpenFailed);
}

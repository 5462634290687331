#include "platform/device/CloudSaves.h"

void CloudSaves::Save(const std::string&, CloudSave, OnDone onDone) {
    onDone(Result::OpenFailed);
}

void CloudSaves::Load(const std::string&, OnLoaded onLoaded) {
    onLoaded(Result::OpenFailed, {});
}

void CloudSaves::Delete(const std::string&, OnDone onDone) {
    onDone(Result::OpenFailed);
}

void CloudSaves::DeleteAll(const std::string&, OnDone onDone) {
    onDone(Result::OpenFailed);
}

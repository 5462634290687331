/*
 * Works on a map of saves at once and then passes the callback on, to be called inside the call or
 * queued for `Poll`. A call that is to fail leaves the map as it was but still answers.
 */
#include "platform/device/FakeCloudSaves.h"

#include <utility>

void FakeCloudSaves::Save(const std::string& name, CloudSave save, OnDone onDone) {
    if (Outcome() == Result::Ok)
        saves[name] = std::move(save);
    Answer(std::move(onDone));
}

void FakeCloudSaves::Load(const std::string& name, OnLoaded onLoaded) {
    // A name without a save gives empty data, and the answer is still `Ok`.
    const std::string data = Outcome() == Result::Ok && saves.contains(name) ? saves[name].data : "";
    Answer([onLoaded, data](Result result) { onLoaded(result, data); });
}

void FakeCloudSaves::Delete(const std::string& name, OnDone onDone) {
    if (Outcome() == Result::Ok)
        saves.erase(name);
    Answer(std::move(onDone));
}

void FakeCloudSaves::DeleteAll(const std::string& prefix, OnDone onDone) {
    if (Outcome() == Result::Ok)
        std::erase_if(saves, [&](const auto& save) { return save.first.starts_with(prefix); });
    Answer(std::move(onDone));
}

void FakeCloudSaves::Answer(OnDone onDone) {
    // A queued answer keeps the outcome of this moment, even if the test changes it before `Poll`.
    if (timing == Timing::InsideCall)
        onDone(Outcome());
    else
        answers.push_back([onDone, result = Outcome()] { onDone(result); });
}

void FakeCloudSaves::Poll() {
    // The queue is emptied before the answers run, so one that makes a new call adds to the next
    // round and not to the list being walked.
    if (timing != Timing::Held)
        for (const auto& answer : std::exchange(answers, {}))
            answer();
}

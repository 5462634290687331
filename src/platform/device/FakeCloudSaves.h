#pragma once

#include <map>
#include <vector>

#include "platform/device/CloudSaves.h"

/// A cloud for tests. A call does its work at once; only its answer may wait.
class FakeCloudSaves : public CloudSaves {
public:
    /// `Held` answers wait until this is set to something else.
    enum class Timing { InsideCall, NextFrame, Held };

    bool signedIn = false;
    Timing timing = Timing::NextFrame;
    /// Anything but `Ok` makes every call fail in that way.
    Result outcome = Result::Ok;
    std::map<std::string, CloudSave> saves;

    bool IsSignedIn() const override { return signedIn; }
    void Save(const std::string& name, CloudSave save, OnDone onDone) override;
    void Load(const std::string& name, OnLoaded onLoaded) override;
    void Delete(const std::string& name, OnDone onDone) override;
    void DeleteAll(const std::string& prefix, OnDone onDone) override;
    void Poll() override;

private:
    Result Outcome() const { return signedIn ? outcome : Result::OpenFailed; }
    void Answer(OnDone onDone);

    std::vector<std::function<void()>> answers;
};

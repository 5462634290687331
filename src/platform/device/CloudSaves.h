#pragma once

#include <functional>
#include <string>

#include "platform/time/TimeSpan.h"

struct CloudSave {
    std::string data;
    std::string description;
    /// Of two saves in conflict, the one that was played longer wins.
    TimeSpan playedTime;
};

/// Saved games in the player's account. A desktop has none: nobody is signed in, and nothing opens.
/// An answer may come inside the call or frames later, when whoever asked may be gone.
class CloudSaves {
public:
    enum class Result { Ok, OpenFailed, Failed };
    using OnDone = std::function<void(Result)>;
    /// A save that was never written has empty data.
    using OnLoaded = std::function<void(Result, const std::string& data)>;

    virtual ~CloudSaves() = default;

    virtual bool IsSignedIn() const { return false; }
    virtual void Save(const std::string& name, CloudSave save, OnDone onDone);
    virtual void Load(const std::string& name, OnLoaded onLoaded);
    virtual void Delete(const std::string& name, OnDone onDone);
    /// Deletes a save if somebody is signed in, and logs whether that went well.
    void Discard(const std::string& name);
    /// Every save whose name begins so.
    virtual void DeleteAll(const std::string& prefix, OnDone onDone);
    /// The engine calls this every frame.
    virtual void Poll() {}
};

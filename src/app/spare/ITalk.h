#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"

/// One conversation of a chat.
class ITalk {
public:
    Event<ITalk&> onUpdateTalk;

    virtual const std::string& Name() const = 0;
    virtual const std::vector<std::string>& Dialog() const = 0;
    virtual bool IsPrivate() const = 0;
    virtual void SendMessage(const std::string& msg) = 0;
    /// A line for each message; they then count as read.
    virtual std::string GetDialogAsString() = 0;

protected:
    ~ITalk() = default;
};

/// The conversations that a player takes part in.
class IChat {
public:
    Event<ITalk&> onCreateTalk;

    virtual const std::string& Nick() const = 0;
    virtual std::vector<std::string> Users() const = 0;
    virtual std::vector<Ref<ITalk>> Talks() const = 0;
    virtual void Close() = 0;
    virtual void Update() = 0;
    virtual void JointToTalk(const std::string& name, bool isPrivate) = 0;
    virtual void LeaveTalk(const std::string& name) = 0;
    virtual Ref<ITalk> GetTalkByName(const std::string& name) const = 0;

protected:
    ~IChat() = default;
};

#pragma once

#include "engine/core/EnumNames.h"
#include "engine/core/Event.h"

#include <any>
#include <map>

/// At which step something is, and how far it has come.
class IProgress {
public:
    virtual std::string Progress() const = 0;
    virtual float Progress01() const = 0;

protected:
    ~IProgress() = default;
};

using ReturnAdress = std::function<void(const std::vector<std::any>&)>;

template <class Channel> class IPublisher {
public:
    /// Answers the id for `Unsubscribe`; without that the observer ends with its owner.
    virtual int Subscribe(Channel channel, const Tracked& owner, ReturnAdress observer) = 0;
    virtual void Unsubscribe(Channel channel, int observer) = 0;

protected:
    ~IPublisher() = default;
};

/// Hands arguments to the observers of a channel, and remembers the last channel as its progress.
template <class Channel> class Publisher : public Tracked, public IPublisher<Channel>, public IProgress {
public:
    int Subscribe(Channel channel, const Tracked& owner, ReturnAdress observer) override {
        return adressBook[channel].Add(owner, std::move(observer));
    }
    void Unsubscribe(Channel channel, int observer) override { adressBook[channel].Remove(observer); }

    void Publish(Channel channel, const std::vector<std::any>& args = {}) {
        progress = channel;
        adressBook[channel].Raise(args);
    }

    void Clear() {
        adressBook.clear();
        progress = {};
        progress01 = 0;
    }

    std::string Progress() const override {
        if constexpr (std::is_enum_v<Channel>)
            return EnumName(progress);
        else
            return std::to_string(progress);
    }
    float Progress01() const override { return progress01; }
    void SetProgress01(float share) { progress01 = share; }

private:
    std::map<Channel, Event<const std::vector<std::any>&>> adressBook;
    Channel progress{};
    float progress01 = 0;
};

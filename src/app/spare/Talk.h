#pragma once

#include "app/spare/ITalk.h"

/// The messages of a channel. What is sent goes to the chat, and stands here only once that adds it.
class Talk : public Tracked, public ITalk {
public:
    int UnreadMsg = 0;
    Event<ITalk&, const std::string&> onSendMessage;

    Talk(std::string channel, bool isPrivate) : name(std::move(channel)), isPrivate(isPrivate) {}

    const std::string& Name() const override { return name; }
    const std::vector<std::string>& Dialog() const override { return dialog; }
    bool IsPrivate() const override { return isPrivate; }
    void SendMessage(const std::string& msg) override { onSendMessage.Raise(*this, msg); }
    std::string GetDialogAsString() override;
    void AddMessage(std::string msg);

private:
    std::string name;
    bool isPrivate;
    std::vector<std::string> dialog;
};

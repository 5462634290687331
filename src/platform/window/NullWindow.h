#pragma once

#include "platform/window/Window.h"

#include <utility>

/// No window: it has the size, and hands out the events, that a test gives it.
class NullWindow : public Window {
public:
    explicit NullWindow(glm::ivec2 size = {1080, 1920}) : size(size) {}

    std::vector<InputEvent> Poll() override { return std::exchange(events, {}); }
    void Wait(double) override {}
    glm::ivec2 Size() const override { return size; }
    bool IsVisible() const override { return false; }
    void Minimize() override { events.push_back({.kind = InputEvent::Kind::Minimized}); }
    void TypeAt(glm::ivec2 corner, glm::ivec2) override { typesAt = corner; }
    void Present() override {}

    glm::ivec2 size, typesAt{0};
    std::vector<InputEvent> events;
};

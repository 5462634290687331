#pragma once

#include "debug/OrQuit.h"
#include "debug/screens/FormWindows.h"
#include "debug/screens/RewardWindows.h"

/// The scene "screens": a `LobbyFrame` whose middle page has a button for every window and every kind of tip.
class ScreensBench : public Component {
public:
    /// Whether it plays a round through the pointer and then ends the run, where nothing is drawn.
    bool playsItself = true;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(OrQuit(Load())); }

    /// Whether the pages stand, and no window that a button put up is left.
    bool IsIdle() const { return windows && !shown; }
    LobbyFrame& Frame() const { return *frame; }

private:
    Routine Load();
    void AddButtons();
    void AddButton(const std::string& caption, std::function<void()> onClick);
    /// The button does nothing while another's window is up.
    void AddWindow(const std::string& caption, std::function<Routine()> window);
    Routine PlayItself();
    Routine Upgrade();
    Routine Visit(std::string window, std::vector<std::string> presses);

    Owned<LobbyFrame> frame;
    Owned<FormWindows> windows;
    Owned<RewardWindows> rewards;
    Ref<Node> buttons;
    Ref<RoutineTask> shown;
};

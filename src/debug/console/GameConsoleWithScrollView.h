#pragma once

#include "engine/overlay/DebugPanel.h"
#include "platform/Console.h"

#include <mutex>

/// Shows the log on the debug overlay. The back-quote key opens and closes it; it keeps only the texts that
/// are written while it is open, but counts every error.
class GameConsoleWithScrollView : public DebugPanel {
public:
    bool show_output = false;
    bool show_stack = false; ///< Whether it keeps where each entry was written, also while it is closed.
    Vec4 pos_rect{50, 75, 400, 400}; ///< Left, top, width, height.
    Vec4 view_rect{0, 0, 400, 60000};

    /// On a new node "Console".
    static Ref<GameConsoleWithScrollView> Create();
    /// The one that was made last.
    static Ref<GameConsoleWithScrollView> I();

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override { listener.reset(); }
    void Update() override;
    void OnOverlay(Overlay& overlay) override;

    int ErrorCount() const;
    std::string Text() const;

private:
    void Hear(const Console::Entry& entry);

    /// Guards the text, the count and the two switches against the other threads that write to the log.
    mutable std::mutex mutex;
    int error_count = 0;
    std::string strb = "CONSOLE:\n";
    std::optional<Console::Listener> listener;
};

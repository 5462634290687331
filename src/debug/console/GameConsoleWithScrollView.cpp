/*
 * Collects log entries and draws them on the overlay. Entries arrive in Hear, on whichever thread
 * writes them, while Update and OnOverlay work with the same text, count and switches; so each
 * access from these goes through the mutex. The listener lives from OnEnable to OnDisable, and
 * what was collected stays in between.
 */
#include "debug/console/GameConsoleWithScrollView.h"

#include "engine/input/Input.h"
#include "engine/scene/Node.h"

COMPONENT(GameConsoleWithScrollView, show_output, show_stack, pos_rect, view_rect)

namespace {

struct LastConsole {
    Ref<GameConsoleWithScrollView> console;
};

size_t CharactersOf(std::string_view utf8) {
    // Skips UTF-8 continuation bytes, which have the form 10xxxxxx, so the two bytes of Å count as
    // one character.
    return std::ranges::count_if(utf8, [](char byte) { return (byte & 0xC0) != 0x80; });
}

} // namespace

Ref<GameConsoleWithScrollView> GameConsoleWithScrollView::Create() {
    return Node::Create("Console")->Add<GameConsoleWithScrollView>();
}

Ref<GameConsoleWithScrollView> GameConsoleWithScrollView::I() {
    return The<LastConsole>().console;
}

void GameConsoleWithScrollView::Awake() {
    The<LastConsole>().console = this;
}

void GameConsoleWithScrollView::OnEnable() {
    listener.emplace([this](const Console::Entry& entry) { Hear(entry); });
}

void GameConsoleWithScrollView::Update() {
    if (!The<Input>().KeyReleased(KeyCode::BackQuote))
        return;
    // Hear reads this switch on other threads.
    const std::lock_guard lock(mutex);
    show_output = !show_output;
}

void GameConsoleWithScrollView::OnOverlay(Overlay& overlay) {
    if (!show_output)
        return;
    constexpr float headHeight = 20, scrollBarWidth = 50;
    const Vec2 place{pos_rect.x, pos_rect.y}, size{pos_rect.z, pos_rect.w};
    // A copy, so that no lock is held while drawing. The button below writes to the log and so
    // comes back to Hear, which would wait forever for a mutex held here.
    const std::string text = Text();
    overlay.LabelAt(place - Vec2(0, headHeight),
                    fmt::format("[errors {}] length: {}", ErrorCount(), CharactersOf(text)));
    if (overlay.Button("What is waited for"))
        Console::Info("{}", RoutineTask::DescribeRunning());
    overlay.ScrollView(place, size,
                       [&] { overlay.TextArea(text, {view_rect.z - scrollBarWidth, view_rect.w}); });
}

int GameConsoleWithScrollView::ErrorCount() const {
    const std::lock_guard lock(mutex);
    return error_count;
}

std::string GameConsoleWithScrollView::Text() const {
    const std::lock_guard lock(mutex);
    return strb;
}

void GameConsoleWithScrollView::Hear(const Console::Entry& entry) {
    const std::lock_guard lock(mutex);
    // Before the test of show_output, so that errors count while the console is closed.
    error_count += entry.IsFailure();
    if (show_output)
        strb += entry.text + "\n";
    // An open console keeps the traces of failures; show_stack keeps those of all entries, even
    // when closed.
    if (!entry.trace.empty() && (show_stack || (show_output && entry.IsFailure())))
        strb += entry.trace + "\n";
}

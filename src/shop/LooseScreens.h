#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Node.h"

class Game;

/// The template of a screen of the game's store. Null without a game; one that is missing is logged too.
Ref<Node> GetScreenTemplate(const Ref<Game>& game, const std::string& name);
/// The template at that path of `data/templates`. One that is missing is logged, and null.
Ref<Node> GetTemplate(const std::string& path);
/// A copy of that template on that canvas. Null, with a line in the log, where either is missing.
Ref<Node> CreateOnCanvas(const std::string& path, const std::string& canvasName);

/// Offers, rewards and messages belong to no page. The lobby takes all that are noted down with its own.
void DestroyLooseScreens();

namespace detail {

struct LooseScreenEnd {
    Event<> onDue;
};

template <class T> Routine HoldScreen(Owned<T> screen) {
    co_await Until([&] { return !screen->Root(); });
}

} // namespace detail

template <class T> void NoteLooseScreen(T& screen) {
    The<detail::LooseScreenEnd>().onDue.Add(screen, [&screen] { screen.Destroy(); });
}

/// For a screen that outlasts the code that opened it: it lives until its nodes are destroyed.
template <class T> Ref<T> KeepUntilDestroyed(Owned<T> screen) {
    const Ref<T> kept = screen;
    NoteLooseScreen(*screen);
    Launch(detail::HoldScreen(std::move(screen)));
    return kept;
}

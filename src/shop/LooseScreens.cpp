/*
 * Finds screen templates, places copies of them on a canvas, and ends the screens that belong to
 * no page. Failures come back as null, so callers have to check the result.
 */
#include "shop/LooseScreens.h"

#include "app/Game.h"
#include "app/store/ITessaronStore.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "platform/Console.h"

namespace {

Ref<Node> LoggedIfMissing(Ref<Node> pattern, const std::string& name) {
    if (!pattern)
        Console::Error("The template {} is missing", name);
    return pattern;
}

Ref<Node> FindCanvas(const std::string& name) {
    // A missing canvas is reported by an exception, which is turned into a log line and null here.
    try {
        return CanvasUtility::Get(name)->GetNode();
    } catch (const Absent&) {
        Console::Error("{} not found", name);
        return nullptr;
    }
}

} // namespace

Ref<Node> GetScreenTemplate(const Ref<Game>& game, const std::string& name) {
    return game ? LoggedIfMissing(game->Store->Screen(name), name) : nullptr;
}

Ref<Node> GetTemplate(const std::string& path) {
    return LoggedIfMissing(The<Templates>().Find(path), path);
}

Ref<Node> CreateOnCanvas(const std::string& path, const std::string& canvasName) {
    const auto pattern = GetTemplate(path);
    // Without a template the canvas is not looked up, so one failure gives one line.
    const auto canvas = pattern ? FindCanvas(canvasName) : nullptr;
    return canvas ? Instantiate(pattern, canvas) : nullptr;
}

void DestroyLooseScreens() {
    The<detail::LooseScreenEnd>().onDue.Raise();
}

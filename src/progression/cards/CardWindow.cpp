/*
 * Gives card windows their common start and end: `PutUp` creates one from a template, and its
 * button closes it by way of an animation.
 */
#include "progression/cards/CardWindow.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "platform/Console.h"

void CardWindow::Awake() {
    btnClose->onClick.Add(*this, [this] { Close(); });
}

void CardWindow::Close() {
    const auto animator = GetNode().Get<Animator>();
    animator->SetTrigger("Close");
    // Unscaled time lets the window go even while the game's clock is stopped. The wait is as long
    // as the clip, so the node is not destroyed before the animation ends.
    Timer::InUnscaled(*this, animator->ClipLength("close"), [this] { GetNode().Destroy(); });
}

Ref<Node> CardWindow::PutUp(const std::string& templateName, const std::string& templateMissing,
                            const std::string& canvasName, const std::string& canvasMissing) {
    const auto pattern = The<Templates>().Find(templateName);
    const auto canvas = The<Scene>().Find(canvasName);
    if (pattern && canvas)
        return Instantiate(pattern, canvas);
    // One message is logged even if both are missing, and then it is the template's.
    Console::Error("{}", pattern ? canvasMissing : templateMissing);
    return {};
}
